/*
 * Takes HTTP requests on the server's own threads but runs the services on the thread that calls
 * step(). A server thread leaves its request with handIn() and blocks on a future; step() collects
 * and records the requests, then fulfils each promise when the delay of its path is over. The
 * mutex in Door guards just the list and the flag that both sides touch. Until step() is called,
 * no service answers.
 */
#include "WebSide.h"

#include <httplib.h>

#include <future>
#include <mutex>
#include <stdexcept>
#include <thread>
#include <utility>

#include "engine/Services.h"

std::string WebRequest::operator[](const std::string& field) const {
    const auto found = fields.find(field);
    return found == fields.end() ? "" : found->second;
}

// The time is set when step() first sees the call, not when it reached the socket, so delays run
// on the program's clock.
struct WebSide::Call {
    WebRequest request;
    std::promise<WebAnswer> answer;
    double cameAt = 0;
};

// Speaks HTTP on threads of its own, which hand each request in and wait.
struct WebSide::Door {
    explicit Door(int wanted) {
        const auto take = [this](const httplib::Request& in, httplib::Response& out) {
            const WebAnswer answer = handIn(in);
            out.status = answer.status;
            out.set_content(answer.body, "application/octet-stream");
        };
        // The pattern takes every path, so unknown ones also reach answerTo() and are recorded.
        server.Get(".*", take).Post(".*", take);
        server.set_keep_alive_max_count(1).set_read_timeout(60).set_tcp_nodelay(true);
        // Each unanswered request holds one thread, so at most four can wait at once; a fifth
        // isn't seen by step() before one of them is answered.
        server.new_task_queue = [] { return new httplib::ThreadPool(4); };  // the server deletes it
        const char* loopback = "127.0.0.1";
        // Binding happens before the thread starts, so the port is known and a failure is thrown
        // to whoever constructs this.
        port = wanted == 0                             ? server.bind_to_any_port(loopback)
               : server.bind_to_port(loopback, wanted) ? wanted
                                                       : -1;
        if (port < 0) throw std::runtime_error("port " + std::to_string(wanted) + " is taken");
        listener = std::thread([this] { server.listen_after_bind(); });
    }

    ~Door() {
        while (!server.is_running()) std::this_thread::yield();  // else it would miss the stop
        server.stop();
        listener.join();
    }

    WebAnswer handIn(const httplib::Request& in) {
        auto call = std::make_shared<Call>();
        call->request = {in.method, in.path, in.target, {in.params.begin(), in.params.end()}, in.body};
        for (const auto& [name, part] : in.files) call->request.fields[name] = part.content;
        // Must be taken before the call is moved into the list, as the pointer is empty
        // afterwards.
        auto answer = call->answer.get_future();
        {
            const std::lock_guard lock(mutex);
            if (isClosed) return closed();
            calls.push_back(std::move(call));
        }
        // Waits outside the lock; otherwise step() could never collect the call.
        return answer.get();
    }

    std::vector<std::shared_ptr<Call>> takeCalls(bool closes = false) {
        const std::lock_guard lock(mutex);
        isClosed = closes;
        return std::exchange(calls, {});
    }

    static WebAnswer closed() { return {"", 503}; }

    httplib::Server server;
    int port = 0;
    std::thread listener;
    std::mutex mutex;
    std::vector<std::shared_ptr<Call>> calls;
    bool isClosed = false;
};

WebSide::WebSide(int port) : door_(std::make_unique<Door>(port)) {}

WebSide::~WebSide() {
    // Closing comes first, so that later requests are turned away instead of queued. Then every
    // waiting thread gets its 503. Door's destructor joins those threads and would hang on a
    // promise left open.
    for (const auto& call : door_->takeCalls(true)) waiting_.push_back(call);
    for (const auto& call : waiting_) call->answer.set_value(Door::closed());
}

std::string WebSide::url(const std::string& target) const {
    return "http://127.0.0.1:" + std::to_string(door_->port) + target;
}

void WebSide::on(const std::string& path, Service service) { services_[path] = std::move(service); }

void WebSide::on(const std::string& path, WebAnswer always) {
    services_[path] = [always](const WebRequest&) { return always; };
}

std::vector<WebRequest> WebSide::requests(const std::string& path) const {
    auto some = requests_;
    std::erase_if(some, [&](const WebRequest& request) { return request.path != path; });
    return some;
}

void WebSide::step() {
    const double now = engine::clock::now();
    for (const auto& call : door_->takeCalls()) {
        call->cameAt = now;
        requests_.push_back(call->request);
        waiting_.push_back(call);
    }
    std::erase_if(waiting_, [&](const auto& call) {
        // Read anew at each step, so a changed delay also counts for calls that wait already. A
        // path without an entry gets 0 and is answered at once; one that came at 10 with a delay
        // of 5 stays until 15. The path must match exactly, even below a folder.
        if (now < call->cameAt + delays_[call->request.path]) return false;
        call->answer.set_value(answerTo(call->request));
        return true;
    });
}

// Backwards, so that a longer path comes before the folder it lies in.
WebAnswer WebSide::answerTo(const WebRequest& request) const {
    for (auto each = services_.rbegin(); each != services_.rend(); ++each) {
        // A copy, so a service may replace its own entry with on() while it runs.
        const auto [path, service] = *each;
        if (request.path == path || (path.ends_with('/') && request.path.starts_with(path)))
            return service(request);
    }
    return {"", 404};
}

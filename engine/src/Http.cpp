/*
 * Sends web requests with curl and brings the answers back to the main thread. send() files the
 * callback under a number and queues the request on its line, whose worker takes one job after
 * another. The worker's answer is posted to the Director with that number, which leads back to the
 * callback. The queues are shared under one mutex; the callbacks, limits and the map of lines
 * belong to the main thread.
 */
#include <curl/curl.h>

#include <array>
#include <atomic>
#include <condition_variable>
#include <cstring>
#include <deque>
#include <map>
#include <mutex>
#include <set>
#include <thread>

#include "engine/Director.h"
#include "engine/Services.h"

namespace engine {
namespace {

// A sixth redirect ends the transfer with an error.
constexpr long mostRedirects = 5;

using Curl = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

class HeaderLines {
public:
    explicit HeaderLines(const std::vector<std::string>& lines) {
        for (const auto& line : lines) add(line);
        add("Expect:");  // or curl asks first whether a long body is welcome, and some servers never say
    }
    // A copy would free the same list a second time.
    HeaderLines(const HeaderLines&) = delete;
    HeaderLines& operator=(const HeaderLines&) = delete;
    ~HeaderLines() { curl_slist_free_all(list_); }

    curl_slist* get() const { return list_; }

private:
    void add(const std::string& line) { list_ = curl_slist_append(list_, line.c_str()); }
    curl_slist* list_ = nullptr;
};

// Encodes what can't stand in an address: controls, spaces, a few signs and all
// that isn't ASCII. Whatever is encoded already stays as it is.
std::string encoded(std::string_view address) {
    static constexpr char digits[] = "0123456789ABCDEF";
    std::string out;
    for (const char c : address) {
        // Bytes from 0x80 up may be negative as char, which would spoil both the comparison and
        // the index into the digits. The byte 0xC3 gives 12 and 3, so "%C3".
        const auto byte = static_cast<unsigned char>(c);
        if (byte > ' ' && byte < 0x7f && !std::strchr("\"<>\\^`{|}", c)) {
            out += c;
        } else {
            out += {'%', digits[byte >> 4], digits[byte & 15]};
        }
    }
    return out;
}

// Each line sends on a thread of its own. The callbacks and their targets never leave
// the main thread: the workers know a request by its number.
class Http {
public:
    static Http& shared() {
        static Http http;
        return http;
    }

    // A line counts as busy until the callback of its last request is about to run, not just while
    // bytes are moving. Several requests on one line count once.
    std::size_t busyLines() const {
        std::set<std::string> lines;
        for (const auto& [number, waiting] : waiting_) lines.insert(waiting.line);
        return lines.size();
    }

    void setLimits(const HttpLimits& limits) { limits_ = limits; }

    void send(HttpRequest request, Object* target, std::function<void(const HttpResponse&)> done) {
        // The callback is filed before anything can fail, so a faulty request is answered through
        // the same path as a sent one.
        const int number = ++last_;
        waiting_.emplace(number, Waiting{target, std::move(done), request.line});
        if (const auto fault = faultOf(request); !fault.empty()) {
            return answer(number, {.request = std::move(request), .error = fault});
        }
        Line& line = lineOf(request);
        const std::lock_guard lock(mutex_);
        // The job takes a copy of the limits: a later setLimits() doesn't touch what is queued,
        // and the worker needn't read limits_.
        line.jobs.push_back({number, std::move(request), limits_});
        line.wake.notify_one();
    }

private:
    struct Waiting {
        Ref<Object> target;
        std::function<void(const HttpResponse&)> done;
        std::string line;
    };
    struct Job {
        int number;
        HttpRequest request;
        HttpLimits limits;
    };
    struct Line {
        std::deque<Job> jobs;
        std::condition_variable wake;
        std::thread worker;
    };
    struct Transfer {
        std::size_t room;  // for the rest of the body
        std::string& body;
    };

    Http() = default;
    ~Http() {
        if (lines_.empty()) return;
        {
            // The flag is set under the mutex so that a worker can't check it, miss the
            // notification and then sleep for good. The workers must be joined before curl is
            // cleaned up, as they still use it.
            const std::lock_guard lock(mutex_);
            quitting_ = true;
        }
        for (auto& [name, line] : lines_) line.wake.notify_one();
        for (auto& [name, line] : lines_) line.worker.join();
        curl_global_cleanup();
    }

    Line& lineOf(const HttpRequest& request) {
        // Curl is set up with the first line, before any worker runs; the destructor relies on
        // this when it finds no lines and skips the cleanup.
        if (lines_.empty()) curl_global_init(CURL_GLOBAL_DEFAULT);
        // The worker keeps a reference to its line. That holds because a map doesn't move its
        // entries when others are added.
        Line& line = lines_[request.line];
        if (!line.worker.joinable()) line.worker = std::thread([this, &line] { work(line); });
        return line;
    }

    static std::string faultOf(const HttpRequest& request) {
        if (request.url.empty()) return "no address";
        for (const auto& line : request.headers) {
            // A line break would end this header and begin another one.
            if (line.find_first_of("\r\n") != line.npos) return "a header of more than one line";
        }
        return {};
    }

    void answer(int number, HttpResponse response) {
        Director::shared().post([this, number, response = std::move(response)] {
            // Taking the entry out first means that the callback can send again and finds this
            // request no longer counted as busy. The entry holds the target until the callback has
            // returned.
            const auto entry = waiting_.extract(number);
            if (const auto& done = entry.mapped().done) done(response);
        });
    }

    void work(Line& line) {
        // One handle serves the whole line, so that requests to the same server can use an open
        // connection again.
        const Curl curl(curl_easy_init(), curl_easy_cleanup);
        while (auto job = next(line)) {
            auto response = transfer(curl.get(), *job);
            // A transfer cut short by quitting is not answered.
            if (quitting_) return;
            answer(job->number, std::move(response));
        }
    }

    std::optional<Job> next(Line& line) {
        std::unique_lock lock(mutex_);
        // Waiting gives up the mutex, so send() can add jobs meanwhile. On quitting, jobs that are
        // still queued are dropped.
        line.wake.wait(lock, [&] { return quitting_ || !line.jobs.empty(); });
        if (quitting_) return {};
        auto job = std::move(line.jobs.front());
        line.jobs.pop_front();
        return job;
    }

    static void prepare(CURL* curl, const HttpRequest& request, const HttpLimits& limits) {
        curl_easy_reset(curl);  // keeps the connection
        curl_easy_setopt(curl, CURLOPT_URL, encoded(request.url).c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(curl, CURLOPT_MAXREDIRS, mostRedirects);
        // What was posted over TLS is never sent on without it.
        const bool isSecret = !request.body.empty() && curl_strnequal(request.url.c_str(), "https:", 6);
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, isSecret ? "https" : "http,https");
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);  // don't wait for a silent name server
        curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT_MS, milliseconds(limits.connect));
        curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, milliseconds(limits.transfer));
        if (request.method != "GET") {
            // The size is given because a body may contain zero bytes. Curl doesn't copy the body,
            // so the job has to outlive the transfer.
            curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
            curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
        }
        if (request.method != "GET" && request.method != "POST") {
            // Setting a body makes curl send a POST; for PUT and the like this replaces the word
            // and keeps the body.
            curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, request.method.c_str());
        }
    }

    HttpResponse transfer(CURL* curl, const Job& job) const {
        HttpResponse response{.request = job.request};
        if (!curl) {
            response.error = "no web client";
            return response;
        }
        // Curl keeps pointers to the headers, the state and the error buffer, so all three have to
        // live until the transfer is done.
        const HeaderLines headers(job.request.headers);
        Transfer state{job.limits.bytes, response.body};
        std::array<char, CURL_ERROR_SIZE> error{};

        prepare(curl, job.request, job.limits);
        curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
        curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error.data());
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &take);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, &state);
        // Without this curl wouldn't call goOn, and quitting would have to wait for the transfer.
        curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, &goOn);
        curl_easy_setopt(curl, CURLOPT_XFERINFODATA, this);

        const auto result = curl_easy_perform(curl);
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        response.status = static_cast<int>(status);
        // Success means exactly 200. A 404 or even a 204 isn't ok and gets its status as the
        // error, but keeps its body.
        response.ok = result == CURLE_OK && status == 200;
        if (result != CURLE_OK) {
            response.body.clear();  // nobody takes half an answer for a whole one
            // Curl doesn't fill the buffer for every failure; then its general text for the code
            // has to do.
            response.error = error[0] ? error.data() : curl_easy_strerror(result);
        } else if (!response.ok) {
            response.error = "status " + std::to_string(status);
        }
        return response;
    }

    // 1.5 seconds give 1500; parts of a millisecond are cut off.
    static long milliseconds(double seconds) { return static_cast<long>(seconds * 1000); }

    static std::size_t take(const char* bytes, std::size_t, std::size_t count, void* state) {
        auto& transfer = *static_cast<Transfer*>(state);
        // With room for 10 bytes, a piece of 6 leaves 4, and a following piece of 5 is refused.
        // Returning less than was offered makes curl fail the transfer, which then clears the
        // body.
        if (count > transfer.room) return 0;  // too long: curl gives up
        transfer.room -= count;
        transfer.body.append(bytes, count);
        return count;
    }
    // Curl calls this during a transfer and stops it as soon as the result isn't zero.
    static int goOn(void* http, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
        return static_cast<const Http*>(http)->quitting_;
    }

    // Main thread
    std::map<int, Waiting> waiting_;
    int last_ = 0;
    HttpLimits limits_;
    std::map<std::string, Line> lines_;

    std::mutex mutex_;  // for the jobs of all lines
    std::atomic<bool> quitting_ = false;
};

}  // namespace

void sendHttp(HttpRequest request, Object* target, std::function<void(const HttpResponse&)> done) {
    Http::shared().send(std::move(request), target, std::move(done));
}

std::size_t busyHttpLines() { return Http::shared().busyLines(); }

void setHttpLimits(const HttpLimits& limits) { Http::shared().setLimits(limits); }

}  // namespace engine

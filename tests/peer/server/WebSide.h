#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct WebRequest {
    std::string method, path;
    std::string target;                         // path and query as they came
    std::map<std::string, std::string> fields;  // of the query, a form or an upload; decoded
    std::string body;                           // empty for an upload

    // Empty when there is no such field.
    std::string operator[](const std::string& field) const;
};

// A text is an answer by itself: `return "1";`
struct WebAnswer {
    WebAnswer(std::string text, int code = 200) : body(std::move(text)), status(code) {}
    WebAnswer(const char* text, int code = 200) : body(text), status(code) {}

    std::string body;
    int status;
};

// The web services, all at one address on the loopback. Their answers are made
// inside step(), like those of the game server, so they need no locks.
//
//     web.on("/api/rank", [&](const WebRequest& request) { return ranksOf(request["uid"]); });
//     web.on("/getorderid", {"", 500});
class WebSide {
public:
    using Service = std::function<WebAnswer(const WebRequest&)>;

    explicit WebSide(int port = 0);  // 0: any free one
    ~WebSide();
    std::string url(const std::string& target = "") const;

    // Takes the place of the answer before. A path that ends in a slash stands
    // for all below it; other paths give 404.
    void on(const std::string& path, Service service);
    void on(const std::string& path, WebAnswer always);
    // Lets requests wait for so many seconds of the program's time; 0 ends that,
    // also for one that waits. The client asks one thing after the other, so all
    // behind it on its line wait too.
    void delay(const std::string& path, double seconds) { delays_[path] = seconds; }

    // What came so far, in order.
    std::vector<WebRequest> requests(const std::string& path) const;

    void step();
    std::size_t keptWaiting() const { return waiting_.size(); }  // on purpose

private:
    struct Call;
    struct Door;
    WebAnswer answerTo(const WebRequest& request) const;

    std::map<std::string, Service> services_;
    std::map<std::string, double> delays_;
    std::vector<WebRequest> requests_;
    std::vector<std::shared_ptr<Call>> waiting_;
    std::unique_ptr<Door> door_;
};

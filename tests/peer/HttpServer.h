#pragma once

#include <condition_variable>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A web server on the loopback that answers as the test tells it, also badly:
//
//     HttpServer server;
//     server.on("/rank", {.body = "[]"});
//     server.on("/picture.png", {.body = png, .breaksAfter = 100});
//
// Other paths give 404.
class HttpServer {
public:
    struct Answer {
        int status = 200;
        std::string body;
        std::vector<std::string> headers;             // "Name: value"
        double delay = 0;                             // seconds before the first byte
        std::size_t breaksAfter = std::string::npos;  // hangs up after so many bytes of the body
        bool announcesLength = true;                  // else the body ends with the connection
    };
    struct Request {
        std::string method;
        std::string target;  // path and query as they came
        std::vector<std::string> headers;
        std::string body;
    };

    HttpServer();
    ~HttpServer();

    void on(std::string path, Answer answer);
    std::string url(const std::string& target) const;
    // The address of a port where nobody listens.
    static std::string refusingUrl();

    // What came so far, in order.
    std::vector<Request> requests() const;

private:
    void serve();
    void serve(int connection);
    Answer answerTo(const Request& request);

    int listener_;
    int port_;
    mutable std::mutex mutex_;
    std::condition_variable closed_;
    bool closing_ = false;
    int connection_ = -1;
    std::map<std::string, Answer> answers_;
    std::vector<Request> requests_;
    std::thread thread_;
};

/*
 * Runs the engine's HTTP client against a small local server and gathers the answers in the order
 * they arrive. sendHttp only queues a request; the answer is handed over while the director steps,
 * so each test has to pump frames before it looks. Requests on the same line wait for one another,
 * while different lines run side by side.
 */
#include <gmock/gmock.h>

#include <chrono>
#include <thread>

#include "HttpServer.h"
#include "engine/Director.h"
#include "engine/Services.h"

using engine::HttpResponse;
using namespace std::string_literals;
using testing::ElementsAre;

class Http : public testing::Test {
protected:
    // The limits belong to the whole engine, so a test that lowers them must not leave them to the
    // next one.
    void SetUp() override { engine::setHttpLimits({}); }

    void send(engine::HttpRequest request) {
        engine::sendHttp(std::move(request), nullptr,
                         [this](const HttpResponse& response) { answers.push_back(response); });
    }
    // Waits until nothing is pending, so the last answer is the one to this request.
    HttpResponse get(const std::string& url) {
        send({.url = url});
        wait();
        return answers.back();
    }
    // A step of 0 delivers answers without moving the game's time on. The loop ends only when the
    // engine is no longer busy, and the sleep keeps it from spinning.
    static void wait() {
        while (engine::httpIsBusy()) {
            engine::Director::shared().step(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    HttpServer server;
    std::vector<HttpResponse> answers;
};

TEST_F(Http, SendsWhatItWasGiven) {
    server.on("/order", {.body = "a\0b"s});
    // The space, both Chinese characters and the bar must be escaped, while the %20 already there
    // must not become %2520.
    send({.url = server.url("/order?name=地 主&done=%20|"),
          .method = "POST",
          .headers = {"User-Agent: game", "Accept: */*", "Connection: close"},
          .body = "x=1\0"s,
          .tag = "order"});
    EXPECT_TRUE(answers.empty()) << "answers come with a later frame";
    wait();

    ASSERT_EQ(answers.size(), 1U);
    EXPECT_TRUE(answers[0].ok);
    EXPECT_EQ(answers[0].status, 200);
    EXPECT_EQ(answers[0].body, "a\0b"s);
    EXPECT_EQ(answers[0].request.tag, "order");

    const auto request = server.requests().at(0);
    EXPECT_EQ(request.method, "POST");
    EXPECT_EQ(request.target, "/order?name=%E5%9C%B0%20%E4%B8%BB&done=%20%7C");
    EXPECT_EQ(request.body, "x=1\0"s);
    EXPECT_THAT(request.headers,
                testing::IsSupersetOf({"User-Agent: game", "Accept: */*", "Connection: close"}));
}

TEST_F(Http, AnswersOneAfterAnotherAndRefusesAtOnce) {
    server.on("/slow", {.body = "1", .delay = 0.1});
    server.on("/fast", {.body = "2"});
    // All three share the default line, so /fast has to wait for /slow although it could answer
    // sooner.
    for (const char* target : {"/slow", "/fast", "/none"}) send({.url = server.url(target)});
    // An empty address and a header with a line break in it are refused without reaching the
    // server. Their answers come with the first step and so stand at 0 and 1, ahead of requests
    // sent earlier.
    send({});
    send({.url = server.url("/fast"), .headers = {"A: b\r\nC: d"}});
    engine::Director::shared().step(0);
    EXPECT_EQ(answers.size(), 2U) << "these were never sent";
    wait();
    ASSERT_EQ(answers.size(), 5U);
    EXPECT_EQ(answers[2].body + answers[3].body, "12");
    EXPECT_EQ(answers[4].status, 404);
    for (const int failed : {0, 1, 4}) EXPECT_FALSE(answers.at(static_cast<std::size_t>(failed)).ok);
    EXPECT_EQ(server.requests().size(), 3U);
}

TEST_F(Http, ALineOfItsOwnKeepsNobodyWaiting) {
    HttpServer slow;
    slow.on("/picture", {.body = "1", .delay = 0.2});
    slow.on("/next", {.body = "2"});
    server.on("/order", {.body = "order"});
    for (const char* target : {"/picture", "/next"}) send({.url = slow.url(target), .line = "pictures"});
    send({.url = server.url("/order")});
    EXPECT_EQ(engine::busyHttpLines(), 2U);
    wait();
    ASSERT_EQ(answers.size(), 3U);
    // The order was sent last but comes first, as it need not wait for the 0.2 seconds of
    // /picture; /next does wait, being on the same line.
    EXPECT_EQ(answers[0].body + answers[1].body + answers[2].body, "order12");
}

TEST_F(Http, NeverTakesAFailureForAnAnswer) {
    engine::setHttpLimits({.bytes = 1000});
    // Exactly the limit, so /whole still passes. /endless is one byte longer and does not announce
    // its length, so the excess shows only while receiving.
    const std::string body(1000, 'x');
    server.on("/whole", {.body = body});
    server.on("/half", {.body = body, .breaksAfter = 500});
    server.on("/endless", {.body = body + "x", .announcesLength = false});
    server.on("/late", {.body = "x", .delay = 5});
    server.on("/file", {.status = 302, .headers = {"Location: file:///etc/hostname"}});
    server.on("/moved", {.status = 302, .headers = {"Location: /whole"}});

    EXPECT_TRUE(get(server.url("/whole")).ok);
    EXPECT_EQ(get(server.url("/moved")).body, body);
    for (const auto& url :
         {server.url("/half"), server.url("/endless"), server.url("/file"), HttpServer::refusingUrl(),
          std::string("file:///etc/hostname"), std::string("nonsense:")}) {
        const auto answer = get(url);
        EXPECT_FALSE(answer.ok) << url;
        EXPECT_EQ(answer.body, "") << url;
        EXPECT_NE(answer.error, "") << url;
    }
    engine::setHttpLimits({.transfer = 0.1});
    EXPECT_FALSE(get(server.url("/late")).ok);
}

namespace {

struct Screen : engine::Node {
    static inline int alive = 0;
    Screen() { ++alive; }
    ~Screen() override { --alive; }
};

}  // namespace

TEST_F(Http, KeepsTheTargetUntilItsAnswer) {
    server.on("/", {.body = "late", .delay = 0.05});
    auto* screen = new Screen;
    // Nobody else holds the screen, so the pending request must keep it alive through the step
    // below. The callback sends a second request, which wait() has to see as well.
    engine::sendHttp({.url = server.url("/")}, screen, [&](const HttpResponse& response) {
        EXPECT_EQ(Screen::alive, 1);
        answers.push_back(response);
        send({.url = server.url("/none")});
    });
    engine::Director::shared().step(0);
    wait();
    engine::Director::shared().step(0);
    EXPECT_EQ(answers.size(), 2U);
    EXPECT_EQ(Screen::alive, 0);
}

/*
 * Tests the test server itself over a bare connection, since other tests lean on it. Packets are
 * checked through logins, which create accounts or refuse them, and through answers that are held
 * back. The web part is reached with real HTTP requests, for which the test keeps stepping the
 * server until the client is idle.
 */
#include "BareClient.h"

using namespace GameServer;

class Frame : public BareClient {};

TEST_F(Frame, KeepsAccountsApartAndRefusesStrangers) {
    server.greetsFirstLogin = true;
    server.player().chips = 7;
    EXPECT_EQ(logIn("nobody", "word", enumLoginTypeAccount).result(), 1);
    EXPECT_EQ(logIn("first").isfirstlogintoday(), 1);
    // ask has read the login answer at the front; the bonus notice follows it in the same round.
    EXPECT_EQ(heard.back().command(), command::CHIPS_BONUS);
    EXPECT_EQ(logIn("second").basicuserinfo().userid(), 1002);
    EXPECT_EQ(logIn("first", "guess").result(), 2);
    // The refused login just above has not replaced the current player.
    EXPECT_EQ(server.player().name, "second");

    const auto again = logIn("first", "word", enumLoginTypeAccount);
    // The 7 chips set at the start have grown by 1000 since; this login is no longer the first of
    // the day.
    EXPECT_EQ(again.basicuserinfo().userscore(), 1007);
    EXPECT_EQ(again.isfirstlogintoday(), 0);
}

TEST_F(Frame, AnswersLateOrWhenItIsToldTo) {
    logIn();
    heard.clear();
    server.delay(command::BAGGAGE, 2);
    // Goes past send, which would pass a round of its own. The delay of 2 seconds isn't over after
    // 1.5 but is after 2.5.
    wire.send(envelope(command::BAGGAGE));
    pass(1.5);
    EXPECT_TRUE(heard.empty());
    pass(1);
    EXPECT_EQ(heard.size(), 1);

    server.delay(command::BAGGAGE, GamePeer::never);
    wire.send(envelope(command::BAGGAGE));
    pass(60);
    EXPECT_EQ(heard.size(), 1);
    // Changing the delay also frees the answer already waiting: the count rises to 2 without a new
    // request.
    server.delay(command::BAGGAGE, 0);
    pass(0);
    EXPECT_EQ(heard.size(), 2);
}

TEST_F(Frame, ReadsQueriesFormsAndUploads) {
    server.web.on("/echo/", [](const WebRequest& request) { return request["a"] + request["b"]; });
    const auto fetch = [&](engine::HttpRequest request) {
        std::string body;
        request.url = server.web.url(request.url);
        // The callback writes into the local body, so fetch must not return before the client is
        // idle.
        engine::sendHttp(request, nullptr,
                         [&](const auto& answer) { body = answer.ok ? answer.body : answer.error; });
        while (engine::httpIsBusy()) pass(0);
        return body;
    };
    EXPECT_EQ(fetch({.url = "/echo/query?a=地&b=%20主"}), "地 主");
    EXPECT_EQ(fetch({.url = "/echo/form?a=1", .method = "POST", .body = "b=2"}), "12");
    // The part named a arrives as the parameter a, without its headers and the line break before
    // the boundary; b is missing and adds nothing.
    EXPECT_EQ(fetch({.url = "/echo/upload",
                     .method = "POST",
                     .headers = {"Content-Type: multipart/form-data; boundary=cut"},
                     .body = "--cut\r\nContent-Disposition: form-data; name=\"a\"; "
                             "filename=\"a.png\"\r\n\r\nPNG\r\n--cut--\r\n"}),
              "PNG");
    EXPECT_EQ(fetch({.url = "/other"}), "status 404");
}

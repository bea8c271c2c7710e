/*
 * Puts a test server and a raw connection to it side by side in one thread, with no screen in
 * between. Exchanges go through pass, which steps the server, gathers the arriving packets in
 * heard and moves the director on by a tenth of a second. Asking a question builds on this: heard
 * is emptied, the request sent, one round passed and the first packet decoded.
 */
#pragma once

#include <gmock/gmock.h>

#include <vector>

#include "Connection.h"
#include "GamePeer.h"
#include "engine/Director.h"
#include "engine/Services.h"

// The test server and nothing but a wire to it: tests of screens rely on what is shown here.
class BareClient : public testing::Test {
protected:
    BareClient() {
        engine::chance::seed(1);
        connect();
    }

    void connect() {
        const std::string address = server.address();
        wire.open("127.0.0.1", std::stoi(address.substr(address.find(':') + 1)));
        pass(0);
    }
    void pass(double seconds) {
        const double end = engine::clock::now() + seconds;
        // Runs at least once, so pass(0) is one full round; send and ask rely on an undelayed
        // answer coming back within it.
        do {
            server.step();
            wire.service([this](PB::Packet packet) { heard.push_back(std::move(packet)); });
            engine::Director::shared().step(0.1f);
        } while (engine::clock::now() < end);
    }
    void send(int command, const google::protobuf::MessageLite& request) {
        wire.send(envelope(command, request));
        pass(0);
    }
    template <class Answer>
    Answer ask(command::Number command, const google::protobuf::MessageLite& request) {
        heard.clear();
        send(command, request);
        // Takes the first packet for the answer, so later notices stay in heard; if none came, at
        // throws and the test fails.
        return readAs<Answer>(heard.at(0).serialized()).value();
    }
    GameServer::LoginResponse logIn(const std::string& name = "xiaoming",
                                    const std::string& password = "word",
                                    GameServer::EnumLoginType type = GameServer::enumLoginTypeRegister) {
        GameServer::LoginRequest request;
        request.set_logintype(type);
        request.set_account(name);
        request.set_password(password);
        return ask<GameServer::LoginResponse>(command::LOGIN, request);
    }

    GamePeer server;
    Connection wire{"test server"};
    std::vector<PB::Packet> heard;
};

/*
 * Registers itself as the engine's host on construction and withdraws on destruction. The three
 * string questions all go through answer(), which logs them and looks up the reply.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/Host.h"
#include "engine/Services.h"

// The host while it lives: answers what a test tells it to and remembers what it
// was asked.
class TestHost : public engine::HostActivity {
public:
    TestHost() { engine::setHost(this); }
    ~TestHost() override { engine::setHost(nullptr); }

    std::map<std::string, std::string> answers;
    std::vector<std::string> asked;
    std::string key = "a key";

    std::string getStringByKey(const std::string& name) override { return answer(name, name); }
    std::string getStringByKey2(const std::string& name, const std::string& value) override {
        return answer(name, name + " " + value);
    }
    std::string getStringByKey3(const std::string& name, const std::string& a,
                                const std::string& b) override {
        return answer(name, name + " " + a + " " + b);
    }
    bool myFindAvatarFileAtDisk(const std::string& path) override { return engine::files::exists(path); }
    bool myExtraAction(int, int) override { return false; }
    std::string secret(const std::string&) override { return key; }

private:
    // The log gets the name with its arguments, but the lookup uses the name alone:
    // getStringByKey2("pay", "6") logs "pay 6" and returns what stands under "pay". An unknown
    // name is logged too and gives an empty string.
    std::string answer(const std::string& name, const std::string& question) {
        asked.push_back(question);
        const auto found = answers.find(name);
        return found == answers.end() ? "" : found->second;
    }
};

#pragma once

#include <map>
#include <string>
#include <vector>

#include "DesktopHost.h"

// The desktop's host, but it remembers all that it was asked and answers what a
// test tells it to, as a phone that can pay or pick a portrait would.
class Phone : public DesktopHost {
public:
    using DesktopHost::DesktopHost;

    std::map<std::string, std::string> answers;   // by key, in place of the desktop's own
    std::vector<std::vector<std::string>> asked;  // each a key and its arguments

    std::string getStringByKey(const std::string& key) override {
        return answer({key}, DesktopHost::getStringByKey(key));
    }
    std::string getStringByKey2(const std::string& key, const std::string& value) override {
        return answer({key, value}, DesktopHost::getStringByKey2(key, value));
    }
    std::string getStringByKey3(const std::string& key, const std::string& a, const std::string& b) override {
        return answer({key, a, b}, DesktopHost::getStringByKey3(key, a, b));
    }

private:
    std::string answer(std::vector<std::string> question, std::string usual) {
        const auto told = answers.find(question.front());
        asked.push_back(std::move(question));
        return told == answers.end() ? usual : told->second;
    }
};

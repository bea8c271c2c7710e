#pragma once

#include <filesystem>
#include <map>
#include <string>

#include "SecretFolder.h"
#include "engine/Host.h"

// Stands in for the phone on a desktop. It knows who the player is, turns the
// window and keeps secrets. It opens, downloads, installs and pays nothing: it
// only notes that the game asked, and tells a player who waits for a web page.
class DesktopHost : public engine::HostActivity {
public:
    // Keeps its files in this folder.
    explicit DesktopHost(std::filesystem::path folder);

    std::string getStringByKey(const std::string& key) override;
    std::string getStringByKey2(const std::string& key, const std::string& value) override;
    std::string getStringByKey3(const std::string& key, const std::string& a, const std::string& b) override;
    bool myFindAvatarFileAtDisk(const std::string& path) override;
    bool myExtraAction(int a, int b) override;
    std::string secret(const std::string& name) override { return secrets_.secret(name); }

    // How often each usage event came, and each action by its key. Arguments
    // hold orders and card numbers and are kept nowhere.
    const std::map<std::string, int>& events() const { return events_; }
    const std::map<std::string, int>& actions() const { return actions_; }

private:
    std::string note(const std::string& action);

    std::filesystem::path folder_;
    SecretFolder secrets_;
    std::map<std::string, int> events_, actions_;
};

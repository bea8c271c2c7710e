#pragma once

#include <filesystem>
#include <map>
#include <string>

// Secrets that only this program on this machine can read. Each is drawn at the first
// call and kept in a file of a folder that nobody but its owner can open.
class SecretFolder {
public:
    explicit SecretFolder(std::filesystem::path folder);

    std::string secret(const std::string& name);

private:
    void makeFolder() const;

    std::filesystem::path folder_;
    std::map<std::string, std::string> secrets_;
};

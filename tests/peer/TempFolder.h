/*
 * Makes a uniquely named folder under the system's temporary one and removes it with all its
 * contents in the destructor.
 */
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

// A folder of its own for one test, gone when the test is over.
class TempFolder {
public:
    TempFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "doudizhu-XXXXXX").string();
        // Replaces the six X in place, so the string must be writable.
        if (!mkdtemp(name.data())) throw std::filesystem::filesystem_error("mkdtemp", name, {});
        path_ = name;
    }
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;
    ~TempFolder() {
        // Taking the error here keeps remove_all() from throwing in a destructor.
        std::error_code error;
        std::filesystem::remove_all(path_, error);
    }

    const std::filesystem::path& path() const { return path_; }
    std::filesystem::path operator/(const std::filesystem::path& name) const { return path_ / name; }

private:
    std::filesystem::path path_;
};

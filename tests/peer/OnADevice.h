/*
 * Gives each test an empty folder under the system's temporary one, used for files, resources and
 * settings alike, and removes it afterwards.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "TestHost.h"
#include "engine/Services.h"

// Each test has a host, a folder and settings of its own.
class OnADevice : public testing::Test {
protected:
    OnADevice() {
        std::filesystem::remove_all(folder);
        engine::files::setWritableFolder(folder);
        engine::files::setResourceRoot(folder, "", "");
        engine::Settings::shared().load(folder / "settings");
    }
    ~OnADevice() override {
        // A write still under way could bring the folder back after its removal.
        engine::Settings::shared().flush().wait();
        std::filesystem::remove_all(folder);
    }

    TestHost host;
    // The process number keeps test programs that run side by side apart.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("store-test-" + std::to_string(getpid()));
};

/*
 * Sets folders, settings and host before it launches the application, and at the end takes down
 * application and scene before it lets go of the host.
 */
#include "Program.h"

#include "engine/Director.h"
#include "engine/Services.h"

Program::Program(const std::filesystem::path& resources, const std::filesystem::path& folder,
                 engine::HostActivity& host) {
    engine::files::setResourceRoot(resources, "doudizhuJV/", "x3");
    engine::files::setWritableFolder(folder);
    engine::Settings::shared().load(folder / "settings");
    engine::setHost(&host);
    application_.emplace().applicationDidFinishLaunching();
}

Program::~Program() {
    application_.reset();
    // Screens say good-bye to the host as they leave.
    engine::Director::shared().runScene(nullptr);
    engine::Object::endFrame();
    // Waits, so that the flush is over before destruction goes on.
    engine::Settings::shared().flush().wait();
    engine::setHost(nullptr);
}

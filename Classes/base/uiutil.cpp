#include "uiutil.h"

#include <ctime>
#include <fstream>
#include <iomanip>

#include "DeviceBridge.h"
#include "engine/Director.h"
#include "engine/Services.h"
#include "engine/Sprite.h"

using namespace engine;

namespace {

void turn(const std::string& key, Director::Orientation orientation) {
    DeviceBridge::sharedDevice().getStringByKey3(key, "", "");
    Director::shared().setOrientation(orientation);
}

}  // namespace

void uiutil::set_H() { turn("LANDSCAPE_to_PORTRAIT", Director::Orientation::Portrait); }
void uiutil::set_HA() { turn("PORTRAIT_to_LANDSCAPE", Director::Orientation::Landscape); }

PictureItem* uiutil::create_menuitem(std::string_view picture, MenuItem::Callback callback) {
    // The button sets the colour of its pictures itself, so the dark one lies in
    // a node of its own.
    auto* dark = Sprite::create(picture);
    dark->setColor({200, 200, 200});
    dark->setScale(0.99f);
    auto* pressed = Node::create();
    pressed->setContentSize(dark->contentSize());
    pressed->addChild(dark);
    pressed->setAnchor({0.5f, 0.5f});
    dark->setPosition({dark->contentSize().width / 2, dark->contentSize().height / 2});
    return PictureItem::create(Sprite::create(picture), pressed, nullptr, std::move(callback));
}

// Each line ends in LF and CR, in this order, for those who read the file.
void uiutil::appendToLog(std::string_view line) {
    log(line);
    const std::time_t now = clock::wallTime();
    std::tm time{};
    localtime_r(&now, &time);
    std::ofstream(files::writableFolder() + "mylog3.txt", std::ios::app | std::ios::binary)
        << std::put_time(&time, "%Y-%m-%d %H:%M:%S  ") << line << "\n\r";
}

#pragma once

#include <string>

#include "engine/Menu.h"
#include "engine/Sprite.h"

// Tells of a newer version of the program. A touch folds out what is new in it.
class InformDownloadJV : public engine::Node {
public:
    // Stands with the middle of its upper edge at its position.
    static InformDownloadJV* create();
    bool init() override;

private:
    void addOpener();
    void addExtra(const std::string& news);
    void onOpenExtra();

    engine::Ref<engine::NineSlice> panel_;
    engine::Ref<engine::Sprite> arrow_;
    engine::Ref<engine::Node> extra_;
    float expandedHeight_ = 0;

public:
    // ---- Legacy ---------------------------------------------------------------

    // Starts the update.
    void onGenXin();
};

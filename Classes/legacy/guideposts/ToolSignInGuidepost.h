#pragma once

#include <array>
#include <cstddef>
#include <string>
#include <string_view>

#include "CDoraMsgBox.h"
#include "ModalLayer.h"
#include "SignInGuidepostRecord.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

class ToolSignInGuidepost;

class ToolSignInGuidepostDelegate {
public:
    virtual void onToolSignInGuidepostClosed(ToolSignInGuidepost* tool) = 0;
};

// A tool for designers: each touch on a map places the next of its numbered
// guideposts, and their places are saved as a SignInGuidepostRecord.
class ToolSignInGuidepost : public ModalLayer {
public:
    static ToolSignInGuidepost* create(std::string_view mapPicture);
    bool init(std::string_view mapPicture);
    void setDelegate(ToolSignInGuidepostDelegate* delegate) { delegate_ = delegate; }

    // Saves, and tells the designer whether that went well.
    bool saveGuidepostData();
    // For when the tool can't go on: saves, says so, and closes.
    void saveGuidepostDataWithError();
    void closelayer();

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void addMenu();
    void createMarkAfterLoad();
    void cleanAllMark();
    void addMark(std::size_t post, engine::Point at);
    void ActivateCurrentIndex(std::size_t post);
    void stopBlinking();
    void onClose();
    CDoraMsgBox* showBox(EDoraMsgBoxType kind, const std::string& title, const std::string& message);

    SignInGuidepostRecord record_{ESignInMapType::first};
    std::size_t current_ = 0;
    bool isSaved_ = true;
    engine::Weak<ToolSignInGuidepostDelegate> delegate_;

    std::array<engine::Ref<engine::Sprite>, SignInGuidepostRecord::pointCount()> marks_;  // null: not placed
    engine::Weak<engine::Sprite> blinking_;
    engine::Ref<engine::Menu> menu_;
    engine::Ref<engine::Label> tips_;
};

#pragma once

#include <string>

#include "engine/Menu.h"

// A menu of one picture button with a title and a badge. While it is pressed
// the button and its title shrink a little.
class GCButton : public engine::Menu {
public:
    // Missing selected and disabled names take the normal picture.
    static GCButton* CreateWithFile(const std::string& normal, const std::string& selected,
                                    const std::string& disabled, engine::MenuItem::Callback callback,
                                    bool clickEffect = true);
    bool init(const std::string& normal, const std::string& selected, const std::string& disabled,
              engine::MenuItem::Callback callback, bool clickEffect);

    void SetButtonTitleWithFile(const std::string& picture);
    void SetTab_NewShow(bool show, const std::string& picture, engine::Point place);
    void SetButtonEnabled(bool enabled) { item_->setEnabled(enabled); }
    bool IsButtonEnabled() const { return item_->isEnabled(); }
    // Whether a click came from this button.
    bool IsButtonObject(const engine::Object* sender) const { return sender == item_.get(); }
    engine::MenuItem* item() const { return item_; }

    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch& touch) override;

private:
    void put(engine::Ref<engine::Node>& slot, engine::Node* fresh, float share, int z);
    void UpdateTitleStatus();

    engine::Ref<engine::PictureItem> item_;
    engine::Ref<engine::Node> pressed_, title_, label_;
    bool clickEffect_ = true, hasOnePicture_ = false;

public:
    // ---- Legacy ---------------------------------------------------------------

    // The frames of a sheet are pictures like any other here.
    static GCButton* CreateWithFrameFile(const std::string& normal, const std::string& selected,
                                         const std::string& disabled, engine::MenuItem::Callback callback);
    void SetButtonTitleWithFrameFile(const std::string& frame) { SetButtonTitleWithFile(frame); }
    // Its middle stands at this share of the button's width.
    void SetButtonTitleWithLabel(engine::Node* label, float share);
    // In place of the title, a picture behind the button.
    void SetButtonBgWithFile(const std::string& picture, engine::Point offset);
    void SetButtonClickEffect(bool shrinks) { clickEffect_ = shrinks; }
};

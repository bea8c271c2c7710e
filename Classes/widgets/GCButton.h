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
    // Whether a click came from this button.
    bool IsButtonObject(const engine::Object* sender) const { return sender == item_.get(); }
    engine::MenuItem* item() const { return item_; }

    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch& touch) override;

private:
    void UpdateTitleStatus();

    engine::Ref<engine::PictureItem> item_;
    engine::Ref<engine::Node> title_;
    bool shrinks_ = false;
};

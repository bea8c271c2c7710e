#pragma once

#include <functional>
#include <string>

#include "ButtonLooks.h"
#include "engine/Layer.h"

// A button that stands by itself, without a menu, centred on its place. It
// clicks when pressed.
class CombinationButton : public engine::Layer {
public:
    using Callback = std::function<void(CombinationButton* sender)>;

    static CombinationButton* create(const std::string& normal, const std::string& selected,
                                     const std::string& disabled, Callback callback);
    bool init(const std::string& normal, const std::string& selected, const std::string& disabled,
              Callback callback);

    // Pictures over the states, at a place counted from the button's centre.
    void addCoverImg(const std::string& normal, const std::string& selected, const std::string& disabled,
                     engine::Point place);
    void setEnabled(bool enabled);
    bool getEnabled() const { return enabled_; }

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch&) override {}

private:
    void addCover(ButtonLooks::State state, const std::string& picture, engine::Point place);
    bool isTouchIn(engine::Point world) const;

    ButtonLooks looks_;
    Callback callback_;
    bool enabled_ = true;
    bool lookSet_ = false;  // the callback chose the look itself
};

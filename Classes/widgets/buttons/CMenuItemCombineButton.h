#pragma once

#include <string>

#include "ButtonLooks.h"
#include "engine/Menu.h"

// The common button: a menu item with a picture for each state, pictures such
// as captions over them, and a timed fade. An empty disabled name means that a
// disabled button shows only its overlays.
class CMenuItemCombineButton : public engine::MenuItem {
public:
    static CMenuItemCombineButton* create(const std::string& normal, const std::string& selected,
                                          const std::string& disabled, Callback callback);
    bool init(const std::string& normal, const std::string& selected, const std::string& disabled,
              Callback callback);

    // Lays a picture over each state; place (0, 0) centres them. Empty names
    // are skipped.
    void addStatusImg(const std::string& normal, const std::string& selected, const std::string& disabled,
                      engine::Point place = {});
    void clearVector() { looks_.removeOverlays(); }
    // Other pictures for the states; empty names keep the old ones.
    void OnChangeImg(const std::string& normal, const std::string& selected, const std::string& disabled);

    // Opacity of the state pictures, without the overlays.
    void OnChangeOpacity(float opacity);
    float GetOpacity() const { return pictureOpacity_; }
    void SetOpacityInDuration(float target, float duration, float delay);

    // Of the states' own pictures, without those over them.
    void setMyScaleX(float scale);
    void setMyScaleY(float scale);

    void setEnabled(bool enabled) override;
    void selected() override;
    void unselected() override;

private:
    void addOverlay(ButtonLooks::State state, const std::string& picture, engine::Point place);
    void startFade(float target, float duration);

    ButtonLooks looks_;
    float pictureOpacity_ = 255;
};

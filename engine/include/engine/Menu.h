#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/Layer.h"

namespace engine {

// Something that can be pressed. Its hit area is its content size; the
// callback runs on release inside.
class MenuItem : public Node {
public:
    using Callback = std::function<void(MenuItem* sender)>;

    static MenuItem* create(Callback callback);
    bool init(Callback callback);

    virtual void setEnabled(bool enabled);
    bool isEnabled() const { return enabled_; }
    virtual void selected() { selected_ = true; }
    virtual void unselected() { selected_ = false; }
    bool isSelected() const { return selected_; }
    virtual void activate();  // what a tap does
    // For what is tapped many times in a row, such as a plus.
    void takeQuickTaps() { takesQuickTaps_ = true; }
    bool takesQuickTaps() const { return takesQuickTaps_; }
    // For a no: whoever clicks on and on may mean it, whatever stood there before.
    void setHarmless() { isHarmless_ = true; }
    bool isHarmless() const { return isHarmless_ || takesQuickTaps_; }
    // For what spends something, as it comes up where the player has just clicked: a slow
    // double click isn't meant for it.
    void rest();
    bool isResting() const;

protected:
    Callback callback_;

private:
    bool enabled_ = true;
    bool selected_ = false;
    bool takesQuickTaps_ = false;
    bool isHarmless_ = false;
    double restsUntil_ = 0;
};

// A button of up to three pictures. Without a pressed picture it dims a little
// while pressed; without a disabled one it greys.
class PictureItem : public MenuItem {
public:
    static PictureItem* create(std::string_view normal, std::string_view pressed, std::string_view disabled,
                               Callback callback);
    static PictureItem* create(Node* normal, Node* pressed, Node* disabled, Callback callback);
    bool init(Node* normal, Node* pressed, Node* disabled, Callback callback);

    void setPictures(Node* normal, Node* pressed, Node* disabled);
    Node* normalPicture() const { return normal_; }
    void setEnabled(bool enabled) override;
    void selected() override;
    void unselected() override;
    void setColor(Color color) override;
    void setOpacity(float opacity) override;

private:
    void refresh();
    Ref<Node> normal_, pressed_, disabled_;
    Color plain_;  // the normal picture's own colour while it is shaded
    bool shaded_ = false;
};

// A text that can be pressed.
class LabelItem : public PictureItem {
public:
    static LabelItem* create(Node* label, Callback callback);
    Node* label() const { return normalPicture(); }
};

// Steps through its items: a tap shows the next one, then calls back.
class ToggleItem : public MenuItem {
public:
    static ToggleItem* create(std::vector<MenuItem*> states, Callback callback);
    bool init(std::vector<MenuItem*> states, Callback callback);

    void setSelectedIndex(int index);  // calls nobody back
    int selectedIndex() const { return index_; }
    void setEnabled(bool enabled) override;
    void selected() override;
    void unselected() override;
    void setColor(Color color) override;
    void setOpacity(float opacity) override;
    void activate() override;

private:
    std::vector<Ref<MenuItem>> states_;
    int index_ = 0;
};

// Holds items and asks them for touches. It claims only a touch that begins on
// a visible, enabled item, at priority -128 and swallowing unless told
// otherwise. A paged view can also hand it touches itself.
class Menu : public Layer {
public:
    static constexpr int usualPriority = -128;

    static Menu* create(std::vector<MenuItem*> items = {});
    bool init(std::vector<MenuItem*> items);

    void add(MenuItem* item, int z = keep, int tag = keep) { addChild(item, z, tag); }
    void setEnabled(bool enabled) { enabled_ = enabled; }
    // Where it stands in the order of touches; registers it anew, in front of
    // all others of that priority.
    void setTouchPriority(int priority, bool swallow = true);
    // Items side by side, or one below the other, around the menu's position.
    void alignInRow(float gap);
    void alignInColumn(float gap);

    void onEnter() override;
    void onExit() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchMoved(const Touch& touch) override;
    void ccTouchEnded(const Touch& touch) override;
    void ccTouchCancelled(const Touch& touch) override;
    bool takesQuickTaps() const override { return pressed_ && pressed_->takesQuickTaps(); }
    bool isRestingAt(Point world) const override;

private:
    MenuItem* itemAt(Point world) const;
    void letGo(bool tapped);
    Ref<MenuItem> pressed_;
    int priority_ = usualPriority;
    bool swallow_ = true;
    bool enabled_ = true;
};

}  // namespace engine

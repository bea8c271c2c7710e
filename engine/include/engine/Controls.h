#pragma once

#include <functional>
#include <string_view>

#include "engine/Layer.h"
#include "engine/Sprite.h"

namespace engine {

// A thumb on a track. valueChanged also comes for values set from code.
class Slider : public Layer {
public:
    static Slider* create(std::string_view track, std::string_view progress, std::string_view thumb);
    bool init(std::string_view track, std::string_view progress, std::string_view thumb);

    void setRange(float least, float most);
    // Keeps the value, and with it the thumb, away from the ends of the range.
    void setLimits(float least, float most);
    void setValue(float value);
    float value() const { return value_; }
    std::function<void(float value)> valueChanged;
    void setTouchPriority(int priority);

    void onEnter() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchMoved(const Touch& touch) override;
    void ccTouchEnded(const Touch&) override {}

protected:
    float valueAt(Point world) const;  // where a finger points to
    Node* thumb() const { return thumb_; }

private:
    void layout();
    Ref<ProgressBar> progress_;
    Ref<Node> thumb_;
    float least_ = 0, most_ = 1;      // the range
    float lowest_ = 0, highest_ = 1;  // the limits within it
    float value_ = 0;
    bool telling_ = false;
    int priority_ = -128;
};

// On or off; flipped comes once after the player flipped it, by a tap or by
// dragging the thumb across.
class Switch : public Layer {
public:
    static Switch* create(std::string_view on, std::string_view off, std::string_view thumb);
    bool init(std::string_view on, std::string_view off, std::string_view thumb);

    void setOn(bool on, bool animated = false);
    bool isOn() const { return on_; }
    std::function<void(bool on)> flipped;
    void setTouchPriority(int priority);

    void onEnter() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchMoved(const Touch& touch) override;
    void ccTouchEnded(const Touch& touch) override;
    void ccTouchCancelled(const Touch&) override { setOn(on_, true); }

private:
    Point thumbPlace(bool on) const;
    Ref<Node> onPicture_, offPicture_, thumb_;
    bool on_ = false;
    bool dragged_ = false;
    int priority_ = -128;
};

// A short burst of sparks: it removes itself when the last one is out.
class Particles : public Node {
public:
    struct Kind {
        std::string picture;
        int count = 40;
        float seconds = 1;     // a spark's life
        float spread = 360;    // degrees around the direction
        float direction = 90;  // degrees, 90 is up
        float speed = 200;
        float gravity = -200;
        float from = 1, to = 0.2f;  // scale over the life
        Color color = white;
        float duration = 0.2f;  // over which the sparks start; below 0: for ever
        // By what share each spark may differ, up or down.
        struct {
            float seconds = 0, speed = 0.25f, size = 0, color = 0;
        } varies;
        bool glows = false;  // where sparks meet, it gets brighter
    };
    static Particles* create(Kind kind);
    bool init(Kind kind);
    void draw(Canvas& canvas) override;

private:
    struct Spark {
        Point place, speed;
        float life, size;
        Color color;
        float age = 0;
    };
    Spark newSpark() const;
    void move(float seconds);
    Kind kind_;
    std::vector<Spark> sparks_;
    Ref<Node> sprite_;
    float time_ = 0;
    int started_ = 0;
};

}  // namespace engine

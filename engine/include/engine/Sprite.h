#pragma once

#include <string>
#include <string_view>

#include "engine/Node.h"

namespace engine {

class Texture;

// A picture. Its name is looked up below the class folder, then the resource
// root; absolute paths work too. A missing or broken picture shows a labelled
// stand-in, so create() never fails; ask pictureExists() for the truth.
class Sprite : public Node {
    template <class T, class... Args>
    friend T* make(Args&&... args);

public:
    static Sprite* create(std::string_view picture);
    static Sprite* create(std::string_view picture, Rect part);  // part of it, from its lower left corner
    bool init(std::string_view picture);
    bool init(std::string_view picture, Rect part);

    // Another picture; the size becomes the new one's.
    virtual void setPicture(std::string_view picture);
    const std::string& picture() const { return name_; }
    // Scales the sprite so that its picture fills the frame.
    void fitInto(Size frame);

    void draw(Canvas& canvas) override;

protected:
    Sprite();
    ~Sprite() override;

    Ref<Texture> texture_;
    Rect part_;
    std::string name_;
};

bool pictureExists(std::string_view picture);
Size pictureSize(std::string_view picture);

// A ground that stretches: the corners keep their size, also when it gets
// smaller than they are. Without insets a third of the picture on each side.
class NineSlice : public Sprite {
public:
    static NineSlice* create(std::string_view picture, Size size);
    static NineSlice* create(std::string_view picture, Size size, Rect middle);
    bool init(std::string_view picture, Size size, Rect middle);
    void setPicture(std::string_view picture) override;  // keeps its size
    void draw(Canvas& canvas) override;

private:
    Rect middle_;
};

// A picture shown in part: from the left, or around its centre, clockwise from
// the top. Values outside 0 to 100 clamp.
class ProgressBar : public Sprite {
public:
    enum class Kind { Bar, Radial };
    static ProgressBar* create(std::string_view picture, Kind kind = Kind::Bar);

    void setPercentage(float percentage);
    float percentage() const { return percentage_; }
    void draw(Canvas& canvas) override;

private:
    Kind kind_ = Kind::Bar;
    float percentage_ = 0;
};

// Loads pictures ahead of their first use, in the background, with a call on the
// main thread for each.
void loadPictures(std::vector<std::string> pictures, Object* target,
                  std::function<void(const std::string& picture)> loaded);
void forgetUnusedPictures();

}  // namespace engine

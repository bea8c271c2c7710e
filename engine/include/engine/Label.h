#pragma once

#include <string>
#include <string_view>

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

enum class Align { Left, Center, Right };
enum class VAlign { Top, Center, Bottom };

// A text. Its content size is right at once after creation and every change.
// A box side of 0 is free: with a width alone the text wraps and the height is
// measured. Unknown fonts give the default one, which has Chinese, suits and ★;
// "Arial Bold" gives a font in its bold weight. Of a longer text the first 8 kB
// and 400 lines are shown, so that any text from outside may be given to it.
class Label : public Node {
public:
    static Label* create(std::string_view text, std::string_view font, float size, Size box = {},
                         Align align = Align::Center, VAlign valign = VAlign::Top);
    bool init(std::string_view text, std::string_view font, float size, Size box, Align align, VAlign valign);

    void setText(std::string_view text);
    const std::string& text() const;
    void setFont(std::string_view font, float size);
    void setBox(Size box, Align align = Align::Center, VAlign valign = VAlign::Top);

    void draw(Canvas& canvas) override;

protected:
    Label();
    ~Label() override;

private:
    template <class T, class... Args>
    friend T* make(Args&&... args);
    void layOut();
    struct Text;
    std::unique_ptr<Text> text_;
};

// A row of characters from a strip of equal cells; the first cell shows first.
class AtlasLabel : public Node {
public:
    static AtlasLabel* create(std::string_view text, std::string_view strip, float cellWidth,
                              float cellHeight, char first);
    bool init(std::string_view text, std::string_view strip, float cellWidth, float cellHeight, char first);

    void setText(std::string_view text);
    const std::string& text() const { return text_; }
    void draw(Canvas& canvas) override;

private:
    std::string text_;
    Ref<Texture> strip_;
    Size cell_;
    char first_ = '0';
};

}  // namespace engine

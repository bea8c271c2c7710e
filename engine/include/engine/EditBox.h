#pragma once

#include <string>
#include <string_view>

#include "engine/Layer.h"

namespace engine {

class EditBox;

class EditBoxDelegate {
public:
    virtual ~EditBoxDelegate() = default;
    virtual void editBoxEditingDidBegin(EditBox*) {}
    virtual void editBoxEditingDidEnd(EditBox*) {}
    virtual void editBoxTextChanged(EditBox*, const std::string&) {}  // only after typing
    virtual void editBoxReturn(EditBox*) {}
};

// A line to type in, on a nine-slice ground; Chinese input works. Editing ends
// on return, on a touch elsewhere and when the box leaves the scene; the
// delegate hears of the end and then of the return each time.
class EditBox : public Layer {
public:
    enum class Mode { Any, Number, Password };

    static EditBox* create(Size size, std::string_view ground);
    bool init(Size size, std::string_view ground);

    void setDelegate(EditBoxDelegate* delegate);
    void setText(std::string_view text);
    const std::string& text() const;
    void setPlaceholder(std::string_view text);
    void setFont(std::string_view font, float size);
    void setFontColor(Color color);
    void setMaxLength(int characters);  // 0: any
    void setMode(Mode mode);
    void setMultiline(bool multiline);  // wraps from the top down
    void setEnabled(bool enabled);
    void setTouchPriority(int priority);

    void beginEditing();
    void endEditing();
    bool isEditing() const;

    void onEnter() override;
    void onExit() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchEnded(const Touch& touch) override;
    void ccTouchCancelled(const Touch&) override {}

protected:
    EditBox();
    ~EditBox() override;

private:
    template <class T, class... Args>
    friend T* make(Args&&... args);
    struct State;
    std::unique_ptr<State> state_;
};

}  // namespace engine

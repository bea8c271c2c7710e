#pragma once

#include "engine/Layer.h"

namespace engine {

class ScrollView;

class ScrollViewDelegate {
public:
    virtual ~ScrollViewDelegate() = default;
    virtual void scrollViewDidScroll(ScrollView*) {}  // at once, for every change
    virtual void scrollViewDidZoom(ScrollView*) {}
};

// A window onto a larger container that a finger moves. The offset is where the
// container's lower left corner stands in the window. Offsets set from code are
// not clamped; a finger's are, after its swing has run out.
class ScrollView : public Layer {
public:
    enum class Direction { Horizontal, Vertical, Both };

    static ScrollView* create(Size view, Node* container = nullptr);
    bool init(Size view, Node* container);

    void setDelegate(ScrollViewDelegate* delegate);
    void setDirection(Direction direction);
    Size viewSize() const;
    void setViewSize(Size size);
    Node* container() const;
    void setContainer(Node* container);
    void setScrollSize(Size size);  // of the container
    Point contentOffset() const;
    void setContentOffset(Point offset, bool animated = false);
    void setContentOffset(Point offset, float seconds);
    // Between these the container fills the window. One that is too small for
    // it stands at the top left, where both are the same.
    Point minOffset() const;
    Point maxOffset() const;
    void setBouncing(bool bounce);
    void setScrollEnabled(bool enabled);
    void setTouchPriority(int priority, bool swallow = true);
    bool isDragging() const;  // the finger has moved far enough to be no tap
    bool isMoving() const;

    void onEnter() override;
    bool ccTouchBegan(const Touch& touch) override;
    void ccTouchMoved(const Touch& touch) override;
    void ccTouchEnded(const Touch& touch) override;
    void ccTouchCancelled(const Touch& touch) override;
    void visit(Canvas& canvas) override;

protected:
    ScrollView();
    ~ScrollView() override;
    // After every change of the offset, before the delegate hears of it.
    virtual void scrolled() {}
    // Another offset for the same view of a container that has grown or shrunk:
    // what the finger or a swing is doing goes on from there.
    void shiftTo(Point offset);
    virtual Point held(Point offset) const;  // the nearest one that a finger may leave it at
    bool isInside(Point world) const;
    bool cutsAway(Point world) const override;
    Direction direction() const;
    Point along(Point way) const;  // what the direction allows of it

private:
    template <class T, class... Args>
    friend T* make(Args&&... args);
    void moveTo(Point offset);
    void move(float seconds);
    bool glide(float seconds);
    bool isAtRest() const;
    void stop();
    struct State;
    std::unique_ptr<State> state_;
};

}  // namespace engine

#pragma once

#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

class Action;
class Canvas;

// A place in the scene with children, timers and actions. Everything on the
// screen is one.
class Node : public Object {
public:
    static constexpr int keep = std::numeric_limits<int>::min();  // "the child's own z or tag holds"

    static Node* create();
    virtual bool init() { return true; }

    // Where it stands: the anchor point, given as a share of the size, lies at
    // the position in the parent's space. Angles run clockwise, in degrees.
    virtual void setPosition(Point position);
    Point position() const;
    void setAnchor(Point anchor);
    Point anchor() const;
    // False for layers, menus and views, which stand on their lower left
    // corner whatever their anchor.
    void setAnchorUsed(bool used);
    void setContentSize(Size size);
    virtual Size contentSize() const;
    void setScale(float scale);
    void setScale(float x, float y);
    float scaleX() const;
    float scaleY() const;
    void setRotation(float degrees);
    float rotation() const;
    void setFlipped(bool x, bool y);  // its own picture, not the children
    // Turns it about its upright axis, which shows it narrower: a card that is
    // being turned over.
    void setTurn(float degrees);
    float turn() const;

    // How it looks. Colour and opacity (0 to 255) don't reach the children.
    virtual void setVisible(bool visible);
    bool isVisible() const;
    bool isShown() const;  // itself and all above it are visible
    // Also not cut away there by a view around it: whether it may take a touch.
    bool isShownAt(Point world) const;
    virtual void setOpacity(float opacity);
    float opacity() const;
    virtual void setColor(Color color);
    Color color() const;

    // Family. Children are drawn by z, then in the order of adding; below zero
    // they lie under the parent's own picture.
    void addChild(Node* child, int z = keep, int tag = keep);
    void removeFromParent();
    void removeChild(Node* child);
    void removeChildByTag(int tag);
    void removeAllChildren();
    Node* getChildByTag(int tag) const;
    template <class T>
    T* childAs(int tag) const {
        return dynamic_cast<T*>(getChildByTag(tag));
    }
    const std::vector<Ref<Node>>& children() const;
    Node* parent() const;
    void setZ(int z);
    int z() const;
    void setTag(int tag);
    int tag() const;
    void setNumber(std::int64_t number);  // the user's own
    std::int64_t number() const;

    // Spaces. Touches come in world space.
    Point toWorld(Point inNode) const;
    Point toNode(Point inWorld) const;
    Point toNodeFromAnchor(Point inWorld) const;
    Transform toParent() const;
    Rect box() const;  // in the parent's space, turned and scaled
    Rect worldBox() const;

    // Called as the node enters and leaves the running scene. Call the base
    // first. removed() comes once when the node is taken out for good: here a
    // screen stops its music and empties its queues. Timers, actions,
    // observers and touch registrations end by themselves.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExit();
    virtual void removed() {}
    bool isRunning() const;

    // Timers. A key has one timer; scheduling a repeating one again takes the
    // new interval and keeps its rhythm, a one-shot starts its delay anew.
    // They wait while the node is outside the running scene.
    using Tick = std::function<void(float seconds)>;
    void schedule(std::string_view key, float interval, Tick tick);                   // 0: every frame
    void scheduleOnce(std::string_view key, float delay, std::function<void()> run);  // 0: next frame
    void unschedule(std::string_view key);
    bool isScheduled(std::string_view key) const;

    // Actions run side by side and end exactly on their targets.
    Action* runAction(Action* action);
    void stopAction(Action* action);
    void stopActionByTag(int tag);
    void stopAllActions();
    bool isActing() const;
    // Its own timers and actions wait meanwhile.
    void setPaused(bool paused);
    bool isPaused() const;

    // Draws the node's own picture; its space is set up already.
    virtual void draw(Canvas& canvas);
    // Draws the node and all below it.
    virtual void visit(Canvas& canvas);

protected:
    Node();
    ~Node() override;
    virtual bool cutsAway(Point) const { return false; }  // in world space

private:
    friend class Director;
    void enter();
    void finishEntering();
    void leave();
    void insert(Ref<Node> child);
    template <class Visit>
    void eachChild(Visit visit);

    struct State;
    std::unique_ptr<State> state_;
};

// Cuts its children to its own rectangle.
class ClipNode : public Node {
public:
    static ClipNode* create(Size size);
    bool init(Size size);
    void visit(Canvas& canvas) override;

protected:
    bool cutsAway(Point world) const override;
};

}  // namespace engine

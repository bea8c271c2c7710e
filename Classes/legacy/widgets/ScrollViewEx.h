#pragma once

#include <concepts>

#include "engine/ScrollView.h"

class ScrollViewExDelegate : public engine::ScrollViewDelegate {
public:
    // The content has glided to this offset.
    virtual void onMoveEnd(engine::Point /*offset*/) {}
};

// Makes a scroll view or a list of the engine come to rest with one cell in its
// middle, and zoom between two fingers. It lets touches through to what lies below.
template <std::derived_from<engine::ScrollView> View>
class Snapping : public View {
public:
    void setDelegate(ScrollViewExDelegate* delegate) { View::setDelegate(delegate_ = delegate); }
    // Without the size of a cell nothing snaps.
    void setChildSize(engine::Size size) { cell_ = size; }
    engine::Size childSize() const { return cell_; }
    // So many blank cells pad a row, half at each end.
    void setNullChild(int count) { blanks_ = count; }

    // The delegate hears of the end of a way that takes time.
    void setContentOffset(engine::Point offset, bool animated = false);
    void setContentOffsetInDuration(engine::Point offset, float seconds);

    // Brings content that lies past an end back, or else the nearest cell to the middle.
    void relocateContainer(bool animated);
    void nearestCell2Center(bool animated);

    // Zooming from code keeps the middle of the view in its place. Both limits are 1 at first.
    void setZoomLimits(float least, float most);
    float getZoomScale() const { return this->container()->scaleX(); }
    void setZoomScale(float scale, bool animated = false);
    void setZoomScaleInDuration(float scale, float seconds);

    bool isNodeVisible(const engine::Node* node) const;
    // Stops the timers and actions of the content, and lets them go on.
    void pause() { setContentPaused(true); }
    void resume() { setContentPaused(false); }

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void pinched(engine::Point middle, float growth) override;

protected:
    engine::Point held(engine::Point offset) const override;
    virtual void onMoveEnd(engine::Point offset);
    float offsetOfFirstCell() const;  // in a row, with that cell in the middle
    engine::Size cell() const;        // as large as it is shown

private:
    void setContentPaused(bool paused);
    void zoomTo(float scale, engine::Point fixed);  // a place in the view

    engine::Weak<ScrollViewExDelegate> delegate_;
    engine::Size cell_;
    int blanks_ = 0;
    float leastZoom_ = 1, mostZoom_ = 1;
    bool isPinched_ = false;  // so the finger drags no more
};

// A scroll view that snaps to whole cells.
class ScrollViewEx : public Snapping<engine::ScrollView> {
public:
    static ScrollViewEx* create(engine::Size view = {200, 200}, engine::Node* container = nullptr);

    // Puts a node into the content, with its lower left corner on its place.
    void addContent(engine::Node* child, int z = keep, int tag = keep);
};

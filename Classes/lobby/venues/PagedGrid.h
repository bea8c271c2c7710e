#pragma once

#include <functional>
#include <vector>

#include "engine/Menu.h"
#include "engine/Sprite.h"

// Buttons on pages that turn like those of a phone: the page follows the finger,
// and below them is a row of dots to tap. After the last page comes the first.
class PagedGrid : public engine::Layer {
public:
    struct Look {
        std::vector<float> columns, rows;  // where the buttons of a page stand
        std::vector<engine::Rect> ground;  // where a swipe may begin
        engine::Point dots;                // the middle of their row
    };
    using MakeButton = std::function<engine::MenuItem*(std::size_t index)>;

    static PagedGrid* create(Look look);
    bool init(Look look);

    // Begins again with the first page of so many buttons. They are made as
    // their page appears.
    void show(std::size_t count, MakeButton makeButton);
    void turnTo(std::size_t page);

    std::size_t getTotalPage() const { return dots_.size(); }
    std::size_t page() const { return page_; }
    const std::vector<engine::Ref<engine::Node>>& buttons() const { return shown_->children(); }

    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;
    void ccTouchMoved(const engine::Touch& touch) override;
    void ccTouchEnded(const engine::Touch& touch) override;
    void ccTouchCancelled(const engine::Touch& touch) override;

private:
    std::size_t buttonsOnPage() const { return look_.columns.size() * look_.rows.size(); }
    engine::Menu* CreateGameBtnWithPage(std::size_t page);
    void createPagePoint();
    void setPagePointLight();
    bool tapDot(engine::Point place);
    std::size_t nextPage(int direction) const;
    void bringNeighbour(std::size_t page, int direction);
    void drag(float distance);
    void settle(bool turned);
    void land();

    Look look_;
    MakeButton makeButton_;
    std::size_t count_ = 0, page_ = 0;
    engine::Ref<engine::Menu> shown_;
    std::vector<engine::Ref<engine::Sprite>> dots_;  // one for each page; hidden if there is only one

    // The page that comes in beside the shown one while a turn is under way.
    engine::Ref<engine::Menu> neighbour_;
    std::size_t neighbourPage_ = 0;
    int direction_ = 0;  // 1: from the right
    bool isDragged_ = false;
};

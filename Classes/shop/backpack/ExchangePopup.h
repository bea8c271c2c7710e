#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Layout.h"
#include "popView.h"

// What the two exchanges of the backpack are made of: one page at a time, most of
// them a form on the same cream sheet.
class ExchangePopup : public popView {
protected:
    // Puts an empty page, or an empty sheet under its title, in place of the page before.
    void turnPage();
    void turnToSheet();

    // These add to the present page.
    void add(engine::Node* part) { page_->addChild(part); }
    engine::Label* addText(const VornText& record, const std::string& text,
                           engine::Align align = engine::Align::Center);
    engine::Label* addText(const VornText& record, engine::Align align = engine::Align::Center);
    void addWhiteCover();

    // The row that tells what is paid, how many of them, and what is left. `paying`
    // hears of the first amount and of every other one.
    void addPayment(std::string_view currencyKey, int step, int owned,
                    std::function<void(int amount)> paying);

    // The buttons at the foot of a sheet: a gold OK, and beside it a blue way back.
    void addOKAndBack(std::function<void()> ok, std::string_view backKey, std::function<void()> back);

    // Sends the exchange and closes, and says so when the same one is still under way.
    // Without a connection it says that and stays.
    void finish(const std::function<bool()>& send);

private:
    void addBar(std::string_view picture, std::string_view captionKey, float x, std::function<void()> action);

    engine::Ref<engine::Node> page_;
    float pressedBar_ = 0;
};

#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "CImgNum.h"
#include "FittedLabel.h"
#include "LoginAwardPopup.h"

// One day of the week of awards, around its position.
class LoginAwardItem : public engine::Node {
public:
    static LoginAwardItem* create();
    bool init() override;

    void setLoginBonus(int day, std::int64_t amount);
    // Marks it as today's.
    void setBeGoldState();
    bool getIsGoldState() const { return isGold_; }

private:
    engine::Ref<engine::Sprite> ground_;
    engine::Ref<CImgNum> dayNumber_;
    engine::Ref<FittedLabel> amount_;
    int day_ = 0;
    bool isGold_ = false;
};

// The older pop-up of the login award: a week of days, today's in gold. No screen
// of this edition opens it.
class LoginAwardLayer : public LoginAwardPopup {
public:
    static LoginAwardLayer* create();
    bool init() override;

    // The awards from the first day on; there is room for seven.
    void SetReward(const std::vector<std::int64_t>& rewards);
    // Does nothing for a day that has no award.
    void setLoginBonus(int day, std::int64_t amount);

private:
    std::map<int, engine::Ref<LoginAwardItem>> days_;
};

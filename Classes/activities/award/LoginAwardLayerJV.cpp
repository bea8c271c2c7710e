#include "LoginAwardLayerJV.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr Rect room{{-320, -320}, {640, 640}};
constexpr float dim = 140;  // it often stands over the sign-in calendar
constexpr Point numberPlace{60, 0}, buttonPlace{0, -112};
constexpr float widestNumber = 230;

}  // namespace

LoginAwardLayerJV* LoginAwardLayerJV::create() { return make<LoginAwardLayerJV>(); }

bool LoginAwardLayerJV::init() {
    if (!LoginAwardPopup::init(room, dim, "img_CoinGift_Background_JV.png", buttonPlace)) return false;
    number_ = CImgNum::create();
    number_->setPosition(numberPlace);
    stage().addChild(number_);
    return true;
}

void LoginAwardLayerJV::setLoginBonus(int, std::int64_t amount) {
    amount_ = amount;
    number_->SetNum(amount, ENumImgCorlor::White, "bean");
    number_->setScale(std::min(1.0f, widestNumber / number_->GetAllImgWidth()));
}

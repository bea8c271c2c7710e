#include "OrderingLayer.h"

#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "NotificationNames.h"
#include "Orders.h"
#include "ProductService.h"
#include "TipLayer.h"
#include "engine/Notifications.h"

using namespace engine;

namespace {

constexpr float tapPause = 4;  // seconds
constexpr std::string_view tapsIgnored = "onTimeOutForClieck";

}  // namespace

bool OrderingLayer::init(Rules rules, int touchPriority, float dim) {
    if (!ModalLayer::init(touchPriority, dim)) return false;
    rules_ = rules;
    if (!rules.tellsOfTimeOut) return true;
    observe(this, NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUEST, [this](const Payload&) {
        scheduleOnce("onTimeOut", orders::patience, [this] { fail("order request time out"); });
    });
    observe(this, NOTIFICATION_NEWMALL_ORDERTIMEOUT_REQUESTCANCEL,
            [this](const Payload&) { unschedule("onTimeOut"); });
    return true;
}

MenuItem* OrderingLayer::makeOrderButton(const VornButton& record, MenuItem::Callback order) {
    MenuItem* button = makeButton(record, std::move(order));
    button->rest();
    return button;
}

bool OrderingLayer::acceptTap() {
    if (isScheduled(tapsIgnored)) return false;
    scheduleOnce(tapsIgnored, tapPause, [] {});
    return true;
}

void OrderingLayer::GetOrderidFromSer(const ProductInfoNew& purchase) {
    const std::string carrier = rules_.assumesCarrier ? productService::carrierOrDefault()
                                                      : DeviceBridge::sharedDevice().getProvider();
    orders::place(purchase, carrier, [popup = Weak(this)](bool mayTryAgain) {
        if (!popup) return;
        takeNoSlowSecondClick();
        mayTryAgain ? popup->orderFailed() : popup->closeLayer();
    });
}

void OrderingLayer::fail(std::string_view reason) {
    TipLayer::showNotice(localized(reason));
    orderFailed();
}

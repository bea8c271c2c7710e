/*
 * Books what the server answers about props, gifts, the backpack, the safe box, vouchers, coupons
 * and payments, and shows the player tips about the outcome. addShopAnswers ties the handlers to
 * their commands. Many messages may be about somebody else, so a handler changes the player's own
 * balances only after isMe, while some notifications go out for everyone. Balances change in two
 * ways that must not be mixed: some messages carry an amount to add or subtract, others the new
 * total, which is assigned. What is booked comes before what is posted.
 */
#include <algorithm>

#include "Answers.h"
#include "CLanguageManager.h"
#include "Hooks.h"
#include "NetworkMsgSender.h"
#include "ServerAnswers.h"
#include "engine/Services.h"

using namespace answers;
using namespace GameServer;

namespace {

constexpr int propTipSeconds = 5;

void tip(std::string_view key, int seconds = 0) { hooks().showTip({localized(key), seconds}); }

// ---- Props and gifts ------------------------------------------------------

void takeProperties(const QueryUserPropertyRsp& answer) {
    // A list may come in several parts, and only the one marked as the end is announced: of three
    // parts, the first two return early and the third posts. The sequence number keeps parts that
    // belong to another request out of the list; such an answer, or a failed one, adds nothing and
    // goes straight to the notification.
    const auto sequence = static_cast<std::uint32_t>(store().m_nPropertyRequestSeq);
    if (answer.returncode() == 0 && answer.sessionid() == sequence) {
        for (const auto& prop : answer.properties()) store().add_property_for_uid(answer.userid(), prop);
        if (!answer.end()) return;
    }
    post(isMe(answer.userid()) ? NOTIFICATION_MYPROPERTY_RESPONSE : NOTIFICATION_USERPROPERTY_RESPONSE);
}

// A buyer hears of success and failure alike. When somebody else has bought, only success is told,
// as the sending of a gift.
void takeBoughtProperty(const BuyPropertyRsp& answer) {
    const bool isBought = answer.returncode() == 0;
    if (isMe(answer.useridfrom())) {
        if (isBought) spend(answer.subscore());
        tip(isBought ? "Buy property success!" : "Buy property failed!", propTipSeconds);
    } else if (isBought) {
        // Empty when no name is known for this user; the tip then shows the number of his account.
        const std::string name =
            NetworkMsgReceiver::sharedNetworkMsgReceiver().friendName(answer.useridfrom());
        const std::string text =
            localized("%s send you a %s", name.empty() ? std::to_string(answer.useridfrom()) : name,
                      answer.has_properyinfo() ? answer.properyinfo().name() : localized("property"));
        hooks().showTip({text, propTipSeconds});
    }
}

void takeSoldProperty(const SellPropertyRsp& answer) {
    if (answer.returncode() != 0 || !isMe(answer.userid()))
        return tip("Sell property failed!", propTipSeconds);
    // Before the notification, so that a screen which reloads finds the new balance.
    earn(answer.addscore());
    post(NOTIFICATION_MYPROPERTY_RELOAD);
    tip("Sell property success!", propTipSeconds);
}

// The price is taken off only for the player's own successful purchase. The notification goes out
// in every case, so screens also see the gifts of others and the failures, and must read the
// result themselves.
void takeGift(const BuyGiftResponse& answer) {
    if (answer.result() == enumResultSuccess && isMe(answer.useridfrom())) spend(answer.giftinfo().price());
    post(NOTIFICATION_BUYGIFT_RESPONSE, NetworkMsgData(answer));
}

// ---- Backpack and safe box ------------------------------------------------

void takeBackpack(const QueryUserBaggageInfoResponse& answer) {
    // Who has nothing at all gets no list.
    const bool isMine = !answer.has_baggageinfo() || isMe(answer.baggageinfo().userid());
    if (answer.result() != 0 || !isMine) return;
    // Without a list, baggageinfo() gives protobuf's empty default message, so this still runs,
    // with nothing in it.
    me().takeBackpack(answer.baggageinfo());
    post(NOTIFICATION_INFO_BAGGAGE);
}

void takeSafeBox(const CofferOperationResponse& answer, const Question* question) {
    // A failure is dropped when its question is outdated, since nobody waits for it any more.
    // Success is never dropped, because the chips have moved and both balances must follow.
    if (answer.result() != enumCofferOperationResultSuccess && isOutdated(question)) return;
    switch (answer.result()) {
        case enumCofferOperationResultSuccess:
            // Both balances come from the server and are assigned, not worked out from the amount
            // that was moved. The store also keeps the operation and its amount, for the observers
            // of the notification.
            store().m_Coffer = {answer.operationtype(), answer.operationscore(), answer.currentcofferscore(),
                                answer.currentuserscore()};
            me().m_llScore = answer.currentuserscore();
            me().m_llCofferChips = answer.currentcofferscore();
            return post(NOTIFICATION_INFO_COFFER);
        case enumCofferOperationResultUnknown:
            return post(NOTIFICATION_INFO_COFFER_FAILUNKNOW);
        case enumCofferOperationResultNotEnoughScore:
            return post(NOTIFICATION_INFO_COFFER_NOENOUGHSCORE);
        case enumCofferOperationResultWrongPassword:
            return post(NOTIFICATION_INFO_COFFER_WRONGPASSWORD);
        case enumCofferOperationResultIllegal:
            return post(NOTIFICATION_INFO_COFFER_ILLEGAL);
        // Results without a case of their own change nothing and are not told.
        default:
            return;
    }
}

// ---- Vouchers and coupons -------------------------------------------------

void takePhoneCredit(const ExchangeHuaFeiResponse& answer) {
    const bool isDone = answer.result() == 0;
    if (isDone && isMe(answer.userid())) decrease(me().m_nHuaFeiQuan, answer.consumehuafeiquan());
    // Posted for every answer, and after the vouchers were taken off; the tips below are for the
    // player's own exchange only.
    post(NOTIFICATION_HUAFEIQUANBACKPACKUPTATE_EXCHANGE, NetworkMsgData(answer));
    if (!isMe(answer.userid())) return;
    // This reason has a tip of its own, and returning here keeps the general one from following
    // it.
    if (!isDone && answer.failreason() == 1)
        return hooks().showTip({localized("not enough huafei"), 3, false});
    tip(isDone ? "Exchange succeeded" : "Exchange Failed");
}

// The coupons are an addition to what he has, unlike in takeCoupons, where the message carries the
// new total.
void takeFailedPhoneCredit(const ExchangeHuaFeiQuan2CouponNotify& message) {
    if (!isMe(message.userid())) return;
    increase(me().m_nCoupon, message.addcoupon());
    store().SetHuaFeiChangeNoticInfo(message);
    // The flag is flushed at once and doesn't wait for a later save, so the failed exchange can
    // still be told after a restart.
    engine::Settings::shared().setBool(EXCHANGE_FAILED, true);
    engine::Settings::shared().flush();
}

void takeChipsForCoupons(const ExchangeCoupon2ChipResponse& answer) {
    if (answer.result() == 0 && isMe(answer.userid())) {
        // Both sides of the exchange are booked under one condition, so coupons never go without
        // the chips being added.
        decrease(me().m_nCoupon, answer.subcoupon());
        earn(answer.addchip());
    }
    post(NOTIFICATION_COUPONTOCHIPINBACKPACK_EXCHANGE, NetworkMsgData(answer));
    if (isMe(answer.userid())) tip(answer.result() == 0 ? "Exchange succeeded" : "Exchange Failed");
}

void takeCoupons(const AddUserCouponResponse& message) {
    if (message.result() != 0 || !isMe(message.userid())) return;
    me().m_nCoupon = message.newcouponnum();
    post(NOTIFICATION_GAMESERVER_ADDUSERCOUPON_RESPONSE);
}

// ---- Payments -------------------------------------------------------------

void takePayment(const PaySuccessNotify& message) {
    // Before the check for the player himself, because others at his table pay too and their
    // figures must follow.
    store().UpdateMyTableUserInfo(message);
    if (!isMe(message.userid())) return;
    // Without a type it is no purchase, whatever the schema's default says.
    const bool isPurchase = message.has_type() && message.type() == enumPropertyChangeTypePurchase;
    if (!isPurchase) return;
    // From here on the numbers are new totals and are assigned, so a message that comes twice does
    // no harm to them.
    me().m_nCoupon = message.newcouponnum();
    me().m_nSpeakerCount = message.newspeakercount();
    me().m_nSignCardCount = message.newsigncardcount();
    me().m_nNoteCardDeviceLeftDays = message.newnotecarddevicelefteffectivedays();
    me().takeFirstBuyStatus(message.newfirstbuystatus());
    post(NOTIFICATION_PAYSUCCEEDED);
    // Reads the flags that takeFirstBuyStatus has just been given, so it must come after it. It
    // holds when every flag is set, and is then posted again with each further purchase.
    if (std::ranges::all_of(me().m_bFirstBuy, std::identity())) {
        post(NOTIFICATION_FRISTBUY_SUCCEEDED_UPDATAMAINMENU);
    }
    tip("Successful purchase");
}

}  // namespace

// Messages registered with answerTo reply to something that was asked; the bare commands need no
// question.
void addShopAnswers(NetworkMsgReceiver& receiver) {
    using namespace command;
    receiver.handle<QueryUserPropertyRsp>(answerTo(PROPERTIES), takeProperties);
    receiver.handle<BuyPropertyRsp>(answerTo(BUY_PROPERTY), takeBoughtProperty);
    receiver.handle<SellPropertyRsp>(answerTo(SELL_PROPERTY), takeSoldProperty);
    receiver.handle<BuyGiftResponse>(answerTo(BUY_GIFT), takeGift);
    receiver.handle<QueryGiftInfoByIDResponse>(answerTo(QUERY_GIFT),
                                               announce(NOTIFICATION_QUERYGIFT_RESPONSE));
    receiver.handle<QueryUserBaggageInfoResponse>(answerTo(BAGGAGE), takeBackpack);
    receiver.handle<CofferOperationResponse>(answerTo(SAFE_BOX), takeSafeBox);
    // A refusal keeps the days that are known, and says nothing.
    receiver.handle<UseNoteCardDeviceResponse>(answerTo(USE_CARD_COUNTER), [](const auto& answer) {
        if (answer.result() == 0) me().m_nNoteCardDeviceLeftDays = answer.lefteffectivedays();
    });

    receiver.handle<ExchangeToolResponse>(answerTo(EXCHANGE_TOOL), [](const auto& answer) {
        tip(answer.result() == enumResultSuccess ? "Exchange succeeded" : "Exchange Failed");
    });
    receiver.handle<ExchangeHuaFeiResponse>(answerTo(EXCHANGE_PHONE_CREDIT), takePhoneCredit);
    receiver.handle<ExchangeHuaFeiQuan2CouponNotify>(PHONE_CREDIT_FAILED, takeFailedPhoneCredit);
    receiver.handle<ExchangeCoupon2ChipResponse>(answerTo(EXCHANGE_COUPONS), takeChipsForCoupons);
    receiver.handle<AddUserCouponResponse>(COUPONS_ADDED, takeCoupons);
    receiver.handle<PaySuccessNotify>(PAYMENT, takePayment);
    // This message is handled without a body: the news is only that something has changed.
    receiver.handle(PURCHASE_INFO_CHANGED, [] { post(NOTIFICATION_PRODUCT_PURCHASEINFOCHANGE); });

    receiver.handle<QueryExchangeProductListRsp>(
        answerTo(EXCHANGE_PRODUCTS), announceAccepted(NOTIFICATION_DIDODA_PURCHASE_PRODUCTS_UPDATED));
    receiver.handle<ExchangeProductRsp>(answerTo(EXCHANGE_PRODUCT),
                                        announceAccepted(NOTIFICATION_DIDODA_PURCHASE_RESPONSE));
    receiver.handle<QueryCouponChangeHisRsp>(answerTo(COUPON_HISTORY),
                                             announceAccepted(NOTIFICATION_DIDODA_TRANSACTION_UPDATED));
    receiver.handle<QueryTryLuckListRsp>(answerTo(TRY_LUCK_LIST),
                                         announceAccepted(NOTIFICATION_TAKECHANCE_AWARDLIST_RESPONSE));
    receiver.handle<StartTryLuckRsp>(answerTo(TRY_LUCK), [](const auto& answer, const Question* question) {
        // After the lottery has closed, his record tells what the turn has cost and brought.
        auto& screens = engine::NotificationCenter::shared();
        // Goes to the notification center directly, because its result is needed here: false means
        // that no screen has taken the answer. Only then are the player's figures asked for anew.
        // Without a question nothing is posted and nothing is asked.
        if (question && !screens.post(NOTIFICATION_TAKECHANCE_START_RESPONSE, NetworkMsgData(answer)))
            sender().QueryUseInfo(myId());
    });
}

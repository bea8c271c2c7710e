// The backpack, its exchanges and the safe.

#include "Backpack.h"

#include <regex>

#include "GamePeer.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

// Trades vouchers and coupons, moves chips between the player's purse and his safe, and reports
// his baggage and card counter. Each handler works on the server's current player, checks the
// request before touching a balance, and then sends one answer. In the answers a result of 0 means
// success, except that the safe reports its own enum. One voucher exchange has a second stage: for
// the unreachable number a delayed call turns the spent vouchers into coupons.
constexpr int couponsPerStep = 100, chipsPerStep = 2500, couponsPerVoucher = 100;
constexpr int tooFewVouchers = 1, badRequest = 2;  // reasons of a refusal
constexpr double carrierSeconds = 2;

void returnVouchers(GamePeer& server, Account& player, int vouchers) {
    ExchangeHuaFeiQuan2CouponNotify news;
    news.set_userid(player.id);
    news.set_subhuafeiquan(vouchers);
    // Two vouchers come back as 200 coupons, not as vouchers.
    news.set_addcoupon(vouchers * couponsPerVoucher);
    player.coupons += news.addcoupon();
    server.tell(PHONE_CREDIT_FAILED, news);
}

void exchangeVouchers(GamePeer& server, const ExchangeHuaFeiRequest& request) {
    Account& player = server.player();
    const int vouchers = request.huafeiquan();
    // The whole number must match: a 1 and ten more digits. Zero or negative vouchers are refused
    // here, since a negative count would pass the balance check and add vouchers.
    const bool isSound = request.userid() == player.id && vouchers > 0 &&
                         std::regex_match(request.phonenumber(), std::regex("1[0-9]{10}"));
    ExchangeHuaFeiResponse answer;
    answer.set_userid(player.id);
    answer.set_result(!isSound || vouchers > player.vouchers);
    answer.set_consumehuafeiquan(answer.result() == 0 ? vouchers : 0);
    if (answer.result() != 0) {
        answer.set_failreason(isSound ? tooFewVouchers : badRequest);
    } else if (request.phonenumber() == PhoneCredit::unreachable) {
        // The vouchers are still deducted below, so the answer reports success first and the
        // failure comes later. The lambda keeps a reference to this account, so the coupons reach
        // it even if somebody else has become the player.
        server.later(carrierSeconds,
                     [&server, &player, vouchers] { returnVouchers(server, player, vouchers); });
    } else {
        // A number not yet in the map starts from 0, and each voucher adds one yuan.
        player.book<PhoneCredit>().yuanByNumber[request.phonenumber()] += vouchers;
    }
    // A refusal has set the consumed count to 0, so this line then changes nothing.
    player.vouchers -= answer.consumehuafeiquan();
    server.tell(EXCHANGE_PHONE_CREDIT, answer);
}

void exchangeCoupons(GamePeer& server, const ExchangeCoupon2ChipRequest& request) {
    Account& player = server.player();
    const int coupons = request.coupon();
    ExchangeCoupon2ChipResponse answer;
    answer.set_userid(player.id);
    answer.set_result(request.userid() != player.id || coupons <= 0 || coupons % couponsPerStep != 0 ||
                      coupons > player.coupons);
    if (answer.result() == 0) {
        answer.set_subcoupon(coupons);
        // 300 coupons make 3 steps and 7500 chips. Dividing first loses nothing, as the count is a
        // multiple of the step, and the 64-bit type keeps a large product from overflowing.
        answer.set_addchip(std::int64_t{coupons} / couponsPerStep * chipsPerStep);
        player.coupons -= coupons;
        player.chips += answer.addchip();
    }
    server.tell(EXCHANGE_COUPONS, answer);
}

// The password is the account's.
EnumCofferOperationResult moveChips(Account& player, const CofferOperationRequest& request) {
    constexpr int deposit = 1, withdrawal = 2;
    const int operation = request.operationtype();
    const std::int64_t amount = request.operationscore();
    // The operation is checked before the balances are chosen, because the choice below takes
    // whatever isn't a deposit for a withdrawal. A negative amount would move chips the opposite
    // way.
    if (request.userid() != player.id || amount <= 0 || (operation != deposit && operation != withdrawal)) {
        return enumCofferOperationResultIllegal;
    }
    if (request.password() != player.password) return enumCofferOperationResultWrongPassword;
    // Both are references into the account, so the two changes below act on it directly.
    // Depositing 2000 of 5000 chips leaves 3000 and adds 2000 to the safe; the sum stays the same.
    std::int64_t& from = operation == deposit ? player.chips : player.safeChips;
    std::int64_t& to = operation == deposit ? player.safeChips : player.chips;
    if (amount > from) return enumCofferOperationResultNotEnoughScore;
    from -= amount;
    to += amount;
    return enumCofferOperationResultSuccess;
}

void useSafe(GamePeer& server, const CofferOperationRequest& request) {
    Account& player = server.player();
    CofferOperationResponse answer;
    answer.set_result(moveChips(player, request));
    answer.set_operationtype(request.operationtype());
    answer.set_operationscore(request.operationscore());
    // The balances are read after the move, so a refusal reports them unchanged.
    answer.set_currentcofferscore(player.safeChips);
    answer.set_currentuserscore(player.chips);
    server.tell(answerTo(SAFE_BOX), answer);
}

}  // namespace

void serveBackpack(GamePeer& server) {
    server.on(BAGGAGE, [&server] {
        QueryUserBaggageInfoResponse answer;
        answer.set_result(0);
        *answer.mutable_baggageinfo() = server.player().baggageInfo();
        server.tell(answerTo(BAGGAGE), answer);
    });
    server.on(USE_CARD_COUNTER, [&server] {
        UseNoteCardDeviceResponse answer;
        // A counter with days left gives 0. Using it doesn't consume a day.
        answer.set_result(server.player().counterDays <= 0);
        answer.set_lefteffectivedays(server.player().counterDays);
        server.tell(USE_CARD_COUNTER, answer);
    });
    server.on(EXCHANGE_PHONE_CREDIT, exchangeVouchers);
    server.on(EXCHANGE_COUPONS, exchangeCoupons);
    server.on(SAFE_BOX, useSafe);
}

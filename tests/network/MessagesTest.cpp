// What the client makes of the servers' messages.

#include <ctime>
#include <iostream>
#include <random>
#include <stdexcept>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Commands.h"
#include "Envelope.h"
#include "GameType.h"
#include "Heard.h"
#include "Hooks.h"
#include "LogicData.h"
#include "NetworkMsgReceiver.h"
#include "NotificationNames.h"
#include "OnADevice.h"
#include "Questions.h"
#include "ServerAnswers.h"

using namespace GameServer;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

// The fixture makes myself the player; somebody stands for another user, whose messages must
// mostly leave the player's purse alone. The numbers turn up again in names such as "Ann(7)" and
// "Ann(8)".
constexpr std::uint64_t myself = 7, somebody = 8;

// Hands the receiver envelopes as if they came from a server; the tests then look at the store,
// the notifications and the tips. The player starts each test with 1000 chips, on which most sums
// below are based.
class Messages : public OnADevice {
protected:
    Messages() {
        // Replaces the whole record, so what isn't named here returns to its default. Later checks
        // for 0 coupons or vouchers rest on that.
        store.m_MyUserInfo = {.m_uUserID = myself};
        store.m_MyUserInfo.m_llScore = 1000;
        hooks().showTip = [this](const Tip& tip) { tips.push_back(tip.text); };
    }
    // The hook holds a pointer to this fixture; left in place, the next tip would be added to a
    // list that is gone.
    ~Messages() override { hooks() = {}; }

    // Goes straight to OnMessage, past the queue, and leaves no question behind; the effect can be
    // checked as soon as it returns.
    void hear(int command, const google::protobuf::MessageLite& message) {
        receiver.OnMessage(envelope(command, message));
    }
    // Asks first.
    void hear(int command, const google::protobuf::MessageLite& message,
              const google::protobuf::MessageLite& request) {
        // The question has to be noted under the same command before its answer is read, since
        // some answers count only for what was asked. This way also leads through the queue, which
        // is filled and emptied at once.
        questions().add({command, request.SerializeAsString()});
        receiver.PushRecvPacketQueue(envelope(command, message));
        receiver.PopRecvPacketQueue();
    }

    // The day matters to the tests: a sign-in for a missed day costs a card, one for today
    // doesn't.
    static SignInRequest signInFor(SignInKind day) {
        SignInRequest request;
        request.set_userid(myself);
        request.set_signintype(day);
        return request;
    }

    CDataManager& store = CDataManager::sharedDataManager();
    NetworkMsgReceiver& receiver = NetworkMsgReceiver::sharedNetworkMsgReceiver();
    std::vector<std::string> tips;
};

}  // namespace

TEST_F(Messages, ASecondRowForACommandIsRefused) {
    // Borrows a command that certainly has a row, the first in bodies(). Registering it again must
    // throw, so that two handlers can't quietly compete for one command.
    EXPECT_THROW(receiver.handle(receiver.bodies().begin()->first, [] {}), std::logic_error);
}

TEST_F(Messages, ToldWhyThereIsNoTable) {
    Heard heard{NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_GAMING,
                NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW,
                NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOHIGH,
                NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER,
                NOTIFICATION_GAMESERVER_CHANGETABLE_FAIL,
                NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE};
    GameServerQuickStartResponse answer;
    answer.set_result(enumResultFailure);
    hear(20030, answer);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER))
        << "without a reason";
    // In the order sent, 2 means already gaming, 3 has no notification of its own and ends as
    // OTHER, 4 is too low a score and 5 too high. The list further down depends on this order.
    for (const int reason : {2, 3, 4, 5}) {
        answer.set_failreason(reason);
        hear(20030, answer);
    }
    // The answers before may have left tips; after this the single tip counted can only come from
    // the failed change of table.
    tips.clear();
    answer.set_failreason(4);
    // The same reason 4 under the command for changing tables is told as CHANGETABLE_FAIL, not as
    // a score too low.
    hear(20101, answer);
    EXPECT_EQ(tips.size(), 1);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_GAMING,
                                          NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_OTHER,
                                          NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOLOW,
                                          NOTIFICATION_GAMESERVER_QUICKSTART_FAIL_SCORETOOHIGH,
                                          NOTIFICATION_GAMESERVER_CHANGETABLE_FAIL));
}

TEST_F(Messages, OfATournamentTableOpenItsPagesOnce) {
    Heard heard{NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE, NOTIFICATION_TOURNAMENT_FIRSTCHANGERANK,
                NOTIFICATION_TOURNAMENT_SHOWDESCRIBEOFROOM};
    GameServerQuickStartResponse answer;
    answer.set_result(enumResultSuccess);
    answer.mutable_tableinfo()->set_gametype(enumGameTypeTournamentDouDiZhu);
    answer.mutable_tableinfo()->set_tableid(3);
    answer.mutable_tableinfo()->set_seatcount(3);
    // Both commands carry the same body, yet 20219 reports the table alone. The two tournament
    // pages open for 20030, so a player who gets both answers sees them once.
    hear(20219, answer);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE));
    hear(20030, answer);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_QUICKSTART_RESPONSE,
                                          NOTIFICATION_TOURNAMENT_FIRSTCHANGERANK,
                                          NOTIFICATION_TOURNAMENT_SHOWDESCRIBEOFROOM));
}

TEST_F(Messages, OfALoginLeaveNoPasswordBehind) {
    LoginResponse answer;
    answer.set_result(0);
    answer.mutable_basicuserinfo()->set_userid(somebody);
    answer.mutable_baggageinfo()->set_userid(somebody);
    // The answer really contains the password, so its absence from the kept copy means that it was
    // taken out on the way.
    answer.mutable_baggageinfo()->set_cofferpassword("secret");
    hear(20002, answer);
    EXPECT_EQ(store.m_MyUserInfo.m_uUserID, somebody);
    // Searching the serialised bytes covers the whole message, whichever field the word might be
    // left in.
    EXPECT_THAT(store.answers->m_LoginResponse.SerializeAsString(), Not(HasSubstr("secret")));
}

// While a player without chips is offered some, he must not be shown out.
TEST_F(Messages, AboutLeavingWaitForTheShop) {
    Heard heard{NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE,
                NOTIFICATION_GAMESERVER_TELLME_PLAYER_CHIPSDEFICIENCY};
    GameServerLeaveTableResponse answer;
    answer.set_result(enumResultSuccess);
    answer.set_reason(1);
    store.m_MyUserInfo.m_nTableID = 5;
    // With the flag set the answer is dropped entirely: the table stays 5 and nothing is posted.
    // The same answer without the flag sets the table to -1 and, for reason 1, also reports the
    // lack of chips.
    store.m_bIgnoreLeaveAnswers = true;
    hear(20026, answer);
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, 5);
    store.m_bIgnoreLeaveAnswers = false;
    hear(20026, answer);
    EXPECT_EQ(store.m_MyUserInfo.m_nTableID, -1);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_LEAVETABLE_RESPONSE,
                                          NOTIFICATION_GAMESERVER_TELLME_PLAYER_CHIPSDEFICIENCY));
}

TEST_F(Messages, OfAHandWaitForTheTableAndSettleAtOnce) {
    Heard heard{NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART, NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTOP};
    store.m_nGameType = GAME_DOUDIZHU;
    // The result of a hand is listed by seat, so the player must have seat 2 for the score below
    // to be his.
    store.m_MyUserInfo.m_nSeatID = 2;
    DouDiZhu::DouDiZhuServerGameStart start;
    start.set_dizhuseatid(0);
    start.set_currentuser(0);
    DouDiZhu::DouDiZhuServerGameStop stop;
    stop.set_bombcount(0);
    stop.set_misslecount(0);
    stop.set_springcount(0);
    auto& score = *stop.add_gamestopscore();
    score.set_seatid(2);
    score.set_scorewin(-50);
    score.set_scoreleft(950);

    hear(command::GAME_LOGIC, logicData(111, start));
    hear(command::GAME_LOGIC, logicData(113, start));  // means nothing
    hear(command::GAME_LOGIC, logicData(112, stop));
    // The stop is settled on arrival, although the table hasn't shown it yet: 1000 - 50 leaves the
    // 950 that scoreleft names. The notifications and m_bGameStarted wait for the table to fetch
    // its messages.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 950);
    EXPECT_THAT(heard.take(), IsEmpty());
    EXPECT_FALSE(store.m_bGameStarted);

    // One call hands out one message, here the start; the stop stays in the pool behind it. The
    // meaningless 113 takes up no turn.
    receiver.HandleDUVGameMsg();
    EXPECT_TRUE(store.m_bGameStarted);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_GAMESERVER_DOUDIZHU_GAMESTART));
    // Throws away the waiting stop, so the next call has nothing to announce. The chips aren't
    // affected, as they were settled before.
    receiver.ClearDUVMsgPool();
    receiver.HandleDUVGameMsg();
    EXPECT_THAT(heard.take(), IsEmpty());
}

TEST_F(Messages, OfTheTableChatBecomeLines) {
    struct Case {
        EnumChatType kind;
        std::string text, line;
    };
    const std::string phrase = localized("voicechat2");
    // A phrase is sent as a number: "2" becomes the text of voicechat2. A number without a phrase,
    // a word, or a row of nines too long for any integer yields no line, and neither does an
    // emotion.
    const Case cases[] = {{enumChatTypeText, "hi", "hi"},
                          {enumChatTypePhrase, "2", phrase},
                          {enumChatTypeEmotion, "2", ""},
                          {enumChatTypePhrase, "99", ""},
                          {enumChatTypeLatePhrase, "-1", ""},
                          {enumChatTypePhrase, "two", ""},
                          {enumChatTypePhrase, "99999999999999999999999", ""}};
    Heard heard{NOTIFICATION_TEXT_CHAT_UPDATED};
    for (const Case& each : cases) {
        GameServerTableChat line;
        line.set_tableid(1);
        line.set_senderuserid(somebody);
        line.set_senderseatid(0);
        line.set_chattype(each.kind);
        line.set_msg(each.text);
        line.set_sendernick("Ann");
        // Emptied for each case, so that the size below is 0 or 1 and the line, if there is one,
        // stands at the front.
        store.m_vecChatMsg.clear();
        hear(command::TABLE_CHAT, line);
        ASSERT_EQ(store.m_vecChatMsg.size(), each.line.empty() ? 0u : 1u) << each.text;
        if (each.line.empty()) continue;
        EXPECT_EQ(store.m_vecChatMsg[0].m_strText, each.line);
        EXPECT_EQ(store.m_vecChatMsg[0].m_strName, "Ann(8)");
    }
    // Posted once for every case, the five without a line included: 7 in all.
    EXPECT_EQ(heard.take().size(), std::size(cases));
}

// Each answer comes refused, about somebody else, and accepted: only the last
// one moves the player's chips.
TEST_F(Messages, MoveChipsOnlyWhenTheyAreAcceptedAndAboutThePlayer) {
    // The first argument of send is the result, where 0 means accepted. The purse is checked after
    // the two answers that don't count and again after the third, so a wrong booking can't be
    // hidden by a later one.
    const auto expectOnlyLast = [this](std::int64_t chips, auto send) {
        store.m_MyUserInfo.m_llScore = 1000;
        send(1, myself);
        send(0, somebody);
        EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1000);
        send(0, myself);
        EXPECT_EQ(store.m_MyUserInfo.m_llScore, chips);
    };
    // The sender pays scorefrom and the receiver gets the smaller scoreto. The player is the
    // sender here, so 1000 - 100 gives 900 and not 905.
    expectOnlyLast(900, [this](int result, std::uint64_t from) {
        GameServerPresentScoreResponse answer;
        answer.set_result(EnumResult(result));
        answer.set_useridfrom(from);
        answer.set_useridto(99);
        answer.set_scorefrom(100);
        answer.set_scoreto(95);
        hear(20059, answer);
    });
    expectOnlyLast(1050, [this](int result, std::uint64_t user) {
        OnlineRewardResponse answer;
        answer.set_result(EnumResult(result));
        answer.set_userid(user);
        answer.set_reward(50);
        hear(20073, answer);
    });
    expectOnlyLast(970, [this](int result, std::uint64_t from) {
        BuyPropertyRsp answer;
        answer.set_returncode(result);
        answer.set_useridfrom(from);
        answer.set_useridto(99);
        answer.set_subscore(30);
        hear(20063, answer);
    });
    expectOnlyLast(1020, [this](int result, std::uint64_t user) {
        SellPropertyRsp answer;
        answer.set_returncode(result);
        answer.set_userid(user);
        answer.set_addscore(20);
        hear(20065, answer);
    });
    // The cost comes from the price inside the gift: 1000 - 40 = 960.
    expectOnlyLast(960, [this](int result, std::uint64_t from) {
        BuyGiftResponse answer;
        answer.set_result(EnumResult(result));
        answer.set_useridfrom(from);
        answer.set_useridto(99);
        auto& gift = *answer.mutable_giftinfo();
        gift.set_id(1);
        gift.set_name("rose");
        gift.set_price(40);
        gift.set_picurl("");
        gift.set_type(1);
        hear(20067, answer);
    });
    // finalchips is the new total and not a gain, so 1000 simply becomes 1234. The question is
    // asked anew for each of the three answers, which leaves result and user as the differences.
    expectOnlyLast(1234, [this](int result, std::uint64_t user) {
        SignInResponse answer;
        answer.set_result(result);
        answer.set_userid(user);
        answer.set_finalchips(1234);
        hear(20178, answer, signInFor(signInForToday));
    });
}

TEST_F(Messages, OfTheCalendarOpenItOnceADay) {
    Heard heard{NOTIFICATION_SIGIN_FIRSTSIGIN};
    QuerySignInStatusResponse answer;
    auto& status = *answer.mutable_signinstatus();
    status.set_signinrecord(0b101);
    status.set_rewardavailablestatus(0);
    status.set_additionalsignintimes(0);
    status.set_currentmonth(5);
    store.m_SignIn.isFirstLoginToday = true;
    // A refused answer and one about another player must neither open the calendar nor fill in its
    // month. They mustn't use up the first login of the day either, or the accepted answer after
    // them would find nothing left to open.
    for (const auto& [result, user] : {std::pair(1, myself), std::pair(0, somebody)}) {
        answer.set_result(result);
        status.set_userid(user);
        hear(20176, answer);
        EXPECT_THAT(heard.take(), IsEmpty());
        EXPECT_EQ(store.m_SignIn.month, 0);
    }
    status.set_userid(myself);
    hear(20176, answer);
    EXPECT_EQ(heard.take().size(), 1u);
    EXPECT_EQ(store.m_SignIn.month, 5);
    // The same answer again stays silent, since the first one has used up isFirstLoginToday.
    hear(20176, answer);
    EXPECT_THAT(heard.take(), IsEmpty());
}

TEST_F(Messages, OfASignInKeepWhatTheyDoNotName) {
    store.m_SignIn.signedDays = 0b11;
    store.m_SignIn.availableBoxes = 0b1;
    SignInResponse signIn;
    signIn.set_result(0);
    signIn.set_userid(myself);
    signIn.set_rewardchips(500);
    const SignInRequest today = signInFor(signInForToday);
    hear(20178, signIn, today);
    // Without finalchips the reward is added, 1000 + 500. The answer has no calendar either, so
    // the two signed days stay as they were.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1500);
    EXPECT_EQ(store.m_SignIn.signedDays, 0b11);
    store.m_MyUserInfo.m_llScore = 3'000'000'000;
    // 3,000,000,500 less 2 to the power of 32 is -1,294,966,796. A negative total can't be right,
    // so the reward is added to the known purse instead.
    signIn.set_finalchips(-1'294'966'796);  // the sum does not fit into its field
    hear(20178, signIn, today);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 3'000'000'500);
    // Day 3 is bit 2, counted from 0: 0b11 with 0b100 added gives 0b111, even though the answer
    // brings no record.
    store.m_SignIn.day = 3;
    hear(20178, signIn, today);
    EXPECT_EQ(store.m_SignIn.signedDays, 0b111) << "today at least";
    // The sign-in just above paid another 500; this puts the purse back to a known amount before
    // the boxes.
    store.m_MyUserInfo.m_llScore = 3'000'000'500;

    GetSignInRewardResponse box;
    box.set_result(0);
    box.set_rewardtype(1);
    box.set_userid(somebody);
    auto& chips = *box.add_rewarditem();
    chips.set_itemtype(enumItemTypeChips);
    chips.set_itemcount(888);
    hear(20180, box);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 3'000'000'500);
    box.set_userid(myself);
    hear(20180, box);
    // The item count of the box is taken as the new total, not as a gain: 888 replaces
    // 3,000,000,500. The boxes keep their state, since the answer doesn't mention them.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 888);
    EXPECT_EQ(store.m_SignIn.availableBoxes, 0b1);
}

// What he has asked for last has nothing to do with it.
TEST_F(Messages, OfASignInCountForTheDayThatWasAsked) {
    store.m_MyUserInfo.m_nSignCardCount = 5;
    SignInResponse answer;
    answer.set_result(0);
    answer.set_userid(myself);
    answer.set_rewardchips(500);
    auto& status = *answer.mutable_signinstatus();
    status.set_userid(myself);
    status.set_rewardavailablestatus(0);
    status.set_additionalsignintimes(0);
    status.set_signinrecord(0b10);
    status.set_currentyear(2014);
    status.set_currentmonth(6);
    status.set_currentday(2);
    // The question is used up by its first answer. The repetition that follows has none to match
    // and pays nothing, so the purse stands at 1000 + 500.
    hear(20178, answer, signInFor(signInForToday));
    hear(20178, answer);  // told twice
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1500);
    EXPECT_EQ(store.m_MyUserInfo.m_nSignCardCount, 5);
    EXPECT_EQ(store.m_SignIn.month, 6) << "midnight has passed since the calendar was told";
    // The body is the same as before; the question alone makes it a missed day. It pays another
    // 500 and takes one card, 5 - 1 = 4.
    hear(20178, answer, signInFor(signInForMissedDay));
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 2000);
    EXPECT_EQ(store.m_MyUserInfo.m_nSignCardCount, 4);
}

TEST_F(Messages, AboutVouchersCountForThePlayerAlone) {
    store.m_MyUserInfo.m_nCoupon = 10;
    store.m_MyUserInfo.m_nHuaFeiQuan = 10;
    // Somebody comes first with the same three messages. Had any of them counted, the final sums
    // would be off.
    for (const std::uint64_t user : {somebody, myself}) {
        ExchangeHuaFeiResponse phone;
        phone.set_userid(user);
        phone.set_result(0);
        phone.set_consumehuafeiquan(3);
        hear(20225, phone);
        ExchangeCoupon2ChipResponse chips;
        chips.set_userid(user);
        chips.set_result(0);
        chips.set_subcoupon(4);
        chips.set_addchip(400);
        hear(20230, chips);
        ExchangeHuaFeiQuan2CouponNotify failed;
        failed.set_userid(user);
        failed.set_subhuafeiquan(1);
        failed.set_addcoupon(100);
        hear(20227, failed);
    }
    EXPECT_EQ(store.m_MyUserInfo.m_nHuaFeiQuan, 7);
    // The coupons go 10 - 4 + 100 = 106. The vouchers stop at 10 - 3 = 7: the 1 that the last
    // message names isn't taken off as well.
    EXPECT_EQ(store.m_MyUserInfo.m_nCoupon, 106);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1400);
    // The player got three messages and the other user three more, yet there are two tips.
    EXPECT_THAT(tips, ElementsAre(localized("Exchange succeeded"), localized("Exchange succeeded")));
}

TEST_F(Messages, RefusedExchangeCostsAndBringsNothing) {
    ExchangeHuaFeiResponse phone;
    phone.set_userid(myself);
    phone.set_result(2);
    phone.set_failreason(1);
    phone.set_consumehuafeiquan(3);
    hear(20225, phone);
    ExchangeCoupon2ChipResponse chips;
    chips.set_userid(myself);
    chips.set_result(1);
    chips.set_subcoupon(4);
    chips.set_addchip(400);
    hear(20230, chips);
    EXPECT_EQ(store.m_MyUserInfo.m_nHuaFeiQuan, 0);
    EXPECT_EQ(store.m_MyUserInfo.m_nCoupon, 0);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1000);
    // The first refusal has a reason, 1, and the tip names it; the second has none and gets the
    // general text. Chips, coupons and vouchers stay at 1000, 0 and 0 despite the amounts in both
    // answers.
    EXPECT_THAT(tips, ElementsAre(localized("not enough huafei"), localized("Exchange Failed")));
}

TEST_F(Messages, OfTheSafeBoxTellHowItWent) {
    Heard heard{NOTIFICATION_UPDATE_MYINFO,
                NOTIFICATION_INFO_COFFER,
                NOTIFICATION_INFO_COFFER_FAILUNKNOW,
                NOTIFICATION_INFO_COFFER_NOENOUGHSCORE,
                NOTIFICATION_INFO_COFFER_WRONGPASSWORD,
                NOTIFICATION_INFO_COFFER_ILLEGAL};
    CofferOperationResponse answer;
    answer.set_operationtype(1);
    answer.set_operationscore(300);
    answer.set_currentcofferscore(800);
    answer.set_currentuserscore(700);
    // Results 1 to 4 have a notification each, in the order of the list below. 5 and -1 are
    // unknown and post nothing.
    for (const int result : {1, 2, 3, 4, 5, -1}) {
        answer.set_result(result);
        hear(20172, answer);
    }
    // Refused answers carry amounts too, and those mustn't be taken over.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 1000);
    EXPECT_THAT(heard.take(),
                ElementsAre(NOTIFICATION_INFO_COFFER_FAILUNKNOW, NOTIFICATION_INFO_COFFER_NOENOUGHSCORE,
                            NOTIFICATION_INFO_COFFER_WRONGPASSWORD, NOTIFICATION_INFO_COFFER_ILLEGAL));
    answer.set_result(0);
    hear(20172, answer);
    // Both amounts are taken from the answer as they stand, 700 and 800; the 300 that was moved
    // isn't reckoned with here.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 700);
    EXPECT_EQ(store.m_MyUserInfo.m_llCofferChips, 800);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_INFO_COFFER, NOTIFICATION_UPDATE_MYINFO));
}

TEST_F(Messages, AboutAPaymentTellAPurchaseFromOtherChanges) {
    Heard heard{NOTIFICATION_UPDATE_MYINFO, NOTIFICATION_PAYSUCCEEDED,
                NOTIFICATION_FRISTBUY_SUCCEEDED_UPDATAMAINMENU};
    PaySuccessNotify message;
    message.set_userid(myself);
    message.set_newscore(5000);
    message.set_newcouponnum(9);
    hear(60008, message);
    // Without a type this is some other change: the screens are told to refresh, but no payment is
    // announced and the coupon number is left alone.
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_UPDATE_MYINFO));
    EXPECT_EQ(store.m_MyUserInfo.m_nCoupon, 0);
    message.set_type(enumPropertyChangeTypePurchase);
    message.set_newfirstbuystatus(0b1111);
    hear(60008, message);
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 5000);
    EXPECT_EQ(store.m_MyUserInfo.m_nCoupon, 9);
    // The order is part of the test: the payment is announced first, and the general refresh comes
    // last.
    EXPECT_THAT(heard.take(),
                ElementsAre(NOTIFICATION_PAYSUCCEEDED, NOTIFICATION_FRISTBUY_SUCCEEDED_UPDATAMAINMENU,
                            NOTIFICATION_UPDATE_MYINFO));
}

TEST_F(Messages, OfPropsAreCollectedUntilTheLastPart) {
    Heard heard{NOTIFICATION_MYPROPERTY_RESPONSE};
    QueryUserPropertyRsp answer;
    answer.set_returncode(0);
    answer.set_userid(myself);
    auto& prop = *answer.add_properties();
    prop.set_id(1);
    prop.set_name("car");
    prop.set_price(5);
    prop.set_picurl("");
    prop.set_type(1);
    // An answer belongs to the latest question if its session id equals this number.
    store.m_nPropertyRequestSeq = 4;
    answer.set_sessionid(4);
    hear(20061, answer);
    // The first part lacks the end mark, so it is stored without a word.
    EXPECT_THAT(heard.take(), IsEmpty());
    answer.set_end(true);
    hear(20061, answer);
    // Both parts hold the same prop, and parts are appended: one and one make 2.
    EXPECT_EQ(store.get_property_count_for_uid(myself), 2);
    EXPECT_EQ(heard.take().size(), 1u);
    answer.set_sessionid(3);  // an answer to an older question
    hear(20061, answer);
    // The late answer is still announced, but what it holds isn't added, so the count stays 2.
    EXPECT_EQ(store.get_property_count_for_uid(myself), 2);
    EXPECT_EQ(heard.take().size(), 1u);
}

TEST_F(Messages, OfNoticesKeepReadMarksUntilTheLastPart) {
    Heard heard{NOTIFICATION_SYSTEMNOTICE_IMPORTENT, NOTIFICATION_NOTICE_UPDATE};
    // Builds a part with one important notice. isLast sets the end mark, after which read marks
    // may be tidied up.
    const auto part = [](std::uint64_t id, bool isLast) {
        GetNotificationResponse answer;
        answer.set_result(enumResultSuccess);
        answer.set_sessionid(0);
        answer.set_end(isLast);
        auto& notice = *answer.add_notifications();
        notice.set_notificationid(id);
        notice.set_notificationtitle("t");
        notice.set_notificationcontent("c");
        notice.set_notificationaddtime("2026-01-01 00:00:00");
        notice.set_notificationtype(PB::enumSysNotificationTypeImportant);
        return answer;
    };
    hear(20081, part(2, true));
    store.rememberNoticeReaded(2);
    store.cleanSystemNoticeMsg();  // as every login does
    auto first = part(1, false);
    // A time far ahead keeps an important notice from popping up now; it is listed, but the
    // IMPORTENT notification stays away.
    first.mutable_notifications(0)->set_notificationforcepoptime("2999-01-01 00:00:00");
    // Discards what the earlier part has posted, so the next list shows the effect of this one
    // alone.
    heard.take();
    hear(20081, first);
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_NOTICE_UPDATE)) << "its time has not come";
    EXPECT_EQ(store.m_Notices.normal.size(), 1u);
    hear(20081, part(2, true));
    EXPECT_THAT(heard.take(), ElementsAre(NOTIFICATION_SYSTEMNOTICE_IMPORTENT, NOTIFICATION_NOTICE_UPDATE));
    // The first part didn't contain notice 2. Had the marks been compared with the notices at that
    // point, its mark would be lost before the last part brought the notice back.
    EXPECT_TRUE(store.isNoticeReaded(2));
}

TEST_F(Messages, OfActivitiesKeepTheWholeNumber) {
    // A broadcast wraps another message: the type says which one it is, and the body travels as
    // serialised bytes inside.
    const auto push = [this](EnumBroadcastEventType type, const google::protobuf::MessageLite& body) {
        ServerClientBroadcastData message;
        message.set_broadcasteventtype(type);
        body.SerializeToString(message.mutable_serialized());
        hear(command::BROADCAST, message);
    };
    AddActivityNotify added;
    // The second id is 2 to the power of 32 plus 1. Cut to 32 bits it would equal the first, and
    // deleting it further down would remove the wrong activity.
    for (const std::uint64_t id : {1ull, 0x1'0000'0001ull}) {
        auto& activity = *added.add_activity();
        activity.set_activityid(id);
        activity.set_activitytitle("t");
        activity.set_activitycontent("c");
        activity.set_activityaddtime("");
        activity.set_activitytype(PB::enumSysActivityTypeNormal);
        activity.set_activityexpired(PB::enumSysActivityExpiredTypeUnderWay);
    }
    push(enumBroadcastEventTypeAddActivity, added);
    ASSERT_EQ(store.m_Activities.normal.size(), 2u);
    DeleteActivityNotify deleted;
    deleted.add_activityid(0x1'0000'0001);
    push(enumBroadcastEventTypeDeleteActivity, deleted);
    EXPECT_TRUE(store.m_Activities.has(1));
    EXPECT_FALSE(store.m_Activities.has(0x1'0000'0001));
}

TEST_F(Messages, OfTheLoudspeakerBecomeLines) {
    GameServerSetBroadcast line;
    line.set_open(true);
    line.set_userid(myself);
    line.set_username("Ann");
    line.set_broadcastid(0);
    line.set_broadcasttype(100);
    line.set_content("hello");
    line.set_interval(0);
    line.set_countdown(0);
    // One speaker for two calls: the second line still appears, but the count stops at 0 instead
    // of going to -1.
    store.m_MyUserInfo.m_nSpeakerCount = 1;
    hear(45002, line);
    hear(45002, line);
    EXPECT_EQ(store.m_MyUserInfo.m_nSpeakerCount, 0);

    XiaoLaBaNotify event;
    event.set_gamecode(5);
    event.set_type(PB::enumXiaoLaBaNotifyTypeWin);
    event.set_nickname("Bob");
    event.set_value(300);
    hear(60108, event);  // another game
    event.set_gamecode(6);
    hear(60108, event);
    event.set_type(PB::enumXiaoLaBaNotifyTypeRecharge);
    hear(60108, event);
    // A recharge without a name gives no line. Of the four events two count, the win and the named
    // recharge, which together with Ann's two lines makes four.
    event.clear_nickname();
    hear(60108, event);

    ASSERT_EQ(store.m_vecXiaolabaHistory.size(), 4u);
    EXPECT_EQ(store.m_vecXiaolabaHistory[0].m_strText, "Ann(7):hello");
    EXPECT_EQ(store.m_vecXiaolabaHistory[2].m_nType, 1);
    EXPECT_EQ(store.m_vecXiaolabaHistory[3].m_strText, "Bob recharged 300 RMB");
}

TEST_F(Messages, OfRanksReplaceTheBoard) {
    QueryRankInfoResponse answer;
    answer.set_result(0);
    answer.set_userid(myself);
    auto& board = *answer.add_rankinfo();
    board.set_type(5);
    board.set_session(1);  // a board of one period
    // The board has places for item types 0 to 7. Type 3 lands in the fourth; 8 and -1 lie just
    // outside and must be skipped.
    for (const int type : {3, 8, -1}) {
        auto& reward = *board.add_rewarditem();
        reward.set_itemtype(type);
        reward.set_itemcount(11);
    }
    hear(20193, answer);
    // The session given was 1, but such a board is filed under 0. The reference stays in use
    // below, so the second answer has to change this entry in place.
    const RankListInfo& held = store.m_mapRankListInfo.at({5, 0});
    EXPECT_THAT(held.rewardAmount, ElementsAre(0, 0, 0, 11, 0, 0, 0, 0));
    board.clear_rewarditem();
    hear(20193, answer);
    // The new answer brings no rewards, and the old 11 mustn't linger.
    EXPECT_THAT(held.rewardAmount, testing::Each(0));

    GetRankRewardResponse refused;
    refused.set_result(1);
    refused.set_userid(myself);
    refused.set_type(5);
    refused.set_newrewardavailablestatus(2);
    hear(20196, refused);
    // A refused answer mustn't create a board, as looking one up with [] would do in a map.
    EXPECT_FALSE(store.m_mapRankListInfo.contains({5, 1}));
}

TEST_F(Messages, OfTasksPutTheCollectedOnesLast) {
    QueryMissionRsp answer;
    answer.set_returncode(0);
    for (const auto status : {enumMissionStatusRewarded, enumMissionStatusFinished, enumMissionStatusOpen}) {
        auto& task = *answer.add_dailymissions();
        task.set_status(status);
        // The id is the status number, so each task can be named by the status in which it
        // arrived.
        task.mutable_dailymission()->set_dailymissionid(status);
        task.mutable_dailymission()->set_missiontype(enumDailyMissionTypeGameTurns);
    }
    hear(20104, answer);
    const auto& tasks = store.answers->m_vecDailyMissionStatus;
    ASSERT_EQ(tasks.size(), 3u);
    // They came as rewarded, finished, open and now stand as finished, open, rewarded: a reward
    // waiting to be collected leads.
    EXPECT_EQ(tasks[0].status(), enumMissionStatusFinished);
    EXPECT_EQ(tasks[2].status(), enumMissionStatusRewarded);
    EXPECT_EQ(store.m_nFinishTaskCount, 1);

    ClientGameServerMissionComplete done;
    done.set_missiontype(enumMissionTypeDaily);
    done.set_missionid(enumMissionStatusOpen);
    hear(20117, done);
    // The open task becomes finished and raises the count from 1 to 2; the repeated message finds
    // it finished already and must not count it again.
    hear(20117, done);  // it still has one reward only
    EXPECT_EQ(tasks[1].status(), enumMissionStatusFinished);
    EXPECT_EQ(store.m_nFinishTaskCount, 2);
}

// ---- Many and broken ones -------------------------------------------------

namespace {

// Makes random bytes that are mostly well formed on the wire. The sequence depends on the seed
// alone, so a failing round can be run again.
class Noise {
public:
    explicit Noise(unsigned seed) : random_(seed) {}

    // Has every field number that our messages use, as a number and as bytes;
    // a reader takes the form it knows and skips the other. So this is a whole
    // message of any type, with contents nobody thought of.
    std::string message(int depth) {
        static constexpr int numbers[] = {1,  2,  3,  4,  5,  6,  7,  8,  9,   10,  11,  12,  21,  22,
                                          34, 35, 51, 52, 71, 72, 73, 74, 100, 101, 102, 103, 1001};
        // One inner message serves every field at this level. A fresh one for each would multiply
        // the work with every step of depth.
        const std::string inner = depth > 0 ? message(depth - 1) : "";
        std::string bytes;
        for (const int number : numbers) {
            // The large numbers appear in the outermost message when depth is 2; nested ones stop
            // at 12, which keeps the size down.
            if (depth < 2 && number > 12) break;
            // One field in sixty is left out, so required fields are missing now and then.
            if (pick(60) == 0) continue;
            // A tag is the number times 8 plus the form: field 12 gives 96 as a number and, below,
            // 98 as bytes with a length before them.
            putNumber(bytes, static_cast<std::uint64_t>(number) << 3);
            putNumber(bytes, value());
            putNumber(bytes, static_cast<std::uint64_t>(number) << 3 | 2);
            putNumber(bytes, inner.size());
            bytes += inner;
        }
        return bytes;
    }
    // Overwrites up to three bytes, and one time in eight cuts the message to a random length,
    // which may be nothing or the whole.
    void damage(std::string& bytes) {
        for (int i = pick(4); i > 0 && !bytes.empty(); --i) {
            bytes[static_cast<std::size_t>(pick(static_cast<int>(bytes.size())))] =
                static_cast<char>(pick(256));
        }
        if (pick(8) == 0) bytes.resize(static_cast<std::size_t>(pick(static_cast<int>(bytes.size()) + 1)));
    }
    // Gives 0 to count - 1. The count must not be 0, which is why damage() looks for an empty
    // string first.
    int pick(int count) { return static_cast<int>(random_() % static_cast<unsigned>(count)); }

private:
    // Random numbers would seldom hit anything, so these are chosen: small ones, the player's own
    // id, and the edges of 32 and 64 bits. 0 stands twice, as it is the accepted result in many
    // answers.
    std::uint64_t value() {
        constexpr std::uint64_t values[] = {0,      0,  1,  1,   2,        3,     4,
                                            myself, 97, 98, 101, 1u << 31, ~0ull, ~0ull >> 1};
        return values[static_cast<std::size_t>(pick(std::size(values)))];
    }
    // Writes seven bits per byte, lowest first, with the top bit set while more follow: 300
    // becomes AC 02.
    static void putNumber(std::string& bytes, std::uint64_t number) {
        for (; number > 127; number >>= 7) bytes += static_cast<char>(number | 128);
        bytes += static_cast<char>(number);
    }
    std::mt19937 random_;
};

}  // namespace

TEST_F(Messages, ThatAreDamagedDoNoHarm) {
    const google::protobuf::LogSilencer quiet;
    // A stream in the failed state ignores what is written to it; clear() after the loop brings it
    // back.
    std::clog.setstate(std::ios::failbit);  // a line for each of them
    Noise noise(1);
    constexpr int games[] = {GAME_DOUDIZHU, GAME_ZAVARU, GAME_LAIZI};
    constexpr int others[] = {10002, 45002, 49001, 49002, 49003, 60008, 60108, 60140};
    int tables = 0;
    const auto purse = [this] {
        return std::pair(store.m_MyUserInfo.m_llScore, store.m_MyUserInfo.m_nCoupon);
    };
    auto shown = purse();
    const engine::Ref<engine::Node> screen = engine::Node::create();
    // Plays the part of a screen that shows the purse and looks again when told to. If a message
    // changes chips or coupons without this notification, shown and purse() differ.
    engine::observe(screen.get(), NOTIFICATION_UPDATE_MYINFO, [&](const auto&) { shown = purse(); });
    for (int i = 0; i < 20'000; ++i) {
        std::string body = noise.message(2);
        if (noise.pick(2) == 0) noise.damage(body);
        // One packet in ten takes a command from the list, the rest fall between 20001 and 20240,
        // including numbers that may mean nothing.
        PB::Packet packet =
            envelope(noise.pick(10) == 0 ? others[noise.pick(std::size(others))] : 20001 + noise.pick(240));
        packet.set_serialized(body);
        receiver.OnMessage(packet);
        ASSERT_EQ(shown, purse()) << "no screen hears what " << packet.command() << " has changed";

        // The game is drawn separately from the event, so messages also reach a game they weren't
        // made for. All three pools are asked afterwards, whichever holds it.
        store.m_nGameType = games[noise.pick(3)];
        GameServerLogicData event;
        event.set_cmd(100 + noise.pick(18));
        event.set_serialized(body);
        hear(command::GAME_LOGIC, event);
        receiver.HandleDUVGameMsg();
        receiver.HandleHLDDZGameMsg();
        receiver.HandleLZDDZGameMsg();
        tables += !store.m_mapMyTableUserInfo.empty();
        shown = purse();  // the table shows its own hands
    }
    std::clog.clear();
    // Without these two checks the test would also pass if the noise were refused from beginning
    // to end.
    EXPECT_GT(tables, 0) << "nothing of it could be read";
    EXPECT_FALSE(store.m_mapRankListInfo.empty()) << "nothing of it could be read";
}

TEST_F(Messages, OfWholeMinutesAreReadInOneFrame) {
    GamerServerTotalScoreChanged change;
    change.set_userid(myself);
    change.set_totalscorechanged(1);
    change.set_totalscoreafterchanged(77);
    change.set_reason(enumChangeTotalScoreReason1);
    for (int i = 0; i < 10'000; ++i) {
        receiver.PushRecvPacketQueue(envelope(command::TOTAL_SCORE_CHANGED, change));
    }
    // Counts processor time, so waiting for other programs hardly disturbs the measurement.
    const auto start = std::clock();
    receiver.PopRecvPacketQueue();
    const double milliseconds = 1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    // The total from the message replaces the purse, so 10,000 equal messages leave 77; adding up
    // the changes would give 11,000.
    EXPECT_EQ(store.m_MyUserInfo.m_llScore, 77);
    RecordProperty("milliseconds", std::to_string(milliseconds));
#if !__has_feature(address_sanitizer)
    // The limit is left out under the address sanitizer, which slows the code down.
    EXPECT_LT(milliseconds, 100);
#endif
}

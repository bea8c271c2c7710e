// Logging in, and the profiles of players.

#include <cstdlib>

#include "GamePeer.h"
#include "Gifts.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

// Answers logins, profile queries and edits, and two web requests about accounts, working directly
// on the account records that the server holds. A login finds or opens an account, checks its
// password and makes it the server's current player; profile edits then act on that player. The
// web requests look accounts up by name or id instead, so they don't depend on who is playing.
// serveAccounts ties the handlers to their commands and paths.
enum LoginResult { loggedIn = 0, unknownAccount = 1, wrongPassword = 2 };

constexpr std::int64_t loginAward = 1000;

// The first newcomer gets the record that tests have prepared.
Account& openAccount(GamePeer& server, const LoginRequest& request) {
    // A prepared record counts as free while its name is empty. Naming it below uses it up, so the
    // next newcomer gets an added account.
    Account& prepared = server.accounts().front();
    Account& account = prepared.name.empty() ? prepared : server.addAccount(request.account(), "");
    account.name = request.account();
    account.password = request.password();
    const bool isGuest = request.logintype() == enumLoginTypeGuest || request.account() == request.deviceid();
    // The prepared record keeps the nickname that the test gave it; other guests are told apart by
    // their id.
    if (isGuest && &account != &prepared) account.nickname = "游客" + std::to_string(account.id);
    return account;
}

void giveLoginAward(GamePeer& server) {
    Account& player = server.player();
    // The chips are credited before the message is filled, so the total in it already includes the
    // award.
    player.chips += loginAward;
    ChipsBonusInfo bonus;
    bonus.set_userid(player.id);
    bonus.set_bonuschips(loginAward);
    bonus.set_totalchips(player.chips);
    bonus.set_isloginbonus(true);
    bonus.set_consecutivelogindays(1);
    server.tell(CHIPS_BONUS, bonus);
}

void logIn(GamePeer& server, const LoginRequest& request) {
    Account* account = server.accountNamed(request.account());
    // An unknown name is refused only for the plain account type; other types open an account on
    // the spot. That account takes its password from this request, so the check below passes.
    if (!account && request.logintype() != enumLoginTypeAccount) account = &openAccount(server, request);
    LoginResponse answer;
    // The missing account is tested first, because the password comparison dereferences the
    // pointer.
    answer.set_result(!account                                  ? unknownAccount
                      : account->password != request.password() ? wrongPassword
                                                                : loggedIn);
    if (answer.result() != loggedIn) return server.tell(answerTo(LOGIN), answer);

    server.setPlayer(*account);
    // The login is counted before greetsFirstLogin is looked at, so the count rises even when
    // greetings are off. Friends.cpp relies on it to tell whether the player has logged in.
    const bool isGreeted = ++account->logins == 1 && server.greetsFirstLogin;
    *answer.mutable_basicuserinfo() = account->basicInfo();
    *answer.mutable_baggageinfo() = account->baggageInfo();
    answer.set_isfirstlogintoday(isGreeted);
    // These additions run last before sending, so they can override what was filled in above.
    for (const auto& add : server.atLogin) add(answer);
    server.tell(answerTo(LOGIN), answer);
    // The award follows the answer, whose user info was copied before the chips were added.
    if (isGreeted) giveLoginAward(server);
}

void showProfile(GamePeer& server, const GameServerQueryUserInfoRequest& request) {
    Account* account = server.account(request.userid());
    GameServerQueryUserInfoResponse answer;
    answer.set_result(account ? enumResultSuccess : enumResultFailure);
    if (account) {
        *answer.mutable_basicuserinfo() = account->basicInfo();
        *answer.mutable_detailuserinfo() = account->detailInfo();
        // Purchases are appended, so the last id is the newest gift.
        const std::vector<int>& gifts = account->book<Belongings>().gifts;
        if (!gifts.empty()) answer.mutable_detailuserinfo()->set_gift(std::to_string(gifts.back()));
    }
    // Baggage is shown to its owner alone. An unknown id gives null, which can't equal the
    // player's address.
    if (account == &server.player()) *answer.mutable_baggageinfo() = account->baggageInfo();
    server.tell(answerTo(QUERY_USER), answer);
}

void edit(Account& account, const PairIntString& field) {
    const std::string& value = field.fieldvalue();
    // Text that isn't a number gives 0 here, which matters just for the gender and the face index.
    const int number = std::atoi(value.c_str());
    switch (field.fieldname()) {
        case enumUserInfoFieldNameNickname:
            account.nickname = value;
            break;
        case enumUserInfoFieldNameAvatar:
            account.portrait = value;
            break;
        case enumUserInfoFieldNameGender:
            account.gender = EnumGender_IsValid(number) ? static_cast<EnumGender>(number) : enumGenderUnknown;
            break;
        case enumUserInfoFieldNameAvatarIndex:
            account.face = number;
            break;
        case enumUserInfoFieldNameMobileNumber:
            account.phoneNumber = value;
            break;
        default:
            break;
    }
}

void editProfile(GamePeer& server, const GameServerModifyUserInfoRequest& request) {
    const bool isOwn = request.userid() == server.player().id;
    GameServerModifyUserInfoResponse answer;
    answer.set_result(isOwn ? enumResultSuccess : enumResultFailure);
    answer.set_userid(request.userid());
    // The edits below run over the answer's fields. For somebody else's id these stay empty, so
    // nothing is changed; otherwise they are applied in order and a repeated field ends with its
    // last value.
    if (isOwn) *answer.mutable_kv() = request.kv();
    for (const auto& field : answer.kv()) edit(server.player(), field);
    server.tell(answerTo(MODIFY_USER), answer);
}

WebAnswer checkName(GamePeer& server, const WebRequest& request) {
    return server.accountNamed(request["email"]) ? "HasThisid" : "NoThisid";
}

WebAnswer changePassword(GamePeer& server, const WebRequest& request) {
    constexpr std::size_t shortest = 6;
    // An id that isn't a number is read as 0 and goes through the same lookup.
    Account* account = server.account(std::strtoull(request["uid"].c_str(), nullptr, 10));
    if (!account || account->isComputer || account->password != request["old"] ||
        request["new"].size() < shortest) {
        return R"({"result":0,"msg":"refused"})";
    }
    account->password = request["new"];
    return R"({"result":1,"msg":"changed"})";
}

}  // namespace

void serveAccounts(GamePeer& server) {
    server.web.on("/registernew/check_emailuser",
                  [&server](const WebRequest& request) { return checkName(server, request); });
    server.web.on("/registernew/reset_pass",
                  [&server](const WebRequest& request) { return changePassword(server, request); });
    server.on(LOGIN, logIn);
    server.on(QUERY_USER, showProfile);
    server.on(MODIFY_USER, editProfile);
}

#include "Judge.h"

#include <algorithm>
#include <stdexcept>

#include "CLanguageManager.h"
#include "Format.h"
#include "Shop.h"
#include "Sight.h"
#include "Tables.h"
#include "TipLayer.h"
#include "engine/Label.h"
#include "showTable.h"

using engine::clock::now;

namespace {

using namespace command;

// What costs something or leads somewhere: a request, and the command of its answer.
constexpr std::pair<int, int> wishes[] = {{QUICK_START, answerTo(QUICK_START)},
                                          {QUICK_START_AGAIN, QUICK_START_AGAIN},
                                          {CHANGE_TABLE, answerTo(CHANGE_TABLE)},
                                          {SIGN_IN, answerTo(SIGN_IN)},
                                          {SIGN_IN_BOX, answerTo(SIGN_IN_BOX)},
                                          {START_WHEEL, START_WHEEL},
                                          {RANK_REWARD, RANK_REWARD},
                                          {SAFE_BOX, answerTo(SAFE_BOX)}};

constexpr double patience = 8;      // a player who has waited longer has been told so
constexpr double timeToTell = 0.3;  // the client reads every tenth of a second

engine::Node* topmost() { return Sight::now().layers.back(); }

bool isRefusal(const engine::Node& tip) {
    const auto* text = findNode<engine::Label>(tip);
    return text && text->text() == localized("The server refused");
}

}  // namespace

void Judge::watch() {
    takeQuestions();
    takeReplies();
    watchRefusals();
    watchPayments();
    lastTop_ = topmost();
}

void Judge::lookAway() {
    takeQuestions();
    takeReplies();
    refusals_.clear();
}

// What an earlier connection was asked is never answered. And whoever asks for the next
// thing has left behind what he was refused. The server reads a frame later, when the
// screen that has asked may be closed.
void Judge::takeQuestions() {
    for (; questionsSeen_ < game_.server.requests().size(); ++questionsSeen_) {
        const int asked = game_.server.requests()[questionsSeen_];
        if (asked == LOGIN) questions_.clear();
        const auto wish = std::ranges::find(wishes, asked, &std::pair<int, int>::first);
        if (wish == std::end(wishes)) continue;
        refusals_.clear();
        questions_.push_back({wish->second, lastTop_, now()});
    }
}

void Judge::takeReplies() {
    for (; repliesSeen_ < game_.server.replies().size(); ++repliesSeen_) {
        const auto& [answer, isRefusal] = game_.server.replies()[repliesSeen_];
        const auto question = std::ranges::find(questions_, answer, &Question::answer);
        if (question == questions_.end()) continue;
        const Question asked = *question;
        questions_.erase(question);
        if (!isRefusal || asked.screen.get() != topmost() || now() > asked.askedAt + patience) continue;
        const bool isOfAnother = std::ranges::count(questions_, answer, &Question::answer) > 0;
        refusals_.push_back({asked.screen, TipLayer::current(), answer, isOfAnother, now() + timeToTell});
    }
}

void Judge::watchRefusals() {
    if (!store().m_bLoggedIn) refusals_.clear();  // the end of the connection is the greater news
    std::erase_if(refusals_, [](Refusal& refusal) {
        const engine::Node* tip = TipLayer::current();
        const bool isTipNew = tip && tip != refusal.tip.get();
        const bool isTold = isTipNew || topmost() != refusal.screen.get();
        const bool isLate = now() > refusal.tellBy;
        if (isTipNew && refusal.isOfAnother && isRefusal(*tip))
            throw std::runtime_error(format("An older refusal %d reads as the newest", refusal.answer));
        if (isLate && !isTold && !refusal.isOfAnother)
            throw std::runtime_error(
                format("Nobody tells him of the refusal %d at %s", refusal.answer, classOf(*topmost())));
        return isTold || isLate;
    });
}

// What the host is asked to pay for has the order's id somewhere, but for the sale at a table.
void Judge::watchPayments() {
    for (const auto& question : std::exchange(game_.host().asked, {})) {
        const auto isAbout = [&](const Orders::Order& order) {
            return std::ranges::any_of(
                question, [&](const std::string& part) { return part.find(order.id) != part.npos; });
        };
        for (Account& buyer : game_.server.accounts()) {
            std::vector<Orders::Order> same = buyer.book<Orders>().all;
            const auto paid = std::ranges::find_if(same, isAbout);
            if (paid == same.end()) continue;
            const Orders::Order order = *paid;
            std::erase_if(same, [&](const Orders::Order& other) { return other.product != order.product; });
            std::size_t& settled = ordersSettled_[{&buyer, order.product}];
            if (settled == same.size())
                throw std::runtime_error("Two payments begin for one wish: " + order.id);
            if (same.back().payCode != order.payCode)
                throw std::runtime_error("He has chosen another way to pay since " + order.id);
            settled = same.size();
        }
    }
}

// During a hand the table is behind: it shows one thing after the other.
void Judge::compareBooks() {
    if (!store().m_bLoggedIn || store().m_bOfflineMode) return;
    const Account& books = game_.server.player();
    const Tables& tables = game_.server.book<Tables>();
    const SuserFullInfo& own = store().m_MyUserInfo;
    // An offer may still lie over a table that he has left.
    const bool isAtTable = isTableShown() && (!tables.seats.empty() || Sight::now().layers.size() == 1);
    const bool isPlaying = tables.referee && tables.referee->isRunning();
    const struct {
        const char* what;
        std::int64_t seen, booked;
    } rows[] = {{"account", static_cast<std::int64_t>(own.m_uUserID), static_cast<std::int64_t>(books.id)},
                {"chips", isPlaying ? 0 : own.m_llScore, isPlaying ? 0 : books.chips},
                {"chips in the safe", own.m_llCofferChips, books.safeChips},
                {"coupons", own.m_nCoupon, books.coupons},
                {"vouchers", own.m_nHuaFeiQuan, books.vouchers},
                {"speakers", own.m_nSpeakerCount, books.speakers},
                {"sign-in cards", own.m_nSignCardCount, books.signCards},
                {"days of the card counter", own.m_nNoteCardDeviceLeftDays, books.counterDays},
                {"tables", isAtTable, std::ssize(tables.seats)}};
    std::string differences;
    for (const auto& [what, seen, booked] : rows) {
        if (seen != booked)
            differences += format("; %s: he has %lld, and %lld in the books", what, seen, booked);
    }
    if (!differences.empty()) throw std::runtime_error("The books differ" + differences);
}

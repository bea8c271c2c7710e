// Props and gifts: their catalogues on the web, and buying and selling them.

#include "Gifts.h"

#include <algorithm>
#include <span>

#include "GamePeer.h"
#include "Json.h"
#include "Subjects.h"

using namespace GameServer;
using namespace command;

namespace {

// Serves two catalogues, props and gifts, as JSON over the web, and lets the current player buy
// from both and sell props back. The constant tables are the single source of names and prices:
// the web lists, the purchase checks and the item descriptions all read them. A purchase goes
// through find and pays, and then the item's id is added to the receiver's Belongings. These books
// hold bare ids, so whatever is shown or sold later is looked up in the tables again.
struct Category {
    int id;
    const char *name, *picture;
};

// The category is the id of a Category in the matching table. The price needs 64 bits, since the
// sports car's exceeds the range of a 32-bit integer.
struct Article {
    int id, category;
    const char* name;
    std::int64_t price;
    const char* picture;
};

constexpr Category propCategories[] = {{1, "鲜花", "/art/img_MyProperty_FlowerIcon.png"}, {2, "珍藏", ""}};
// An id that a player's book of props may hold must stay in this table, because listing and
// selling use the looked-up article without a null check.
constexpr Article props[] = {
    {Belongings::rose, 1, "玫瑰", 999, "/art/img_MyProperty_FlowerIcon.png"},
    {Belongings::tulip, 1, "郁金香", 2000, ""},
    {103, 1, "百合", 3000, ""},
    {Belongings::sportsCar, 2, "跑车", 5'000'000'000, ""},
    {202, 2, "宝箱", 50'000, "/art/bn_GamePlay_OnlineRewardTexas_s01.png"},
};
constexpr Category giftCategories[] = {{3, "茶点", ""}, {4, "心意", "/art/img_MyProperty_FlowerIcon.png"}};
constexpr Article gifts[] = {
    {Belongings::tea, 3, "清茶", 100, ""},
    {302, 3, "蛋糕", 500, ""},
    {Belongings::heart, 4, "爱心", 1000, "/art/img_MyProperty_FlowerIcon.png"},
};

constexpr int sellPercentage = 50;
constexpr int propsPerPage = 2;

// The pointer leads into the constant tables, so it stays valid for the whole run; an unknown id
// gives null.
const Article* find(std::span<const Article> articles, int id) {
    const auto found = std::ranges::find(articles, id, &Article::id);
    return found == articles.end() ? nullptr : &*found;
}

// The message type is left open so that props and gifts can share this, as both kinds of info have
// these setters.
void describe(const Article& article, auto& info) {
    info.set_id(article.id);
    info.set_name(article.name);
    info.set_price(article.price);
    info.set_picurl(article.picture);
    info.set_type(article.category);
}

// ---- The catalogues --------------------------------------------------------

Json::Value emptyList() {
    Json::Value answer;
    answer["result"] = 1;
    answer["data"] = Json::arrayValue;
    return answer;
}

std::string listOf(std::span<const Category> categories) {
    Json::Value answer = emptyList();
    for (const Category& category : categories) {
        // The empty value appended here becomes an object once its first key is set. Ids are sent
        // as text, as are the prices in the other list.
        Json::Value& row = answer["data"].append({});
        row["id"] = std::to_string(category.id);
        row["type"] = category.name;
        row["pic"] = category.picture;
    }
    return answer.toStyledString();
}

std::string listOf(std::span<const Article> articles, const std::string& category) {
    Json::Value answer = emptyList();
    answer["type"] = category;
    for (const Article& article : articles) {
        // Categories are compared as text, so an unknown, empty or differently written one such as
        // \"03\" gives an empty list with the same successful result.
        if (std::to_string(article.category) != category) continue;
        Json::Value& row = answer["data"].append({});
        row["id"] = std::to_string(article.id);
        row["des"] = article.name;
        row["price"] = std::to_string(article.price);
        row["pic"] = article.picture;
        row["type"] = category;
    }
    return answer.toStyledString();
}

// ---- Buying and selling ----------------------------------------------------

// Takes the player's chips, if he is the buyer, knows the price and can pay it.
bool pays(GamePeer& server, const Article* article, const auto& request) {
    Account& player = server.player();
    // The receiver must exist before chips are taken, since the callers then use his account
    // unchecked. He may be the buyer himself.
    if (!article || request.useridfrom() != player.id || !server.account(request.useridto())) return false;
    // The client's price must equal the catalogue's: a rose at 998 is refused, at 999 it is sold.
    if (request.price() != article->price || player.chips < article->price) return false;
    player.chips -= article->price;
    return true;
}

void tellProps(GamePeer& server, const QueryUserPropertyReq& request) {
    Account* owner = server.account(request.userid());
    QueryUserPropertyRsp page;
    // The code is 0 when the owner is known. An unknown one gets a single empty page with code 1
    // and the end mark.
    page.set_returncode(!owner);
    page.set_sessionid(request.sessionid());
    page.set_userid(request.userid());
    // The two branches yield one vector by value, so the loop walks over a copy of the owner's
    // props.
    for (const int id : owner ? owner->book<Belongings>().props : std::vector<int>()) {
        // A full page is sent when a further prop turns up: five props make pages of 2, 2 and 1,
        // and just the last has the end mark.
        if (page.properties_size() == propsPerPage) {
            server.tell(answerTo(PROPERTIES), page);
            page.clear_properties();
        }
        PropertyInfo& prop = *page.add_properties();
        describe(*find(props, id), prop);
        prop.set_sellpercentage(sellPercentage);
    }
    page.set_end(true);
    server.tell(answerTo(PROPERTIES), page);
}

void buyProp(GamePeer& server, const BuyPropertyReq& request) {
    const Article* prop = find(props, request.propertyid());
    BuyPropertyRsp answer;
    // This takes the chips as well as setting the code. It fails for a null article, so prop can
    // be used freely once the code is 0.
    answer.set_returncode(!pays(server, prop, request));
    answer.set_useridfrom(request.useridfrom());
    answer.set_useridto(request.useridto());
    if (answer.returncode() == 0) {
        server.account(request.useridto())->book<Belongings>().props.push_back(prop->id);
        answer.set_subscore(prop->price);
        describe(*prop, *answer.mutable_properyinfo());
    }
    server.tell(answerTo(BUY_PROPERTY), answer);
}

void sellProp(GamePeer& server, const SellPropertyReq& request) {
    Account& player = server.player();
    std::vector<int>& owned = player.book<Belongings>().props;
    const auto sold = std::ranges::find(owned, request.propertyid());
    SellPropertyRsp answer;
    // The player sells from his own props alone, and one that he doesn't own is refused.
    answer.set_returncode(request.userid() != player.id || sold == owned.end());
    answer.set_userid(player.id);
    if (answer.returncode() == 0) {
        // The price is multiplied before it is divided, and the fraction is dropped: a rose at 999
        // brings 49950 / 100 = 499 chips.
        answer.set_addscore(find(props, *sold)->price * sellPercentage / 100);
        player.chips += answer.addscore();
        // The iterator is read above and erased last, since erasing makes it invalid. If he owns
        // several of a kind, one goes and the rest stay.
        owned.erase(sold);
    }
    server.tell(answerTo(SELL_PROPERTY), answer);
}

void buyGift(GamePeer& server, const BuyGiftRequest& request) {
    const Article* gift = find(gifts, request.giftid());
    BuyGiftResponse answer;
    answer.set_result(pays(server, gift, request) ? enumResultSuccess : enumResultFailure);
    answer.set_useridfrom(request.useridfrom());
    answer.set_useridto(request.useridto());
    if (answer.result() == enumResultSuccess) {
        // Appending keeps the gifts in order of purchase, which the profile in Accounts.cpp needs
        // to show the latest.
        server.account(request.useridto())->book<Belongings>().gifts.push_back(gift->id);
        describe(*gift, *answer.mutable_giftinfo());
    }
    server.tell(answerTo(BUY_GIFT), answer);
}

void tellGift(GamePeer& server, const QueryGiftInfoByIDRequest& request) {
    const Article* gift = find(gifts, request.giftid());
    QueryGiftInfoByIDResponse answer;
    // This reads the catalogue alone, so nobody has to own the gift.
    answer.set_result(gift ? enumResultSuccess : enumResultFailure);
    answer.set_giftid(request.giftid());
    if (gift) describe(*gift, *answer.mutable_giftinfo());
    server.tell(answerTo(QUERY_GIFT), answer);
}

}  // namespace

void serveGifts(GamePeer& server) {
    // The category lists are built once, here, and served as fixed text; the article lists below
    // are built per request, as they depend on the type asked for.
    server.web.on("/api/property_type", listOf(propCategories));
    server.web.on("/api/gift_type", listOf(giftCategories));
    server.web.on("/api/property_list",
                  [](const WebRequest& request) { return listOf(props, request["type"]); });
    server.web.on("/api/gift_list", [](const WebRequest& request) { return listOf(gifts, request["type"]); });
    server.on(PROPERTIES, tellProps);
    server.on(BUY_PROPERTY, buyProp);
    server.on(SELL_PROPERTY, sellProp);
    server.on(BUY_GIFT, buyGift);
    server.on(QUERY_GIFT, tellGift);
}

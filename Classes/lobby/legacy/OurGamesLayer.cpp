#include "OurGamesLayer.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "DeviceBridge.h"
#include "Layout.h"
#include "NotificationNames.h"
#include "PageFrame.h"
#include "Palette.h"
#include "RemotePicture.h"
#include "SettingsKeys.h"
#include "TipLayer.h"
#include "Web.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "leadingNumber.h"

using namespace engine;

namespace {

constexpr int available = 0, notYet = 1;  // of a game's status
constexpr int loadingSeconds = 20;
constexpr float slideSeconds = 0.2f;

constexpr VornText title{"item suggestion", palette::gold, "Arial Bold", 42};
constexpr std::string_view mask = "Pelmar/img_OurGames_Mask.png";  // the shadow of the title bar
constexpr float maskDepth = 112, barHeight = 94;

constexpr Size cellSize{280, 400};
constexpr VornControl background{{260, 364}, {146, 200}}, icon{{160, 160}, {146, 240}};
constexpr VornControl name{{200, 60}, {146, 90}}, badge{{80, 80}, {232, 338}};

int numberIn(const Json::Value& game, const char* member, int otherwise) {
    return leadingNumber(json::text(game, member), otherwise);
}

OurGamesItem readGame(const Json::Value& game) {
    return {numberIn(game, "gameid", 0),  numberIn(game, "status", notYet), json::text(game, "status_url"),
            json::text(game, "icon_url"), json::text(game, "name_url"),     json::text(game, "app_url"),
            json::text(game, "package"),  json::text(game, "bgimg_url")};
}

// The list names no digest that a package could be checked by, so the player gets it through the browser.
void start(const OurGamesItem& game) {
    if (game.m_nStatus == notYet) return TipLayer::showNotice(localized("coming soon"), 3);
    if (!game.m_strAppUrl.empty()) DeviceBridge::sharedDevice().OpenUrlByBrowserView(game.m_strAppUrl);
}

}  // namespace

OurGamesLayer* OurGamesLayer::create() { return make<OurGamesLayer>(); }

bool OurGamesLayer::init() {
    if (!ModalLayer::init()) return false;
    setKeypadEnabled(true);
    title_ = makeText(title);
    addWindowFrame(*this, title_, "img_mainmenu_erji_dating.png", [this] { onBack(); });
    const auto [width, height] = contentSize();
    addChild(makeStretched({mask, {width / 2, height - maskDepth}}, width));

    auto& games = store().m_vecOurGames;
    list_ = CellList::create({width, cellSize.height}, cellSize, ScrollView::Direction::Horizontal);
    list_->count = [&games] { return std::ssize(games); };
    list_->fillWith<OurGamesTableViewCell>(
        [&games](auto& cell, int index) { cell.showGame(games.at(index)); });
    list_->touched = [&games](int index) { start(games.at(index)); };
    list_->setPosition({0, (height - barHeight - cellSize.height) / 2});
    addChild(list_);
    observe(this, NOTIFICATION_OURGAMES_UPDATED, [this](const Payload&) { onOurGamesUpdated(); });
    return true;
}

void OurGamesLayer::initTitle() {
    title_->setVisible(false);
    title_->parent()->addChild(makeImage({"Pelmar/img_OurGames_Title_zhcn.png", title_->position()}));
}

void OurGamesLayer::onEnter() {
    ModalLayer::onEnter();
    setPosition({0, contentSize().height});
    runAction(moveTo(slideSeconds, {}));
    if (!store().m_vecOurGames.empty()) return onOurGamesUpdated();
    requestOurGames();
    TipLayer::showRemark(localized("loading"), loadingSeconds);
}

void OurGamesLayer::removed() {
    TipLayer::destoryTip();
    ModalLayer::removed();
}

void OurGamesLayer::onBack() {
    if (delegate) delegate->onOurGamesLayerBack();
    stopAllActions();
    runAction(sequence({moveTo(slideSeconds, {0, contentSize().height}), removeSelf()}));
}

void OurGamesLayer::requestOurGames() {
    web::getJson(web::address(SERVICE_WEB, "/api/recommand_games?l=zhcn&c="), this,
                 [this](const auto& answer) { onOurGamesResponse(answer); });
}

void OurGamesLayer::onOurGamesResponse(const std::optional<Json::Value>& answer) {
    const bool isGood = answer && answer->isObject() && (*answer)["result"] == true;
    auto& games = store().m_vecOurGames;
    if (isGood) {
        games.clear();
        for (const auto& game : json::list(*answer, "data")) games.push_back(readGame(game));
        std::erase_if(games, [](const auto& game) { return game.m_nGameID == store().m_nGameServerType; });
    }
    if (!isRunning()) return;
    // The request of an earlier opening may have brought the list meanwhile.
    isGood || !games.empty() ? onOurGamesUpdated()
                             : TipLayer::showNotice(localized("Request more games list failed"));
}

void OurGamesLayer::onOurGamesUpdated() {
    TipLayer::destoryTip();
    if (store().m_vecOurGames.empty()) TipLayer::showNotice(localized("coming soon"));
    list_->showFromStart();
}

void OurGamesTableViewCell::showGame(const OurGamesItem& game) {
    removeAllChildren();
    const auto addPicture = [this](const VornControl& frame, const std::string& path, const char* meanwhile) {
        auto* picture = RemotePicture::create(meanwhile, frame.size);
        picture->setPosition(frame.position);
        addChild(picture);
        picture->showServerPicture(path);
    };
    constexpr const char* nothing = "img_Empty10X10.png";
    addPicture(background, game.m_strBgImgUrl, "Pelmar/img_OurGames_ListItem_DefaultBG.png");
    addPicture(icon, game.m_strIconUrl, nothing);
    addPicture(name, game.m_strNameUrl, nothing);
    if (game.m_nStatus != available) addPicture(badge, game.m_strStatusUrl, nothing);
}

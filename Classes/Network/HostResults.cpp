#include "Answers.h"
#include "CHttpAvatar.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "Json.h"
#include "NetworkMsgSender.h"
#include "Utility.h"
#include "Web.h"
#include "engine/Services.h"

using namespace answers;

namespace {

void takePortrait(const std::string& picture) {
    CHttpAvatar::ShareHttpAvatar().OnCreateAvatarRet(picture);
    post(NOTIFICATION_AVATAR_SELECT_SUCESS, picture);
}

void takeUploadedPortrait(const std::string& picture) {
    post(NOTIFICATION_UPLOAD_AVATAR_SUCESS, picture);
    // An empty name makes the game server look for the new picture.
    sender().ModifyUserInfo(myId(), {{GameServer::enumUserInfoFieldNameAvatar, ""}});
}

auto say(const char* text) {
    return [text](const auto&...) { engine::messageBox(localized("Info"), localized(text)); };
}

auto tell(std::string_view name) {
    return [name](const auto&...) { post(name); };
}

// ---- Purchases in other stores --------------------------------------------

// The game server gives the chips once our web service has heard of the
// purchase, so a report that fails sends the player to the hotline.
void report(const std::string& path, const std::string& details) {
    const auto& settings = engine::Settings::shared();
    const double user = settings.getDouble(LAST_BUYER, settings.getDouble(UD_KEY_STR_UNIID));
    const std::string query = format("%s?uid=%.0f&appid=%d", path, user, Utility::getGameType());
    engine::sendHttp({.url = web::address(SERVICE_PAY, query + details), .method = "POST"}, nullptr,
                     [](const engine::HttpResponse& response) {
                         if (response.ok) return;
                         engine::messageBox(localized("Failed purchase"), localized("Service phone number"));
                     });
}

// Hands on the members that the store's receipt has.
auto reportReceipt(const char* path, std::initializer_list<const char*> members) {
    return [path, names = std::vector(members)](const std::string& receipt, const std::string&) {
        const Json::Value json = json::parse(receipt).value_or(Json::Value());
        std::string details;
        for (const char* name : names)
            details += format("&%s=%s", name, web::encoded(json::text(json, name)));
        report(path, details);
    };
}

}  // namespace

void addHostResults(NetworkMsgReceiver& receiver) {
    receiver.handleHostResult("createavatarret", [](const auto& picture, auto&) { takePortrait(picture); });
    receiver.handleHostResult("uploadavatarret",
                              [](const auto& picture, auto&) { takeUploadedPortrait(picture); });

    receiver.handleHostResult("downloadstart", tell(NOTIFICATION_DOWNLOADSTART));
    receiver.handleHostResult("downloadupdate", [](const std::string& percent, auto&) {
        post(NOTIFICATION_DOWNLOADUPDATE, percent);
    });
    receiver.handleHostResult("downloadover", tell(NOTIFICATION_DOWNLOADOVER));
    receiver.handleHostResult("downloadreload", tell(NOTIFICATION_DOWNLOADRELOAD));
    receiver.handleHostResult("startmyapp", tell(NOTIFICATION_STARTMYAPP));
    receiver.handleHostResult("networkdisabled", tell(NOTIFICATION_NETWORKDISABLED));
    receiver.handleHostResult("mobilenetworkDownload", tell(NOTIFICATION_MOBILENETWORKDOWNLOAD));
    receiver.handleHostResult("mobilenetworkUpdate", tell(NOTIFICATION_MOBILENETWORKUPDATE));

    receiver.handleHostResult("paysucceeded", say("In App Purchase Succeeded!"));
    receiver.handleHostResult("payfailed", say("In App Purchase Failed!"));
    receiver.handleHostResult("isalipayed", [](const std::string& isReady, auto&) {
        if (isReady == "true") store().m_bHasAlipay = true;
    });
    receiver.handleHostResult("HELPER91GETCOMMODITYLISTBEGIN",
                              tell(NOTIFICATION_ON_GET_COMMODITY_LIST_BEGIN));
    receiver.handleHostResult("HELPER91GETCOMMODITYLISTEND", tell(NOTIFICATION_ON_GET_COMMODITY_LIST_END));
    receiver.handleHostResult("GOOGLEOnPurchaseSucceeded",
                              reportReceipt("/pay/google_play", {"userId", "productId", "orderId", "hash"}));
    receiver.handleHostResult("MMBillingOnPurchaseSucceeded",
                              reportReceipt("/pay/chinamobile", {"orderId", "paycode"}));
    receiver.handleHostResult("UnicomOnPurchaseSucceeded",
                              reportReceipt("/index.php/welcome/chinaunicom", {"orderId", "paycode"}));
    receiver.handleHostResult("wpayresult", [](const std::string& result, auto&) {
        report("/pay/weipaiclient", "&result=" + web::encoded(result));
    });
}

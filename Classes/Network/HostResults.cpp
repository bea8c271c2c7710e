/*
 * Registers handlers for results that the host reports by name, and turns them into notifications,
 * message boxes or changes in the data store. The small functions ahead of addHostResults() do the
 * work of the handlers or build them.
 */
#include "Answers.h"
#include "CHttpAvatar.h"
#include "CLanguageManager.h"
#include "ClientGameServer/clientgameserver.pb.h"
#include "NetworkMsgSender.h"
#include "engine/Services.h"

using namespace answers;

namespace {

// The avatar object is told before the observers, so that its own handling has returned when they
// react.
void takePortrait(const std::string& picture) {
    CHttpAvatar::ShareHttpAvatar().OnCreateAvatarRet(picture);
    post(NOTIFICATION_AVATAR_SELECT_SUCESS, picture);
}

void takeUploadedPortrait(const std::string& picture) {
    post(NOTIFICATION_UPLOAD_AVATAR_SUCESS, picture);
    // An empty name makes the game server look for the new picture.
    sender().ModifyUserInfo(myId(), {{GameServer::enumUserInfoFieldNameAvatar, ""}});
}

// The returned lambda ignores whatever arguments the receiver passes. It looks the text up when
// the result arrives, so the language of that moment counts. It keeps only the pointer, so the
// text must be a literal or live as long.
auto say(const char* text) {
    return [text](const auto&...) { engine::messageBox(localized("Info"), localized(text)); };
}

// Holds a view of the name, not a copy, so the name's characters must outlive the handler.
auto tell(std::string_view name) {
    return [name](const auto&...) { post(name); };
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
    // Only the exact text "true" sets the flag; "True" or "1" leaves it as it was.
    receiver.handleHostResult("isalipayed", [](const std::string& isReady, auto&) {
        if (isReady == "true") store().m_bHasAlipay = true;
    });
    receiver.handleHostResult("HELPER91GETCOMMODITYLISTBEGIN",
                              tell(NOTIFICATION_ON_GET_COMMODITY_LIST_BEGIN));
    receiver.handleHostResult("HELPER91GETCOMMODITYLISTEND", tell(NOTIFICATION_ON_GET_COMMODITY_LIST_END));
}

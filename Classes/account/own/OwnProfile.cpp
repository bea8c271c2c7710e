/*
 * Holds the profile rules and server reactions that the editing pages share. Nicknames are checked
 * and put into the local record here without being sent; the other functions tie observers to a
 * page or screen given by the caller.
 */
#include "OwnProfile.h"

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "TipLayer.h"

using namespace engine;

namespace ownProfile {

bool isWellFormed(std::string_view nickname) {
    constexpr std::size_t shortest = 4, longest = 16;
    // Without a space find returns npos, which is not below 16. A space at position 16 or later
    // isn't reported as one, but such a name is too long anyway and gets the length notice.
    const bool hasSpace = nickname.find(' ') < longest;
    if (!hasSpace && nickname.size() >= shortest && nickname.size() <= longest) return true;
    TipLayer::showNotice(hasSpace ? localized("please not use space") : localized("4-14bytes"));
    return false;
}

void setNickname(const std::string& nickname) {
    store().m_MyUserInfo.m_strNickName = nickname;
    post(NOTIFICATION_MAINMENU_MODIFY_NICKNAME);
}

void useUploadedPortraits(Object* page) {
    observe(page, NOTIFICATION_UPLOAD_AVATAR_SUCESS, [](const Payload&) {
        sender().ModifyUserInfo(myId(), {{GameServer::enumUserInfoFieldNameAvatar, ""}});
    });
}

void awaitPickedPortrait(Object* page, std::function<void(const std::string& file)> picked) {
    observe(page, NOTIFICATION_AVATAR_SELECT_SUCESS,
            [page, picked = std::move(picked)](const Payload& payload) {
                if (const std::string file = payload.text(); !file.empty()) picked(file);
                // One answer ends the waiting, even one with an empty file. It comes last, as
                // nothing captured is needed after it.
                NotificationCenter::shared().removeObserver(page, NOTIFICATION_AVATAR_SELECT_SUCESS);
            });
}

void tellRefusals(Object* screen) {
    listen<GameServer::GameServerModifyUserInfoResponse>(
        screen, NOTIFICATION_MODIFYUSERINFO_RESPONSE, [](const auto& answer) {
            if (answer.result() != GameServer::enumResultSuccess)
                TipLayer::showNotice(localized("Profile not saved"));
        });
}

}  // namespace ownProfile

/*
 * Keeps the player's edits and brings them to the server by two ways. Gender and portrait go
 * through sendEdit at once, and a timer reports a missing answer; the nickname only changes the
 * local record and waits in newNickname_ until closeLayer calls sendChanges. The gender marks
 * follow the player's record, not the taps, while genderChoice_ remembers what was tapped last.
 * Heirs call init first and then add the controls, which the update handlers and closeLayer rely
 * on.
 */
#include "PersonalCentre.h"

#include <algorithm>
#include <utility>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "NetworkMsgData.h"
#include "NetworkMsgSender.h"
#include "NotificationNames.h"
#include "OwnProfile.h"
#include "ServerAnswers.h"
#include "TypedLine.h"
#include "engine/Services.h"
#include "needServer.h"

using namespace engine;

namespace {

constexpr int male = 1, female = 0;
constexpr Point signFromButton{40, 0};

constexpr int nicknameBoxLength = 64;

constexpr int firstIndex = PortraitStrip::firstIndex;
constexpr float patience = 15;  // seconds

// Numbers up to one round beside the ring stand for its portraits too.
int portraitOf(int index) {
    constexpr int round = PortraitStrip::portraits, usual = 1;
    // Accepts -4 to 13. Index 2 is portrait 0 and 7 is portrait 5; 8 wraps to 0 and 1 to 5. Adding
    // a round before the remainder keeps it from going negative, and anything outside gives
    // portrait 1.
    if (index < firstIndex - round || index >= firstIndex + 2 * round) return usual;
    return (index - firstIndex + round) % round;
}

}  // namespace

bool PersonalCentre::init(Rect room) {
    if (!StagedPopup::init(room, 0)) return false;
    setClosesOnBackKey();
    // Both start from the record, so a difference between them at closing means that the player
    // chose another gender.
    genderAtOpen_ = genderChoice_ = me().m_nGender;
    ownProfile::useUploadedPortraits(this);
    // Tied to the stage, as the page itself listens to the same notification just below.
    ownProfile::tellRefusals(&stage());
    listen<GameServer::GameServerModifyUserInfoResponse>(
        this, NOTIFICATION_MODIFYUSERINFO_RESPONSE,
        [this](const auto& answer) { onChangeMyAvatarRes(answer); });
    // The handler uses both radio buttons, so addGender must have run before the first update
    // arrives.
    observe(this, NOTIFICATION_UPDATE_MYINFO, [this](const Payload&) { upUserInfoGender(); });
    return true;
}

// ---- Nickname --------------------------------------------------------------

EditBox* PersonalCentre::addNickname(const VornEdit& record) {
    nickname_ = addEdit(record, nicknameBoxLength);
    nickname_->setDelegate(this);
    return nickname_;
}

void PersonalCentre::editBoxEditingDidEnd(EditBox*) {
    const std::string& typed = nickname_->text();
    // A refused text stays in the box but reaches neither the record nor newNickname_.
    if (!checkWords(typed) || !IsContainOk(typed)) return;
    // Once a new name waits, every accepted text replaces it. Say Bella replaced Anna, and the
    // server then put Anna back into the record: typing Anna again equals the record, yet Bella
    // must not stay waiting.
    if (newNickname_ || typed != me().m_strNickName) newNickname_ = typed;
    ownProfile::setNickname(typed);
}

bool PersonalCentre::IsContainOk(const std::string& nickname) { return ownProfile::isWellFormed(nickname); }

// ---- Gender ----------------------------------------------------------------

void PersonalCentre::addGender(Point malePlace, Point femalePlace) {
    const auto add = [this](int gender, const char* sign, Point place) {
        addImage({sign, place + signFromButton});
        auto* button =
            ToggleItem::create({PictureItem::create("personalcenter/gender_normal.png", "", "", nullptr),
                                PictureItem::create("personalcenter/gender_select.png", "", "", nullptr)},
                               [this, gender](auto*) { changeGender(gender); });
        button->setPosition(place);
        menu().add(button);
        return button;
    };
    male_ = add(male, "personalcenter/img_friends_male.png", malePlace);
    female_ = add(female, "personalcenter/img_friends_female.png", femalePlace);
    upUserInfoGender();
}

void PersonalCentre::upUserInfoGender() {
    // The comparison gives 1 for the marked picture and 0 for the plain one. Any gender other than
    // 1 marks the female button.
    male_->setSelectedIndex(me().m_nGender == male);
    female_->setSelectedIndex(me().m_nGender != male);
}

// The mark moves only when the server has agreed.
void PersonalCentre::changeGender(int gender) {
    upUserInfoGender();
    const int askedFor = std::exchange(genderChoice_, gender);
    // A tap is skipped only if it repeats the last choice and the record agrees. With 0 in the
    // record, tapping 1 and then 0 before the answer sends both, so that the last one counts.
    if (gender != askedFor || gender != me().m_nGender)
        sendEdit([gender] { sender().ModifyUserGender(std::to_string(gender)); });
}

// ---- Portrait --------------------------------------------------------------

PortraitStrip* PersonalCentre::addStrip(const PortraitStrip::Look& look, const StripPlaces& places) {
    strip_ = PortraitStrip::create(look);
    strip_->setPosition(places.strip);
    strip_->choose(portraitOf(me().m_nAvatarIndex));
    stage().addChild(strip_);

    const auto addArrow = [&](Point place, int way) {
        auto* arrow =
            addButton({"bn_Personal_scrollview_left.png", "", "", place}, [this, way] { strip_->turn(way); });
        // The way is also the sign of the horizontal scale: -1 mirrors the left arrow's picture
        // for the right one.
        arrow->setScale(static_cast<float>(way) * places.scale, places.scale);
        arrow->takeQuickTaps();
    };
    addArrow(places.left, 1);
    addArrow(places.right, -1);
    addButton({"bn_Personal_scrollview_imgsave.png", "", "", places.save, places.scale},
              [this] { onChangeMyAvatar(); });
    return strip_;
}

void PersonalCentre::onChangeMyAvatar() {
    sendEdit([this] { sender().ModifyUserAvatarIndex(strip_->chosen() + firstIndex); });
}

// ---- The server ------------------------------------------------------------

void PersonalCentre::sendEdit(const std::function<void()>& send) {
    // The lambda holds send by reference, so it may run only while this call lasts.
    needServer(EGTEnterGameType::none, "", [&] {
        send();
        scheduleOnce("unanswered", patience, showNoConnection);
    });
}

void PersonalCentre::onChangeMyAvatarRes(const GameServer::GameServerModifyUserInfoResponse& answer) {
    // A refusal is an answer too, so the timer stops before the result is looked at.
    unschedule("unanswered");
    upUserInfoGender();
    if (answer.result() != GameServer::enumResultSuccess) {
        genderChoice_ = me().m_nGender;  // or closing would put a refused one into the record
        return;
    }
    const bool isPortrait = std::ranges::any_of(answer.kv(), [](const auto& edit) {
        return edit.fieldname() == GameServer::enumUserInfoFieldNameAvatarIndex;
    });
    // Answers to nickname and gender edits arrive here as well; only the player's own portrait
    // edit is confirmed, and with one dialog at a time.
    if (isPortrait && answer.userid() == me().m_uUserID && !saved_) {
        saved_.show(ConfirmationLayer::create(CFTL_OK, localized("The avatar saved successfully"), nullptr),
                    this);
    }
}

void PersonalCentre::closeLayer() {
    // Editing ends first, so that a name still being typed can be taken over before sendChanges
    // looks for it.
    nickname_->endEditing();
    tellClosed();
    removeFromParent();
    sendChanges();
}

void PersonalCentre::sendChanges() {
    const bool isGenderNew = genderChoice_ != genderAtOpen_;
    if (!isGenderNew && !newNickname_) return;
    // Without a login nothing is sent, and the gender stays unchanged in settings and record.
    if (!store().m_bLoggedIn) return showNoConnection();
    if (isGenderNew) {
        Settings::shared().setInt(UD_KEY_INT_GENDER, genderChoice_);
        Settings::shared().flush();
        me().m_nGender = genderChoice_;
    }
    // Puts the waiting name back in case a server record has overwritten it. The message below
    // reads the name from the record, so this must come before it.
    if (newNickname_) ownProfile::setNickname(*newNickname_);
    sender().ModifyUserInfo(me().m_uUserID,
                            {{GameServer::enumUserInfoFieldNameNickname, me().m_strNickName},
                             {GameServer::enumUserInfoFieldNameGender, std::to_string(genderChoice_)}});
}

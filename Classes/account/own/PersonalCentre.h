#pragma once

#include <optional>
#include <string>

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "PortraitStrip.h"
#include "StagedPopup.h"
#include "engine/EditBox.h"

namespace GameServer {
class GameServerModifyUserInfoResponse;
}

// What the personal centres of both lobbies do: the player edits his nickname,
// chooses his gender and one of the built-in portraits. Gender and portrait go to
// the server at once, the nickname when the page closes. An heir lays out the page
// and adds these controls where it wants them.
class PersonalCentre : public StagedPopup, public engine::EditBoxDelegate {
public:
    bool init(engine::Rect room);

    // Marks the gender that the player's record has.
    virtual void upUserInfoGender();

    void closeLayer();
    void close() override { closeLayer(); }

    void editBoxEditingDidEnd(engine::EditBox*) override;

protected:
    engine::EditBox* addNickname(const VornEdit& record);
    // By the places of the two radio buttons; each has its sign to its right.
    void addGender(engine::Point male, engine::Point female);
    struct StripPlaces {
        engine::Point strip, left, right, save;
        float scale = 1;  // of the buttons
    };
    PortraitStrip* addStrip(const PortraitStrip::Look& look, const StripPlaces& places);

    // Saves the portrait in the middle of the strip.
    virtual void onChangeMyAvatar();
    virtual void tellClosed() = 0;

    engine::Ref<engine::EditBox> nickname_;
    engine::Ref<PortraitStrip> strip_;

private:
    static bool IsContainOk(const std::string& nickname);
    void changeGender(int gender);
    void onChangeMyAvatarRes(const GameServer::GameServerModifyUserInfoResponse& answer);
    // Sends an edit if the server can be reached, and tells the player when it
    // can't or doesn't answer.
    void sendEdit(const std::function<void()>& send);
    void sendChanges();

    engine::Ref<engine::ToggleItem> male_, female_;
    PopupSlot<ConfirmationLayer> saved_;
    int genderAtOpen_ = 0, genderChoice_ = 0;
    // Kept here too: a record that the server sends meanwhile still has the old one.
    std::optional<std::string> newNickname_;
};

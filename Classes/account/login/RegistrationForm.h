#pragma once

#include <string>
#include <string_view>

#include "StagedPopup.h"
#include "engine/EditBox.h"

namespace GameServer {
class LoginResponse;
}
namespace engine {
struct HttpResponse;
}

class RegisterLayerDelegate {
public:
    // `left`: the player gave up, and nobody was logged in by the form.
    virtual void onRegisterLayerDidClose(bool /*left*/) {}
};

// A new account: its name, and the password twice. Each row is judged when the
// player leaves a box, the name by the account service, which knows whether it is
// free. The form stays, with its texts, until the game server has accepted the
// account. Its heirs say how it looks.
class RegistrationForm : public StagedPopup, public engine::EditBoxDelegate {
public:
    // The places of the first row; the others follow below it.
    struct Layout {
        engine::Rect room;
        VornControl panel;
        std::string_view ground, frame;
        engine::Point title;
        VornControl field, separator;
        VornControl caption;
        VornEdit box;
        VornText hint;
        engine::Align hintAlign = engine::Align::Right;
        engine::Point status;
        float rowHeight = 0;
        VornButton registerButton, closeButton;
    };
    bool init(const Layout& layout);

    // Whether a text has so many letters, digits and underscores, and nothing else.
    static bool isContainOK(std::string_view text, std::size_t least, std::size_t most);
    static bool isContainIt(std::string_view text, char wanted) { return text.find(wanted) != text.npos; }

    void newRegisterCloseLayer(bool left);
    void close() override { newRegisterCloseLayer(true); }

    void editBoxTextChanged(engine::EditBox* box, const std::string&) override;
    void editBoxEditingDidEnd(engine::EditBox*) override;

    engine::Weak<RegisterLayerDelegate> delegate;

private:
    struct Row {
        engine::Ref<engine::EditBox> box;
        engine::Ref<FittedLabel> hint;
        engine::Ref<engine::Sprite> status;
        bool passed = false;

        const std::string& text() const { return box->text(); }
        void ChangeStatus(bool hasPassed);
        void pass();
        void fail(const char* reason);
        // False for a row that has passed already, or is empty and so shows no verdict.
        bool needsJudging();
    };
    Row addRow(const Layout& layout, int index, const char* caption, const char* placeholder);

    void judgeAccount();
    void judgePassword();
    void judgeConfirmation();
    void SendTestinfoToSer(const std::string& account);
    void TestinfoFromSerResponse(const std::string& account, const engine::HttpResponse& answer);

    void onRegister();
    void onGameServerLoginResponse(const GameServer::LoginResponse& answer);

    Row account_, password_, confirmation_;
};

#pragma once

#include <optional>
#include <span>
#include <string>

#include "ConfirmationLayer.h"
#include "PopupSlot.h"
#include "StagedPopup.h"
#include "engine/EditBox.h"
#include "engine/TableView.h"

namespace engine {
struct HttpResponse;
}

// Account and password, with a list of the saved accounts that fills both. The
// form only sends the login; it closes when one is accepted, and keeps its texts
// after a refusal. Its heirs say how it looks and whom it tells.
class AccountForm : public StagedPopup, public engine::TableViewSource, public engine::TableViewDelegate {
public:
    struct Layout {
        engine::Rect room;
        float dim = usualDim;
        std::span<const VornImage> pictures;
        VornEdit account, password;
        engine::Point toggle, list;  // the list by its upper left corner
        engine::Point forgotPassword;
        std::optional<engine::Point> login, registration;
    };
    bool init(const Layout& layout);

    const std::string& getaccountname() const { return account_->text(); }
    const std::string& getpasswd() const { return password_->text(); }

    void SetAccountListVisible(bool open);
    void newLoginCloseLayer() { close(); }

    int numberOfCellsInTableView(engine::TableView*) override;
    engine::Size cellSizeForTable(engine::TableView*) override;
    engine::TableCell* tableCellAtIndex(engine::TableView* list, int index) override;
    void tableCellTouched(engine::TableView*, engine::TableCell* row) override;

protected:
    void fill(const std::string& account, const std::string& password);
    // The login button was pressed on a phone without a network.
    virtual void noNetwork() {}

private:
    void addButtons(const Layout& layout);
    void onLoginNew();
    void onRegisterNew();
    void onForgetPassword();

    engine::Ref<engine::EditBox> account_, password_;
    engine::Ref<engine::ToggleItem> toggle_;
    PopupSlot<engine::TableView> list_;
    PopupSlot<ConfirmationLayer> help_;
    engine::Point listCorner_;
    engine::Color ink_;

public:
    // ---- Legacy ---------------------------------------------------------------

    void onClose();  // and on to the lobby
    void celldelete(const engine::TableCell& row);
    static void onResetPasswordResponse(const engine::HttpResponse& response);
};

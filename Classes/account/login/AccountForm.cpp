/*
 * Runs the popup in which a player types or picks an account and sends the login. The boxes hold
 * what will be sent, while the saved accounts stay in the store and are read from there for the
 * prefilled texts, the toggle and the table. A press on login checks texts and network, then
 * leaves the sending to logInAndWait; the answer comes separately as a notification, and result 0
 * closes the form. The toggle, a touched row and a deletion all open or close the list through
 * SetAccountListVisible.
 */
#include "AccountForm.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Json.h"
#include "Login.h"
#include "LoginWait.h"
#include "NetworkMsgData.h"
#include "NotificationNames.h"
#include "ServerAnswers.h"
#include "TipLayer.h"
#include "engine/Services.h"

using namespace engine;

namespace {

constexpr int longestAccount = 64, longestPassword = 256;  // characters

constexpr Size rowSize{473, 49}, largestList{477, 144};
constexpr VornImage rowGround{"img_loginlist_cell_bg.png", {238, 24.5f}};
constexpr VornControl rowName{{340, 36}, {281, 25}};
constexpr int nameTag = 10003, listZ = 2;

// Gives null for an index outside the list, so callers also use index 0 to ask whether anything is
// saved. The pointer leads into the store's own list and must not be kept across a change of it.
const AccountInfo* savedAccount(int index) {
    const auto& saved = store().m_Accounts.list;
    return index >= 0 && index < std::ssize(saved) ? &saved[static_cast<std::size_t>(index)] : nullptr;
}

}  // namespace

bool AccountForm::init(const Layout& layout) {
    if (!StagedPopup::init(layout.room, layout.dim)) return false;
    listCorner_ = layout.list;
    ink_ = layout.account.color;
    for (const VornImage& picture : layout.pictures) addImage(picture);
    account_ = addEdit(layout.account, longestAccount);
    password_ = addEdit(layout.password, longestPassword);
    password_->setMode(EditBox::Mode::Password);
    // Entry 0 is what the form opens with; with nothing saved, nothing is filled in.
    if (const auto* last = savedAccount(0)) fill(last->m_strAccount, last->m_strPassword);
    addButtons(layout);

    listen<GameServer::LoginResponse>(this, NOTIFICATION_GAMESERVER_LOGIN_RESPONSE,
                                      [this](const auto& answer) {
                                          if (answer.result() == 0) newLoginCloseLayer();
                                      });
    return true;
}

void AccountForm::addButtons(const Layout& layout) {
    const auto add = [this](const char* picture, std::optional<Point> place, void (AccountForm::*pressed)()) {
        // A button without a place in the layout is not added. forgotPassword is a plain Point, so
        // that button is there in every layout.
        if (place) addButton({picture, "", "", *place}, [this, pressed] { (this->*pressed)(); });
    };
    add("img_loginlist_register_account.png", layout.registration, &AccountForm::onRegisterNew);
    add("img_loginlist_forgetpasswd_word.png", layout.forgotPassword, &AccountForm::onForgetPassword);
    add("img_loginlist_login_new.png", layout.login, &AccountForm::onLoginNew);

    // Picture 0 belongs to the closed list, picture 1 to the open one. SetAccountListVisible sets
    // the index itself, so the picture is right also when a touched row closes the list.
    toggle_ = ToggleItem::create({PictureItem::create("bn_Login_popbox_open.png", "", "", nullptr),
                                  PictureItem::create("bn_Login_popbox_close.png", "", "", nullptr)},
                                 [this](auto*) { SetAccountListVisible(!list_); });
    toggle_->setPosition(layout.toggle);
    toggle_->setVisible(savedAccount(0));
    menu().add(toggle_);
}

void AccountForm::fill(const std::string& account, const std::string& password) {
    account_->setText(account);
    password_->setText(password);
}

// ---- The buttons -----------------------------------------------------------

void AccountForm::onLoginNew() {
    if (getaccountname().empty() || getpasswd().empty()) {
        return TipLayer::showNotice(localized("Failed to sign in, please check username and password"));
    }
    if (!store().IsNetWorkStatusOk()) return noNetwork();
    logInAndWait("login...", [this] { login::withAccount(getaccountname(), getpasswd()); });
}

void AccountForm::onRegisterNew() {
    newLoginCloseLayer();
    post(NOTIFICATION_REGISTER_NEWREGISTER);
}

void AccountForm::onForgetPassword() {
    help_.show(ConfirmationLayer::create(CFTL_OK, localized("ForgetPassword"), nullptr), this);
}

void AccountForm::onClose() {
    newLoginCloseLayer();
    post(NOTIFICATION_GOTO_MAINMENU);
}

void AccountForm::onResetPasswordResponse(const HttpResponse& response) {
    const auto answer = json::parse(response.body);
    // A reset is reported by the bare text success or by JSON whose result is 1, and both need an
    // HTTP success. The parsed answer may be empty, so it is tested before it is read.
    const bool isReset =
        response.ok && (response.body == "success" || (answer && json::number(*answer, "result") == 1));
    TipLayer::showNotice(localized(isReset ? "Reset password success, login your email to get password"
                                           : "reset password failed"));
}

// ---- The saved accounts ----------------------------------------------------

void AccountForm::SetAccountListVisible(bool open) {
    toggle_->setSelectedIndex(open ? 1 : 0);
    if (!open) return list_.close();
    // No higher than its rows: the empty rest would take the touches of what lies below.
    const float rows = rowSize.height * static_cast<float>(numberOfCellsInTableView(nullptr));
    // Two accounts need 2 * 49 = 98; three would need 147 and are cut to 144.
    const Size size{largestList.width, std::min(largestList.height, rows)};
    auto* list = TableView::create(this, size);
    list->setTableDelegate(this);
    list->setBouncing(false);
    // The layout gives the upper left corner, so the height is taken off: from 691, a list 98 high
    // is placed at 593.
    list->setPosition(listCorner_ - Point{0, size.height});
    list_.show(list, &stage(), listZ);
}

int AccountForm::numberOfCellsInTableView(TableView*) {
    return static_cast<int>(store().m_Accounts.list.size());
}

Size AccountForm::cellSizeForTable(TableView*) { return rowSize; }

TableCell* AccountForm::tableCellAtIndex(TableView* list, int index) {
    const auto* saved = savedAccount(index);
    if (!saved) return nullptr;
    auto* row = list->dequeueCell();
    if (!row) {
        row = TableCell::create();
        row->addChild(makeImage(rowGround));
        auto* name = FittedLabel::create("", 24, rowName.size, Align::Left, "Arial");
        name->setColor(ink_);
        place(name, rowName);
        row->addChild(name, 0, nameTag);
    }
    // Done for new and reused rows alike, since a reused one still carries the name it showed
    // before.
    row->childAs<FittedLabel>(nameTag)->setText(saved->m_strAccount);
    return row;
}

void AccountForm::tableCellTouched(TableView*, TableCell* row) {
    if (const auto* saved = savedAccount(row->index())) fill(saved->m_strAccount, saved->m_strPassword);
    SetAccountListVisible(false);
}

void AccountForm::celldelete(const TableCell& row) {
    const auto* saved = savedAccount(row.index());
    if (!saved) return;
    // The name is copied because saved points into the list that is about to change; saved is not
    // used after this call.
    store().deleteoneinfo(std::string(saved->m_strAccount), row.index());
    const bool isAnyLeft = savedAccount(0);
    toggle_->setVisible(isAnyLeft);
    // Opening again creates a table whose height fits the remaining rows. After the last deletion
    // the list closes and the toggle is hidden.
    SetAccountListVisible(isAnyLeft);
}

/*
 * Sets up the account form either as part of another screen or as a dialog with a subtitle, and
 * tells a delegate when it closes.
 */
#include "loginlistlayer.h"

#include "AccountDialog.h"
#include "Layout.h"

using namespace engine;

namespace {

constexpr VornImage subtitle{"img_loginlist_LoginLabelBT.png", {324, 778}};

constexpr VornImage fields[] = {
    {"img_login_input.png", {718, 366}},
    {"img_loginlist_Account.png", {534, 366}},
    {"img_login_input.png", {718, 296}},
    {"img_loginlist_Password.png", {534, 296}},
};
// Login and registration have no place here, so the form adds neither button and leaves both to
// the screen around it.
constexpr AccountForm::Layout embedded{
    .room = {{0, 0}, wideSize},
    .dim = 0,
    .pictures = fields,
    .account = {black, "email can't be empty", "img_Empty10X10.png", {320, 44}, {736, 366}},
    .password = {black, "psw can't be empty", "img_Empty10X10.png", {230, 44}, {691, 296}},
    .toggle = {924, 366},
    .list = {480, 334},
    .forgotPassword = {882, 296},
    .login = {},
    .registration = {}};

}  // namespace

loginlistlayer* loginlistlayer::create(Form form) { return make<loginlistlayer>(form); }

bool loginlistlayer::init(Form form) {
    form_ = form;
    if (!AccountForm::init(form == Form::Embedded ? embedded : accountDialogLayout(black))) return false;
    if (form == Form::Dialog) addImage(subtitle);
    return true;
}

void loginlistlayer::close() {
    // The delegate hears of the closing first, while the base class has not yet begun to close the
    // form.
    if (delegate) delegate->onNewLoginDidClose();
    AccountForm::close();
}

/*
 * Fills in the layout of the account dialog, with its pictures, text boxes and buttons at fixed
 * places and only the ink colour left to the caller.
 */
#include "AccountDialog.h"

namespace {

constexpr VornImage pictures[] = {
    {"img_loginlist_newbackground.png", {323, 616}},
    {"img_loginlist_LoginLabelT.png", {324, 836}},
    {"img_login_input.png", {323, 723}},
    {"img_loginlist_Account.png", {143, 723}},
    {"img_login_input.png", {323, 617}},
    {"img_loginlist_Password.png", {143, 617}},
    {"img_login_separateLine.png", {323, 501}},
};

}  // namespace

AccountForm::Layout accountDialogLayout(engine::Color ink) {
    // Login and registration both have a place here, so the form adds both buttons. The layout
    // only refers to the pictures, so their array has to outlive it.
    return {.room = {{0, 248}, {640, 640}},
            .pictures = pictures,
            .account = {ink, "email can't be empty", "img_Empty10X10.png", {310, 44}, {341, 723}},
            .password = {ink, "psw can't be empty", "img_Empty10X10.png", {370, 44}, {371, 617}},
            .toggle = {522, 723},
            .list = {85, 691},
            .forgotPassword = {440, 540},
            .login = engine::Point{320, 433},
            .registration = engine::Point{200, 540}};
}

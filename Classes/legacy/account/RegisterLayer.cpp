/*
 * Gives the shared registration form the measures and pictures of one particular look and adds the
 * wording on its button; everything else comes from RegistrationForm.
 */
#include "RegisterLayer.h"

using namespace engine;

namespace {

// In a space of 800 x 480.
constexpr float smaller = 0.75f;
// The room is 480 wide and starts at 160, which leaves 160 free on either side of the 800.
constexpr RegistrationForm::Layout layout{
    .room = {{160, 0}, {480, 480}},
    .panel = {{450, 400}, {400, 230}},
    .ground = "img_loginlist_newbackground.png",
    .frame = "img_login_input.png",
    .title = {400, 412},
    .field = {{366, 46}, {387, 339}},
    .separator = {{380, 3}, {400, 122}},
    .caption = {{}, {260, 339}, smaller},
    .box = {black, "", "img_Empty10X10.png", {260, 34}, {438, 339}},
    .hint = {"", {255, 0, 0}, "Arial", 18, {280, 28}, {458, 301}},
    .hintAlign = Align::Left,
    .status = {590, 339},
    .rowHeight = 80,
    .registerButton = {"bn_Register_newRegister.png", "", "", {400, 85}, smaller},
    .closeButton = {"common/img_mainmenu_erji_close.png", "", "", {605, 412}, smaller}};

}  // namespace

RegisterLayer* RegisterLayer::create() { return make<RegisterLayer>(); }

bool RegisterLayer::init() {
    if (!RegistrationForm::init(layout)) return false;
    // The wording is a picture of its own and takes place and scale from the button's entry, so
    // the two move together.
    menu().addChild(makeImage({"bn_Register_newRegister_Word.png", layout.registerButton.position, smaller}));
    return true;
}

#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {
class Object;
}

// What all pages share on which the player edits his own profile.
namespace ownProfile {

// Whether a nickname has 4 to 16 bytes and no space; if not, the player is told why.
bool isWellFormed(std::string_view nickname);

// The nickname becomes the player's at once; who wants the server to know sends it.
void setNickname(const std::string& nickname);

// For as long as the page lives: a picture that was uploaded becomes the portrait.
void useUploadedPortraits(engine::Object* page);

// The file of the next picture that the player picks on his phone, if he does.
void awaitPickedPortrait(engine::Object* page, std::function<void(const std::string& file)> picked);

// For as long as the screen lives: says so when the server refuses an edit.
void tellRefusals(engine::Object* screen);

}  // namespace ownProfile

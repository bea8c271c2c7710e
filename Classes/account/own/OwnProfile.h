#pragma once

#include <functional>
#include <string>

namespace engine {
class Object;
}

// What all pages share on which the player edits his own profile.
namespace ownProfile {

// Whether a nickname is free of forbidden words; if not, the player is told.
bool isDecent(const std::string& nickname);

// The nickname becomes the player's at once; who wants the server to know sends it.
void setNickname(const std::string& nickname);

// For as long as the page lives: a picture that was uploaded becomes the portrait.
void useUploadedPortraits(engine::Object* page);

// The file of the next picture that the player picks on his phone, if he does.
void awaitPickedPortrait(engine::Object* page, std::function<void(const std::string& file)> picked);

// For as long as the screen lives: says so when the server refuses an edit.
void tellRefusals(engine::Object* screen);

}  // namespace ownProfile

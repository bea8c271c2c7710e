#pragma once

#include <string>
#include <string_view>

// Texts from the table "phone_text.conf".
namespace GameText {

// What a phone number's first seven digits tell, such as its carrier; empty for
// an unknown one.
std::string PhoneText(std::string_view number);

}  // namespace GameText

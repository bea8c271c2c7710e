#pragma once

#include <string>
#include <string_view>

// What a phone number's first seven digits tell, such as its carrier.
namespace GameText {

// Reads "prefix = text" lines, once; those with a "#" are remarks.
void LoadPhoneNumber(std::string_view file);

// Empty for an unknown number.
std::string PhoneText(std::string_view number);

}  // namespace GameText

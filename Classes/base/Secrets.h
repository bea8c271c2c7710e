#pragma once

#include <string>
#include <string_view>

// Passwords at rest. The key belongs to this program on this machine, and each
// encrypted text belongs to one owner, such as an account: it opens for nobody
// else.
namespace secrets {

// Safe to store as text; empty when the host keeps no key for us.
std::string lock(std::string_view text, std::string_view owner);
// Keeps it in a setting. One that holds the text already stays as it is: locked anew, it
// would have to be written again.
void save(std::string_view setting, std::string_view text, std::string_view owner);

// The text again. One that was stored before passwords were encrypted comes
// back as it is; one that can't be opened comes back empty.
std::string unlock(std::string_view stored, std::string_view owner);
bool isLocked(std::string_view stored);

}  // namespace secrets

#pragma once

#include <string_view>

namespace mail {

// Sends a mail, header lines and all, from the support's account to itself; the
// account stands in the settings. It waits for the outcome, ten seconds at most.
// A server that isn't on this machine must speak TLS.
bool sendToSupport(std::string_view content);

}  // namespace mail

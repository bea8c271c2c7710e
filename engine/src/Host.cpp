/*
 * Holds a plain pointer to the host activity, which setHost() must set before host() is called.
 */
#include "engine/Host.h"

#include <stdexcept>

namespace engine {
namespace {

HostActivity* current = nullptr;

}  // namespace

HostActivity& host() {
    if (!current) throw std::logic_error("setHost() must come before host()");
    return *current;
}

void setHost(HostActivity* host) { current = host; }

}  // namespace engine

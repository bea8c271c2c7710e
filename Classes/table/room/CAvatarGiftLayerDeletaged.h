#pragma once

#include <cstdint>

namespace engine {
class MenuItem;
}

// What the gifts beside the seats need of their table: who sits where, and an ear for taps.
class CAvatarGiftLayerDeletaged {
public:
    virtual int getUIposFromUserID(std::uint64_t /*userId*/) { return -1; }   // -1: not on the screen
    virtual std::uint64_t getUserIDFromUIpos(int /*position*/) { return 0; }  // 0: nobody
    virtual void onAvatarGiftItemClick(engine::MenuItem*) {}
};

#include "engine/Object.h"

#include <algorithm>
#include <vector>

namespace engine {
namespace {

// Objects that nobody keeps, or didn't when they came here. Never destroyed:
// owners in static places let go after main() has returned.
std::vector<Object*>& waiting() {
    static auto& list = *new std::vector<Object*>;
    return list;
}

}  // namespace

Object::Object() { wait(); }

Object::~Object() {
    if (waiting_) std::ranges::replace(waiting(), this, nullptr);
    if (!life_) return;
    life_->object = nullptr;
    if (life_->watchers == 0) delete life_;
}

void Object::wait() {
    if (std::exchange(waiting_, true)) return;
    waiting().push_back(this);
}

void Object::retain() {
    ++owners_;
    left_ = false;
}

void Object::release() {
    if (--owners_ > 0) return;
    left_ = true;
    wait();
}

// A dying object lets go of others, which join the list while it is walked.
void Object::endFrame() {
    auto& list = waiting();
    for (std::size_t i = 0; i < list.size(); ++i) {
        Object* object = list[i];
        if (!object) continue;
        object->waiting_ = false;
        if (object->owners_ == 0) delete object;
    }
    list.clear();
}

Life* watch(const Object& object) {
    if (!object.life_) object.life_ = new Life{const_cast<Object*>(&object), 0};
    ++object.life_->watchers;
    return object.life_;
}

void unwatch(Life* life) {
    if (life && --life->watchers == 0 && !life->object) delete life;
}

}  // namespace engine

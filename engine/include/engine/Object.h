#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

class Object;

// What a weak reference asks whether its object is still there.
struct Life {
    Object* object;
    int watchers;
};

// A counted object. It never dies in the middle of a frame: an object that
// nobody keeps goes when the frame is over. So create() may hand out a plain
// pointer, and a screen may remove itself inside its own callback and go on
// reading its members. Main thread only, and always made with new: the frame
// loop deletes it.
class Object {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    void retain();
    void release();

    // False once the last owner has let go, though the object still lives to
    // the end of the frame. Nobody calls back into such an object.
    bool isWanted() const { return !left_; }
    int owners() const { return owners_; }

    // Frees all objects that nobody keeps; the frame loop calls it.
    static void endFrame();

protected:
    virtual ~Object();

private:
    friend Life* watch(const Object& object);
    void wait();

    int owners_ = 0;
    bool left_ = false;     // had an owner and lost the last one
    bool waiting_ = false;  // on the list that endFrame() walks
    mutable Life* life_ = nullptr;
};

Life* watch(const Object& object);
void unwatch(Life* life);

// Owns an object together with others.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) {
        if (object_) object_->retain();
    }
    Ref(const Ref& other) : Ref(other.object_) {}
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (object_) object_->release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    operator T*() const { return object_; }

private:
    T* object_ = nullptr;
};

// Points to an object without owning it and turns null by itself when the
// object goes. T may also be a callback interface, as long as the thing behind
// it is an Object and inherits both publicly; else this throws std::bad_cast.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* target) : target_(target) {
        if (target) life_ = watch(asObject(*target));
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Weak(const Ref<U>& other) : Weak(static_cast<T*>(other.get())) {}
    Weak(const Weak& other) : Weak(other.get()) {}
    Weak(Weak&& other) noexcept
        : target_(std::exchange(other.target_, nullptr)), life_(std::exchange(other.life_, nullptr)) {}
    ~Weak() { unwatch(life_); }
    Weak& operator=(Weak other) noexcept {
        std::swap(target_, other.target_);
        std::swap(life_, other.life_);
        return *this;
    }

    T* get() const { return life_ && life_->object && life_->object->isWanted() ? target_ : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    operator T*() const { return get(); }

private:
    static const Object& asObject(const T& target) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return target;
        } else {
            return dynamic_cast<const Object&>(target);
        }
    }

    T* target_ = nullptr;
    Life* life_ = nullptr;
};

// The body of nearly every create(): constructs a T and runs its init(); null
// when init() fails. The object lives to the end of the frame unless kept.
template <class T, class... Args>
T* make(Args&&... args) {
    T* object = new T;
    if (object->init(std::forward<Args>(args)...)) return object;
    return nullptr;
}

}  // namespace engine

#pragma once

#include "ModalLayer.h"

// Holds the one pop-up of its kind that a screen shows. A new one replaces the
// old; one that left by itself is forgotten.
template <class T>
class PopupSlot {
public:
    T* show(T* popup, engine::Node* parent, int z = engine::Node::keep) {
        close();
        shown_ = popup;
        if (popup) parent->addChild(popup, z);
        return popup;
    }

    void close() {
        if (T* popup = shown_) popup->removeFromParent();
        shown_ = nullptr;
    }

    T* get() const { return shown_ && shown_->parent() ? shown_.get() : nullptr; }
    T* operator->() const { return get(); }
    explicit operator bool() const { return get(); }

private:
    engine::Weak<T> shown_;
};

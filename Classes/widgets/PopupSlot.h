#pragma once

#include "ModalLayer.h"

// Holds the one pop-up of its kind that a screen shows. A new one replaces the
// old; one that left by itself is forgotten. While a pop-up that answers the
// back key is open, its opener doesn't.
template <class T>
class PopupSlot {
public:
    T* show(T* popup, engine::Node* parent, int z = engine::Node::keep) {
        close();
        shown_ = popup;
        if (popup) parent->addChild(popup, z);
        return popup;
    }

    // The same over a screen that answers the back key itself.
    T* showOver(engine::Layer* opener, T* popup, int z = engine::Node::keep) {
        close();
        // Behind another pop-up it is that one which gives the key back.
        if (popup && opener->isKeypadEnabled()) {
            opener->setKeypadEnabled(false);
            popup->gone = [opener = engine::Weak<engine::Layer>(opener)] {
                if (opener) opener->setKeypadEnabled(true);
            };
        }
        return show(popup, opener, z);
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

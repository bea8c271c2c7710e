#pragma once

#include <string>
#include <vector>

#include "ModalLayer.h"
#include "engine/EditBox.h"

// Where a prize is mailed to.
struct MailAddress {
    std::string name, idCard, contact, address;
};

class DidodaMailInfoLayerDelegate {
public:
    virtual void onDidodaMailInfoLayerDidClose() {}  // without an address
    virtual void onDidodaMailInfoLayerDidCloseWithInfo(const MailAddress&) {}
};

// Asks where to mail a prize. What was accepted last is filled in again; in the
// settings it stands encrypted, like a password.
class DidodaMailInfoLayer : public ModalLayer {
public:
    static DidodaMailInfoLayer* create();
    bool init() override;

    engine::Weak<DidodaMailInfoLayerDelegate> delegate;
    void close() override;

private:
    void onOK();

    std::vector<engine::Ref<engine::EditBox>> boxes_;
};

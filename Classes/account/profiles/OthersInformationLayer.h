#pragma once

#include <cstdint>

#include "ModalLayer.h"
#include "SuserFullInfo.h"

class OthersInformationLayerDelegate {
public:
    virtual void onOthersInformationLayerDidClose() {}
};

// Who sits at a seat: a small panel beside his portrait, centred on the pop-up's
// position. It asks no server, since the table knows its players, and it goes
// with the next touch beside it.
class OthersInformationLayer : public ModalLayer {
public:
    static OthersInformationLayer* create();
    bool init() override;

    // Once, right after creating it.
    void setInitUserInfo(const SuserFullInfo& user);
    void close() override;

    engine::Weak<OthersInformationLayerDelegate> delegate;

private:
    void addLine(int line, const char* caption, const std::string& value);

    std::uint64_t user_ = 0;

public:
    // ---- Legacy ---------------------------------------------------------------

    void AddFrends();
};

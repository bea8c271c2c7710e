#pragma once

#include "ModalLayer.h"

// As the server numbers them.
enum class SafeBoxOperation : int { deposit = 1, withdrawal = 2 };

// Tells how many chips have just gone into the safe or come out of it. Its button
// leads back to the safe.
class CSafeBoxMessageBox : public ModalLayer {
public:
    static CSafeBoxMessageBox* create(SafeBoxOperation operation);
    bool init(SafeBoxOperation operation);

private:
    void addSentence(SafeBoxOperation operation);
};

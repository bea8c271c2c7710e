#pragma once

#include <string>

#include "CImgNum.h"
#include "engine/Layer.h"

// The task of the room, beside the table, and the voucher that it earned.
class NewTaskInRoomLayer : public engine::ColorLayer {
public:
    struct Task {
        std::string name;
        int vouchers = 0;
        int voucherKind = 0;  // 1 exchange, 2 match tickets
        std::string award;    // told in words in place of vouchers
    };

    // A small sign with what can be won; offline it tells that one has to play
    // online for it. It stays until the table takes it away.
    static NewTaskInRoomLayer* createTask(const Task& task);
    static NewTaskInRoomLayer* createOffline();

    // Over the whole table: the vouchers just won. Holds back the events of the
    // hand and leaves by itself after four seconds.
    static NewTaskInRoomLayer* createVoucher(int count);

    void removed() override;

private:
    template <class T, class... Args>
    friend T* engine::make(Args&&... args);
    using Build = void (NewTaskInRoomLayer::*)(const Task& task);
    bool init(Build build, const Task& task, float dim);

    void buildSign(const Task& task);
    void buildOffline(const Task& task);
    void buildVoucher(const Task& task);
    void addLine(const std::string& text, float height, float fontSize, const char* font,
                 engine::Color color);
    void remindBeginner();

    bool locks_ = false;
};

#pragma once

#include <string>
#include <string_view>

// A prepaid phone card, and what it is to pay for.
struct T_ShenZhouFuPayInfo {
    std::string orderId;
    std::string productName;
    std::string price;      // whole yuan
    std::string faceValue;  // of the card
    std::string cardNumber;
    std::string cardPassword;
    std::string cardType;  // "0" China Mobile, "1" Telecom, "2" Unicom
    std::string productId;
};

// The gateway that cashes phone cards. Number and password leave the program
// only as the host has encrypted them, and are kept nowhere.
namespace ShenZhouFuInterface {

// Sends the card; the game server tells later whether it was good. False when
// nothing could be sent.
[[nodiscard]] bool payByShenZhouFu(const T_ShenZhouFuPayInfo& payment);

// Empty when the host can't encrypt.
std::string GetDESEncodeCardInfoByCardPrice(const std::string& faceValue, const std::string& number,
                                            const std::string& password);

// The gateway's percent coding, which leaves only letters and digits as they are.
std::string URLEncode(std::string_view text);
std::string URLDecode(std::string_view text);

}  // namespace ShenZhouFuInterface

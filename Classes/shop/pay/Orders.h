#pragma once

#include <functional>
#include <string>

#include "Product.h"

class NetworkMsgReceiver;

// What the player has ordered, from his tap to the receipt. An order is his alone, and
// outlives the pop-up, the connection and his login: it is bought also when he has
// closed everything meanwhile. But one wish is paid once, however often he has tried,
// and by the way that he chose last.
namespace orders {

// Asks our web service for an order id, and hands the purchase to its channel when the
// id is granted; else the player is told why not. Whoever asked hears the end, and
// whether the player may try again there.
using Ended = std::function<void(bool mayTryAgain)>;
void place(const ProductInfoNew& wish, const std::string& carrier, Ended ended);
// The same for Alipay and what is sold without our order id: it only has to be signed.
void placeSigned(const ProductInfoNew& wish);

// An order that has waited for so many seconds is overdue. It may still be granted, but
// not when the player has ordered something else instead.
inline constexpr float patience = 10;

// ---- Receipts (pay/Receipts.cpp) -------------------------------------------

// Some stores confirm a payment with a receipt, perhaps when somebody else is the player
// or in the next run. So they get an order only after this. Without an id they give
// it one of their own.
void awaitReceipt(PayType way, const std::string& id = "");

// Once, at the start: tells our web service of each receipt and its buyer.
void addAnswers(NetworkMsgReceiver& receiver);

}  // namespace orders

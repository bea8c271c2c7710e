#pragma once

#include <concepts>
#include <limits>
#include <type_traits>

// Chips, coupons and the like change by numbers that a server names. A sum
// or product beyond the range of its type stays at the end of it.

template <std::signed_integral T>
void increase(T& amount, std::type_identity_t<T> change) {
    using Limits = std::numeric_limits<T>;
    if (__builtin_add_overflow(amount, change, &amount)) amount = change < 0 ? Limits::min() : Limits::max();
}

template <std::signed_integral T>
void decrease(T& amount, std::type_identity_t<T> change) {
    using Limits = std::numeric_limits<T>;
    if (__builtin_sub_overflow(amount, change, &amount)) amount = change > 0 ? Limits::min() : Limits::max();
}

template <std::signed_integral T>
T product(T amount, std::type_identity_t<T> factor) {
    using Limits = std::numeric_limits<T>;
    T result = 0;
    if (!__builtin_mul_overflow(amount, factor, &result)) return result;
    return (amount < 0) == (factor < 0) ? Limits::max() : Limits::min();
}

#pragma once

#include <string_view>

#include "SettingsKeys.h"

// The settings that only paying needs. Each value must be the one that the service
// at the other end knows; keys and addresses are empty until somebody sets them.

// clang-format off
inline constexpr std::string_view ORDER_KEY = "service.order_key";  // signs the request for an order id
inline constexpr std::string_view DEFAULT_TRADE_NUMBER = "service.default_trade_number";  // for Alipay, without an order id
inline constexpr std::string_view SERVICE_SMS_GATEWAY = "service.sms_gateway";
inline constexpr std::string_view SMS_GATEWAY_KEY = "service.sms_gateway_key";
inline constexpr std::string_view SERVICE_CARD_GATEWAY = "service.card_gateway";  // prepaid phone cards
inline constexpr std::string_view CARD_MERCHANT_ID = "service.card_merchant_id";
inline constexpr std::string_view CARD_MERCHANT_KEY = "service.card_merchant_key";  // signs the form
inline constexpr std::string_view CARD_MERCHANT_NAME = "service.card_merchant_name";
inline constexpr std::string_view CARD_MERCHANT_MAIL = "service.card_merchant_mail";
inline constexpr std::string_view CARD_KEY = "service.card_key";  // the host encrypts the card with it
inline constexpr std::string_view UNICOM_APP_KEY = "service.unicom_app_key";
inline constexpr std::string_view UNICOM_COMPANY_CODE = "service.unicom_company_code";
inline constexpr std::string_view UNICOM_MERCHANT_ID = "service.unicom_merchant_id";

#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

// What a player has ordered, in order.
struct Orders {
    struct Order {
        std::string id, payCode, product;
        int yuan = 0;
        bool isPaid = false;
    };
    std::vector<Order> all;
};

// How the product behind a table's purchase button is paid for.
struct SaleAtTheTable {
    std::string payCode = "0001";
};

// The client's settings for paying: the gateways' address, and the keys that
// this server checks signatures with.
std::map<std::string_view, std::string> paySettings(const std::string& webAddress);

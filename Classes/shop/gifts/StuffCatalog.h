#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "StuffType.h"

namespace engine {
class Object;
}

// A category of props or gifts.
struct StuffCatalog {
    std::int32_t id = 0;
    std::string pic;   // path on the picture server; may be empty
    std::string type;  // text key of its name
};

// A prop or a gift on sale.
struct StuffOnSale {
    std::int32_t id = 0;
    std::string name;
    std::int64_t price = 0;
    std::string pic;
    std::int32_t category = 0;
};

// What the web service has on sale. Each request calls back once: with nothing
// when it failed, or when the answer is of no use.
template <class Row>
using TakeRows = std::function<void(std::optional<std::vector<Row>> rows)>;

void queryStuffCatalog(StuffType type, engine::Object* target, TakeRows<StuffCatalog> done);
void queryStuff(StuffType type, std::int32_t category, engine::Object* target, TakeRows<StuffOnSale> done);

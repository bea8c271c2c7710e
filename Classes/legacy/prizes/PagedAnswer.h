#pragma once

#include <cstdint>
#include <utility>
#include <vector>

// A list that the server sends in several messages, each with the number of its
// request and the last with an end mark. Nobody sees half of it.
template <class Item>
class PagedAnswer {
public:
    // Forgets the list and waits for the pages of this request.
    void expect(std::uint32_t session) {
        session_ = session;
        isAwaited_ = true;
        arriving_.clear();
        items_.clear();
    }

    // True when this page has completed the list. Pages of another request, and
    // those after the end, are dropped.
    bool take(const auto& page, const auto& itemsOfPage) {
        if (!isAwaited_ || page.sessionid() != session_) return false;
        arriving_.insert(arriving_.end(), itemsOfPage.begin(), itemsOfPage.end());
        if (!page.end()) return false;
        isAwaited_ = false;
        items_ = std::exchange(arriving_, {});
        return true;
    }

    std::vector<Item>& items() { return items_; }

private:
    std::uint32_t session_ = 0;
    bool isAwaited_ = false;
    std::vector<Item> arriving_, items_;
};

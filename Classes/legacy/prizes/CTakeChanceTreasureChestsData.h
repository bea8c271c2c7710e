#pragma once

#include <cstdint>
#include <string>
#include <vector>

// The kinds of prizes, as the server numbers them.
enum class PrizeKind { card = 0, goods = 1, inGame = 2 };

struct STakeChanceAward {
    std::int32_t productId = 0;
    std::string picture;  // path on the picture server
    int count = 0;
    PrizeKind kind = PrizeKind::inGame;
};

// What the player has won in the present run of the lottery.
class CTakeChanceTreasureChestsData {
public:
    static constexpr int mostAwards = 9;

    struct Types {
        bool goods = false, cards = false, inGame = false;
    };

    static CTakeChanceTreasureChestsData& sharedData();
    static void destroyData() { sharedData().cleanData(); }

    // The same prize again raises its count. One that finds no room still counts as its kind.
    void addAward(const STakeChanceAward& award);
    void removeAward(std::int32_t productId);
    void cleanData() { *this = {}; }

    int getAwardsCount() const { return static_cast<int>(awards_.size()); }
    const STakeChanceAward* getAward(int index) const;  // null when there is none
    bool isAwardExist(std::int32_t productId) const;
    int getIndexByUrl(const std::string& picture) const;  // -1 when there is none

    // The kinds that were won.
    void sureTypes(PrizeKind kind);
    void resetTypes() { types_ = {}; }
    Types getTypes() const { return types_; }
    bool hasRealTypeAwards() const { return types_.goods; }
    bool hasCardsTypeAwards() const { return types_.cards; }
    bool hasGameTypeAwards() const { return types_.inGame; }

private:
    std::vector<STakeChanceAward> awards_;
    Types types_;
};

#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace GameServer {
class BaggageInfo;
class BasicUserInfo;
class DetailUserInfo;
class PaySuccessNotify;
}  // namespace GameServer

// A badge that a player wears.
struct SFlagInfo {
    int m_nFlagID = -1;
    int m_nFlagPurview = -1;
    std::string m_strFlagImg;
    std::string m_strFlagName;
    int m_nFlagEffectiveDay = -1;
    int m_nFlagPrice = -1;
};

// Function cards of one kind; kind 0 kicks a player out of the table.
struct SFuncCard {
    int m_nCardType = 0;
    int m_nCardCount = 0;
};

// What the client knows about one player. The data store holds one for the
// player himself, one for each seat of the table and one for each user whose
// record was asked for.
struct SuserFullInfo {
    std::uint64_t m_uUserID = 0;
    std::string m_strNickName;
    std::string m_strAvatar;     // path on the picture server; empty without an own picture
    int m_nAvatarIndex = -1;     // a built-in picture; -1 for none
    int m_nGender = 0;           // 1 male
    std::int64_t m_llScore = 0;  // chips
    int m_nExperience = 0;
    int m_nKingFrameLevel = 0;
    int m_nWealthFrameLevel = 0;
    int m_nVipLevel = 0;
    std::vector<int> m_vecIdentity;
    std::vector<SFlagInfo> m_vecFlagInfo;
    std::vector<SFuncCard> m_vecFuncCards;
    int m_nGameTurnSum = 0;        // hands played in the current period
    int m_nContinuousWinTime = 0;  // hands won in a row
    int m_nTotalBuy = 0;

    // At the table; -1 and 0 when not seated.
    int m_nTableID = -1;
    int m_nSeatID = -1;
    std::int64_t m_llTakeInScore = 0;
    std::int64_t m_llTakeInLeftScore = 0;    // what of it he hasn't staked
    std::int64_t m_llScoreUsedThisTurn = 0;  // what he has staked in this hand
    bool m_bPlaying = false;                 // in a hand; the table tells

    // Known once the full record was asked for.
    int m_nWinCount = 0;
    int m_nLostCount = 0;
    int m_nDrawCount = 0;
    std::string m_strGift;
    int m_nSpeakerCount = 0;  // loudspeaker messages left
    std::int64_t m_llTotalBuyChips = 0;
    std::int64_t m_llVipLastEffectiveTime = 0;
    std::int64_t m_llVipLeftSeconds = 0;
    std::string m_strUserEmail;

    // The backpack; kept for the player himself only.
    int m_nCoupon = 0;
    int m_nHuaFeiQuan = 0;              // phone-credit vouchers
    int m_nCanSaiQuan = 0;              // match tickets as the user record tells them
    int m_nCanSaiQuanCount = 0;         // match tickets as the backpack tells them
    int m_nSignCardCount = 0;           // cards to make up for a missed sign-in
    int m_nNoteCardDeviceLeftDays = 0;  // days left of the card recorder
    std::int64_t m_llCofferChips = 0;   // chips in the safe box
    int m_nFirstBuyStatus = 0;
    std::array<bool, 4> m_bFirstBuy{};  // the first purchases of 5, 10, 30 and 50 yuan are made

    // An update of the program, as the update page shows it.
    bool hasNewVersion() const { return m_nUpdateNumber > 100; }
    int m_nUpdateNumber = 0;
    std::string m_strUpdateText;
    std::array<std::string, 5> m_strUpdateExtra;

    // Take over what a message of the server says. Optional fields that it
    // lacks keep their value; lists are replaced.
    void takeBasic(const GameServer::BasicUserInfo& info);
    void takeFuncCards(const GameServer::BasicUserInfo& info);
    void takeDetail(const GameServer::DetailUserInfo& info);
    void takeBackpack(const GameServer::BaggageInfo& backpack);
    void takePayment(const GameServer::PaySuccessNotify& message);
    void takeFirstBuyStatus(int status);

    void sitDown(int table, int seat, std::int64_t chips);
    void takeIn(std::int64_t chips) { m_llTakeInScore = m_llTakeInLeftScore = chips; }
    void standUp();  // stays at the table
};

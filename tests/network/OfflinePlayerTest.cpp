#include "CDataManager.h"
#include "CLocalDataManagerImp.h"
#include "OnADevice.h"

class OfflinePlayer : public OnADevice {};

TEST_F(OfflinePlayer, OfflineChipsLastAndEndAtTheirLimits) {
    CLocalDataManagerImp player;
    EXPECT_EQ(player.GetMyScore(), 0);
    player.AddMyScore(1500);
    player.AddMyScore(-2000);
    EXPECT_EQ(player.GetMyScore(), -500);
    engine::Settings::shared().load(folder / "settings");  // the next run
    EXPECT_EQ(player.GetMyScore(), -500);

    player.AddMyScore(INT64_C(1) << 40);
    EXPECT_EQ(player.GetMyScore(), INT32_MAX);
    player.AddMyScore(-(INT64_C(1) << 40));
    EXPECT_EQ(player.GetMyScore(), INT32_MIN);
}

TEST_F(OfflinePlayer, TheOfflinePlayerHasAName) {
    const CLocalDataManagerImp player;
    EXPECT_EQ(player.GetMyNickname(), "default nickname");
    engine::Settings::shared().setString(UD_KEY_STR_USERNICKNAME, "关羽");
    EXPECT_EQ(player.GetMyNickname(), "关羽");
    CDataManager::sharedDataManager().m_MyUserInfo.m_strNickName = "张飞";
    EXPECT_EQ(player.GetMyNickname(), "张飞");
    CDataManager::sharedDataManager().m_MyUserInfo = {};
}

#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "CImgNum.h"
#include "FittedLabel.h"
#include "RemotePicture.h"
#include "engine/Layer.h"

struct SFlagInfo;

// The picture file of a built-in portrait; -1 for any.
std::string portraitName(int index);
// That of a membership's badge; empty for a level without one.
std::string vipBadgeName(int level);

// A player as a portrait in a frame, with name and chips once they are set. It stands centred on
// its place and reports a touch at once. Colour and opacity reach all its parts.
class ControlAvatar : public engine::Layer {
public:
    using Callback = std::function<void(ControlAvatar* sender)>;

    // An empty frame name takes the portrait's.
    static ControlAvatar* create(const std::string& portrait, const std::string& frame, Callback callback);
    // With a second frame over the first that tells the player's identity.
    static ControlAvatar* create1(const std::string& portrait, const std::string& frame,
                                  const std::string& identity, Callback callback);
    bool init(const std::string& portrait, const std::string& frame, const std::string& identity,
              Callback callback);

    // Chooses the portrait: offline the path is a picture file; online one of
    // the built-in ones by its index, -1 for any.
    void setAvatarWithUrl(const std::string& path, int gender, int index);
    void setAvatarWithFullPath(const std::string& path);  // an empty one changes nothing
    // The player's own picture follows when it has come from the net.
    void loadPortrait(const std::string& url) { portrait_->load(url); }
    void setBackground(int frameType, int identityKind);

    void setNickName(const std::string& name);  // its first ten characters
    void setScore(std::int64_t chips);
    void ShowScore(bool shown);
    void ShowOffLinesp(bool offline);
    void setGrey(bool grey);
    void setEnabled(bool enabled);

    void SetUIPos(int seat) { seat_ = seat; }
    int GetUIPos() const { return seat_; }
    void AddVipsp(int) {}
    void RemoveVipsp() {}

    void setColor(engine::Color color) override;
    void setOpacity(float opacity) override;
    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void addLabels();

    Callback callback_, challenge_;
    std::string firstFrame_;
    engine::Ref<engine::ProgressBar> ring_;
    engine::Ref<engine::Node> scoreText_;
    engine::Ref<RemotePicture> portrait_;
    engine::Ref<engine::Sprite> frame_, identity_;
    engine::Ref<FittedLabel> name_;
    engine::Ref<CImgNum> chips_;
    engine::Ref<engine::Sprite> chipsIcon_, offline_;
    int seat_ = 0;
    bool enabled_ = true, grey_ = false, isChallenged_ = false;

public:
    // ---- Legacy ---------------------------------------------------------------

    void setNickNameColor(engine::Color color) { name_->setColor(color); }
    void setScoreStr(const std::string& text);  // in place of the chips, until they are set again
    bool IsGrey() const { return grey_; }

    // Marks that go by themselves: won, lost, all in.
    void AddWinsp(bool isMe, bool atThreeCards = false);  // that game has one mark for all
    void AddLosersp();
    void AddGZYZsp();
    // While it wears the mark of a challenge, a touch goes to this callback.
    void setPKTarget(Callback callback) { challenge_ = std::move(callback); }
    void AddPKsp();
    void RemovePKsp();

    void AddCoupon(std::int64_t amount);
    void UpdateCoupon(std::int64_t amount);
    void DeleteCoupon();

    // A ring that runs out from so many per cent, and turns from green to red. At
    // half and at the end it posts NOTIFICATION_TIMING_TIMEOUT.
    void setProgressTimer(engine::ProgressBar* ring);
    void ShowTiming(int seconds, float percent);
    void RunProcess(int seconds, float percent);
    void setProgressValue(float percent);
    float getProgressValue() const { return ring_ ? ring_->percentage() : 0; }

    // Up to four badges: the program's own pictures first, then those of the picture server.
    void AddIdentitysp(int vipLevel, const std::vector<SFlagInfo>& flags, bool compact);
    void AddIdentitysp(const std::vector<std::string>& pictures, const std::vector<std::string>& paths,
                       bool compact);
    static void SetIdentityspWithUrl(RemotePicture& badge, const std::string& path);

    // A second counter for name and chips, on a ground of its own. The others do nothing without it.
    void createNewAvatarBg(const std::string& picture, engine::Point place);
    void setOtherAvartar();  // moves it below the portrait
    void setNewUserName(const std::string& name);
    void setNewUserScore(std::int64_t chips);
    void DrawNum(std::int64_t chips, engine::Point middle);
    void RemoveChildExpectTag(const std::vector<int>& kept);  // 10000 is its coin, 10001 the name
    void SetTrackSpriteOrder();                               // lifts the frame to its height
};

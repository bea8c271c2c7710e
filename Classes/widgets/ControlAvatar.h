#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "CImgNum.h"
#include "FittedLabel.h"
#include "RemotePicture.h"
#include "engine/Layer.h"

// The picture file of a built-in portrait; -1 for any.
std::string portraitName(int index);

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

    void setColor(engine::Color color) override;
    void setOpacity(float opacity) override;
    void onEnter() override;
    bool ccTouchBegan(const engine::Touch& touch) override;

private:
    void addLabels();

    Callback callback_;
    engine::Ref<RemotePicture> portrait_;
    engine::Ref<engine::Sprite> frame_, identity_;
    engine::Ref<FittedLabel> name_;
    engine::Ref<CImgNum> chips_;
    engine::Ref<engine::Sprite> chipsIcon_, offline_;
    int seat_ = 0;
    bool enabled_ = true;
};

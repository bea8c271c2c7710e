#pragma once

#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"

// Has the host download the newer version, and shows how much is left. When that
// is over, or the player cancels, the notice board begins anew.
class DownLoadMessage : public engine::ColorLayer {
public:
    static DownLoadMessage* create();
    bool init() override;
    void onEnter() override;

private:
    void startDownloads();
    void onDownLoadUpdate(float percent);

    engine::Ref<engine::ProgressBar> bar_;
    engine::Ref<engine::Label> percent_;
};

#pragma once

#include "MyProfileLayer.h"
#include "PopupSlot.h"
#include "StagedPopup.h"

class MyInformationLayerDelegate {
public:
    virtual void onMyInformationLayerDidClose() {}
};

enum class MyInformationType { profile = 1, tools = 2, none = 3 };

// Two tabs about the player himself: his profile and his tools. Only the page of
// the open tab exists.
class MyInformationLayer : public StagedPopup, public MyProfileLayerDelegate {
public:
    static MyInformationLayer* create();
    bool init() override;
    void onEnter() override;

    // Opens a tab, unless it is open.
    void setCurrentType(MyInformationType type);
    void onShowMyProfile() { setCurrentType(MyInformationType::profile); }
    void onShowMyTool() { setCurrentType(MyInformationType::tools); }

    void closeLayer();
    void close() override { closeLayer(); }
    void onMyProfileLayerDidClose() override { closeLayer(); }
    void onMyProfileLayerDidLogout() override;

    engine::Weak<MyInformationLayerDelegate> delegate;

private:
    engine::Node* makePage(MyInformationType type);
    void askTabsFirst();

    MyInformationType type_ = MyInformationType::none;
    PopupSlot<engine::Node> page_;
    engine::Ref<engine::Sprite> highlight_;
};

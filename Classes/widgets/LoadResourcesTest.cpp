/*
 * Expands compact lists of picture names into full file paths and hands them all to the engine's
 * loader in one call. The work sits in the constructor of a single static object, so asking for
 * the instance is what starts it. The object has no fields: it keeps neither the list nor any
 * progress, and serves only to make the loading happen once. To add a picture, put its name into
 * the row of its folder, or its full path into the list of grounds.
 */
#include "LoadResourcesTest.h"

#include <sstream>
#include <string>
#include <vector>

#include "engine/Sprite.h"

namespace {

// The table's cards come first.
constexpr struct {
    // Ends in a slash, because the name is appended to it directly.
    const char* folder;
    // Names without their extension, separated by spaces. The compiler joins neighbouring string
    // literals without anything between them, so each line but the last of a row must end in a
    // space. Without it, the last name of that line and the first of the next would become one
    // name of a file that does not exist.
    const char* names;
} pictures[] = {
    {"card/",
     "img_Card_1 img_Card_2 img_Card_3 img_Card_4 img_Card_5 img_Card_6 img_Card_7 img_Card_8 img_Card_9 "
     "img_Card_10 img_Card_11 img_Card_12 img_Card_13 img_Card_Back img_Card_Back_Small img_Card_BK "
     "img_Card_Card02 img_Card_Card4E img_Card_Card4F img_Card_Color_0 img_Card_Color_10 "
     "img_Card_Color_20 img_Card_Color_30 img_Card_Color_small_0 img_Card_Color_small_10 "
     "img_Card_Color_small_20 img_Card_Color_small_30 img_Card_Dark img_Card_dizhu img_Card_Highlight "
     "img_Card_laizi_Small img_Card_liewen img_Card_Waring img_CardAvatar_11 img_CardAvatar_12 "
     "img_CardAvatar_13"},
    {"quendal/",
     "backpack_buqian backpack_coupon backpack_duihuanquan_presenthuafei_s01 "
     "backpack_duihuanquan_presentjindou_s01 backpack_grid backpack_naba backpack_numbers "
     "backpack_recordcard backpack_refresh backpack_safebox backpack_tip backpack_title "
     "backpack_yiyuanAdd_s01 backpack_yiyuanAdd_s02 backpack_yiyuanAdd_s03 "
     "backpack_yiyuanAddCanClick_s01 backpack_yiyuanBlueBar_s01 backpack_yiyuanBlueBar_s02 "
     "backpack_yiyuanGreenBar_s01 backpack_yiyuanGreenBar_s02 backpack_yiyuanjuan backpack_yiyuanLog "
     "backpack_yiyuanNumberBar backpack_yiyuanSub_s01 backpack_yiyuanSub_s02 backpack_yiyuanSub_s03 "
     "backpack_yiyuanSubCanClick_s01 backpack_yiyuanTitle backpack_yiyuanWhiteBar "
     "backpack_yiyuanWhiteCover Best_list_Wang BestList_awarddesk BestList_benzhou BestList_haveaward "
     "BestList_help BestList_jindu BestList_linjian BestList_noward BestList_renminbei BestList_Rotat "
     "BestList_shenfu BestList_thum BestList_tt1 BestList_tt2 BestList_tt4 BestList_tt41 "
     "BestListAward_deskx BestListAward_deskx1 BestListEx BestListEx1 BestListLEFTRIGHT "
     "bn_FristPay_Close_s01 bn_FristPay_Close_s02 bn_FristPay_GetFristbag_s01 bn_MainMenu_account_s01 "
     "bn_MainMenu_account_s02 bn_MainMenu_backpack_s01 bn_MainMenu_backpack_s02 bn_MainMenu_BestList_s01 "
     "bn_MainMenu_BestList_s02 bn_MainMenu_Expiry_s01 bn_MainMenu_Expiry_s02 bn_MainMenu_Mall_s01 "
     "bn_MainMenu_Mall_s02 bn_MainMenu_rotor_s01 bn_MainMenu_rotor_s02 bn_MainMenu_Sigin_s01 "
     "bn_MainMenu_Sigin_s02 bn_MainMenu_special_price_s01 bn_MainMenu_special_price_s02 "
     "bn_Retroactive_Sigin_Button_s01 bn_sigin_button_s01 bn_Signature_Close_s01 "
     "bn_Signature_PullDown_s01 bn_SpeedinessBuy_buyButton_s01 bn_SpeedinessBuy_buyButton_s02 "
     "bn_Speedinessbuy_Close_s01 bn_Speedinessbuy_Close_s02 download_bt1 download_bt2 download_genxin "
     "download_quxiaogenxin download_splitline help_service help_title img_add img_FristPay_arrows "
     "img_mall_title_words img_MatchList_NoSig img_MatchList_YesSig img_package img_sigin_baoxiang "
     "img_Sigin_colormenber img_Sigin_hint_jiantou img_Sigin_jindou1 img_Sigin_jindou2 img_Sigin_jindou3 "
     "img_Sigin_jindou4 img_SiginCard_background img_SiginReward_Awarded img_Signature_daysground "
     "img_Signature_gou img_Signature_PullDown_Enable img_Signature_runasquan img_SignatureLayer_Chests "
     "img_SignatureLayer_progressbg img_SignatureLayer_Sigined img_SignatureLayer_Tabs "
     "img_SignatureLayer_Tabsup img_venue_danji img_venue_doudizhu img_venue_majiang img_venue_pingshi "
     "img_venue_puke img_venue_yingsanzhang imgSignatureLayer_reward leftright safe_danqianjindu "
     "safe_get safe_get1 safe_input safe_save safe_save1 safe_savejindu safebox_commonmsg "
     "safebox_getjindu safebox_ok safebox_password safebox_savejindu safebox_split safebox_title "
     "shangcheng_first shangcheng_frame shangcheng_hot shangcheng_tab1 shangcheng_tab2"},
    {"wheel/",
     "auto btnbg btnclose btnpay btnpayword btnstart btnstart1 btnstartword chip exchange point point2 "
     "smalllight sortnum wan yesauto"},
};

// Up to 12 MB each until they are first drawn, so only those that would hold up
// their screen for several frames.
constexpr const char* grounds[] = {"img_GamePlay_Background.jpg",
                                   "common/img_mainmenu_erji_bg.png",
                                   "quendal/img_BestListDDZXList_BackGround.png",
                                   "quendal/BestList_desksub.png",
                                   "quendal/img_Signature_background.png",
                                   "wheel/bg.png",
                                   "wheel/bg2.png",
                                   "wheel/biglight.png",
                                   "wheel/circle.png",
                                   "wheel/describe.png"};

}  // namespace

LoadResourcesTest& LoadResourcesTest::getInstance() {
    // A static local is constructed when control first passes here, and the language guarantees
    // that this happens once even if several threads call at the same time.
    static LoadResourcesTest all;
    return all;
}

LoadResourcesTest::LoadResourcesTest() {
    std::vector<std::string> files;
    for (const auto& [folder, names] : pictures) {
        std::istringstream words(names);
        // Reading by >> skips any run of spaces and ends with the row, so the space at the end of
        // a line adds no empty name. In the first row, "card/" and "img_Card_1" give
        // "card/img_Card_1.png". Since ".png" is fixed here, a picture of another type can't stand
        // in the table.
        for (std::string name; words >> name;) files.push_back(folder + name + ".png");
    }
    // These are complete paths with their extensions, one of them a .jpg, so they are taken as
    // they are. They follow the small pictures in the list.
    files.insert(files.end(), std::begin(grounds), std::end(grounds));
    // The list is given away here and is not used again.
    engine::loadPictures(std::move(files), nullptr, nullptr);
}

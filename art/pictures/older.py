"""Older screens. They place things in a space of 568 x 320; the sizes here are those of the window, twice as large."""

from drawing.cards import fan, small_card
from drawing.kit import *
from drawing.lobby import game_name
from drawing.people import *
from drawing.screens import *

from .families import GREY, PRESSED, each

LOBBY = {
    "img_MainMenu_Background_up.png": title_bar(1136, 80),
    "img_MainMenu_GameName_jindian.png": game_name("经典斗地主"),
    "img_MainMenu_GameName_zavaru.png": game_name("抢地主"),
    **each("bn_MainMenu_account_s{}.png", PRESSED, lambda state: plate_button(116, 80, "我的", "person", state=state)),
    "bn_MainMenu_SystemNotice_s02.png": plate_button(78, 76, "公告", "loudspeaker", state="pressed"),
    "bn_MainMenu_Help_s02.png": plate_button(78, 76, "帮助", "help", state="pressed"),
    "bn_MainMenu_BestList_s01.png": plate_button(116, 80, "排行", "trophy"),
    "bn_MainMenu_Exchange_s01.png": plate_button(116, 80, "兑换", "ticket"),
    "bn_MainMenu_Mall_s01.png": plate_button(116, 80, "商城", "cart"),
    "bn_MainMenu_Settings_s01.png": plate_button(116, 80, "设置", "settings"),
    **each("bn_MainMenu_Task_s{}.png", PRESSED, lambda state: plate_button(78, 76, "任务", "check", state=state)),
    "mainmenu/bn_MainMenu_QuickStart.png": button(228, 80, "快速开始"),
    **each(
        "img_MainMenu_ExchangeDidOda_{}.png",
        {"light": halo(120), "star1": sparkle(48), "star2": sparkle(36)},
        lambda light: light,
    ),
    "img_Fristpay_twinkle_effect.png": sparkle(60),
}

GAME_TILES = {
    "img_MainMenuDUV_GeneralBg.png": tile(164, 190, "", Picture(0, 0, "")),
    "img_MainMenu_GeneralHot.png": badge_hot(56, "热"),
    "img_MainMenu_GeneralLock.png": icon(50, "lock"),
    **each(
        "img_MainMenuDUV_{}Icon.png",
        {
            "Normal": fan(100, ("A", "spade"), ("K", "heart")),
            "Joy": emblem(100, "flame"),
            "Offline": emblem(100, "phone", "blue"),
            "TournamentHL": emblem(100, "trophy", "gold"),
            "Slots": emblem(100, "star"),
            "Roulette": wheel(100),
            "MoreGame": emblem(100, "plus", "blue"),
        },
        lambda art: art,
    ),
    **each(
        "zhcn/img_MainMenuDUV_{}.png",
        {
            "NormalDescribe": "经典场",
            "JoyDescribe": "抢地主",
            "OfflineDescribe": "单机",
            "TournamentHLDescribe": "比赛场",
            "SlotsTitle": "老虎机",
            "RouletteTitle": "轮盘",
            "MoreGameTitle": "更多游戏",
        },
        lambda name: lettering(130, 36, name),
    ),
}

BACK = {
    "common/img_mainmenu_erji_back_bg.png": plate_button(116, 64),
    "common/img_mainmenu_erji_back_words.png": lettering(80, 36, "返回", "gold"),
    "common/img_mainmenu_erji_select.png": tab(240, 60),
    "common/img_mainmenu_erji_pop_bg.png": panel(756, 432),
    "img_mallback_s01.png": back_button(116, 62),
}

LOTTERY = {
    "bn_GamePlay_OnlineRewardTexas_s01.png": emblem(110, "chest", "wine"),
    "img_TakeChance_TreasureChestsOpen.png": open_chest(120),
    "img_TakeChance_Cell.png": cell(120, 120),
    "img_TakeChanceAward_ImageDefault.png": group(88, 88, (icon(64, "help"), 0, 0)),
    "img_TakeChance_GridLight.png": group(150, 150, (halo(150), 0, 0), (avatar_frame(126, "white"), 0, 0)),
    "img_TakeChance_WinnerBG.png": panel(400, 370, "cream"),
    "img_TakeChanceAward_Background.png": panel(560, 390),
    "img_Didoda_Background.png": page(1136, 640),
    "img_Didoda_TitleBar.png": title_bar(1136, 94),
    "bn_Didoda_Tab.png": tab(220, 62, on=False),
    "bn_Didoda_TabOpen.png": plate_button(220, 62, tone="jade"),
    "img_DidodaPurchase_StuffItemBackground.png": row(912, 104),
    "bn_DidodaPurchase_Exchange.png": button(158, 70),
    "img_DidodaTransaction_Columns.png": field(936, 54, "dark"),
    "img_DidodaMailInfo_Background.png": panel(620, 440),
    **each("bn_TakeChance_Add_s{}.png", GREY, lambda state: round_button(56, "plus", "blue", state)),
    **each("bn_TakeChance_Reduce_s{}.png", GREY, lambda state: round_button(56, "minus", "blue", state)),
    **each("bn_TakeChance_Start_s{}.png", GREY, lambda state: button(188, 84, "开始", state=state)),
}

FORMS = {
    "img_SitdownCfg_bg.png": panel(408, 388),
    **each("bn_SitdownCfg_OK_s{}.png", PRESSED, lambda state: button(128, 60, "", "gold", state)),
    **each("bn_SitdownCfg_Cancel_s{}.png", PRESSED, lambda state: button(128, 60, "", "blue", state)),
    **each("bn_SitdownCfg_Add_s{}.png", PRESSED, lambda state: round_button(48, "plus", "blue", state)),
    **each("bn_SitdownCfg_Lessen_s{}.png", PRESSED, lambda state: round_button(48, "minus", "blue", state)),
    "img_SitdownCfg_SliderTrack.png": bar_ground(300, 18),
    "img_SitdownCfg_SliderProgress.png": bar_fill(300, 18),
    "img_SitdownCfg_SliderThumb.png": thumb(46),
    "bn_Sure2BuyGift_BuyGift2User_s01.png": button(288, 66),
    "bn_Sure2BuyGift_BuyGift2All_s01.png": button(288, 66, "", "blue"),
    **each("bn_Sure2BuyGift_Cancel_s{}.png", PRESSED, lambda state: button(288, 66, "", "blue", state)),
    **each("img_BuyGift_{}.png", {"normal": "red", "selected": "wine"}, lambda tone: emblem(64, "gift", tone)),
    "img_Name_Background.png": field(280, 48),
    "img_YourAddress_Background.png": field(390, 48),
    "img_SignIn_Mark.png": icon(48, "pin", "lacquer"),
    "img_Feedback_Describe_input_background.png": field(420, 160),
}

OTHER_TABLES = {
    "bn_GamePlay_BetChipsTop_s01.png": button(162, 62, "确定"),
    "img_GamePlay_BetChipsBackground.png": panel(180, 450),
    "Particle/stars.png": sparkle(30),
    "Particle/glow.png": halo(30),
    "img_BetChips_sliderTrack.png": bar_ground(250, 20),
    "img_BetChips_sliderProgress.png": bar_fill(250, 20),
    "img_BetChips_sliderThumb.png": thumb(48),
    "img_GamePlayBar_Chips.png": beans(36, 1),
    "img_Table_Table.png": oval_table(570, 320),
    "Baccarat/img_Table_BaccaratTable.png": oval_table(620, 400),
    "img_Player_CountDownProgress.png": avatar_frame(90, "white"),
    "niuniu_qiangzhuang/img_Player_CountDownProgress.png": avatar_frame(90, "white"),
    "img_Player_MyAvatarBackground.png": avatar_frame(100, "plain"),
    **each("niuniu_qiangzhuang/bn_RecordList_Close_s{}.png", GREY, lambda state: close_button(48, state)),
    "niuniu_qiangzhuang/img_PopupWindows_RecordList_Background.png": panel(332, 580),
    "niuniu_qiangzhuang/img_RecordList_ListItemBackground.png": hairline(310),
    "niuniu_qiangzhuang/img_shenzhoufu_pay_valuechoice_button_normal.png": radio(44, False),
    "niuniu_qiangzhuang/img_shenzhoufu_pay_valuechoice_button_selected.png": radio(44),
}

# From the highest down; a card is its rank and the first letter of its suit.
POKER_HANDS = [
    "As Ks Qs Js 10s", "9h 8h 7h 6h 5h", "Qs Qh Qc Qd 4s", "Js Jh Jc 7d 7s", "Kc 10c 8c 5c 2c",
    "8s 7h 6c 5d 4s", "9s 9h 9c Kd 3s", "As Ah 6c 6d 2s", "10s 10h Kc 7d 4s", "As Jh 8c 5d 3s",
]  # fmt: skip
THREE_CARD_HANDS = {
    "豹子": "As Ah Ac",
    "同花顺": "Qh Jh 10h",
    "金花": "Kc 9c 4c",
    "顺子": "8s 7h 6d",
    "对子": "Js Jd 5c",
    "单张": "Ad 10s 6h",
}


def hand_ranks(width, hands, apart, height, names=()):
    """One hand a row, with its name or with room for it."""
    suits = {name[0]: name for name in ("spade", "heart", "club", "diamond")}
    top = -apart * (len(hands) - 1) / 2 - 5
    cards = [
        small_card(height, card[:-1], suits[card[-1]]).at(44 - width / 2 + place * height * 0.82, top + line * apart)
        for line, hand in enumerate(hands)
        for place, card in enumerate(hand.split())
    ]
    captions = [words(name, 26, "#ffd800", width / 2 - 70, top + line * apart) for line, name in enumerate(names)]
    return Picture(width, 628, panel(width, 628, "ink").svg + "".join(cards + captions))


# Made by the program, but never brought to the screen today
UNSEEN = {
    "img_ok.png": lettering(60, 30, "确定"),
    "img_cancel.png": lettering(80, 30, "取消"),
    "img_mission_show.png": strip(300, 60),
    "img_CoinGift_Title_zhcn.png": ribbon(340, 76, "每日奖励"),
    "img_CoinGift_LoginRewards_zhcn.png": lettering(160, 36, "登录奖励"),
    "zhcn/bn_CoinGift_MoreChips_Words_zhcn_s01.png": lettering(96, 30, "更多金豆"),
    "zhcn/bn_CoinGift_OK_Words_zhcn_s01.png": lettering(90, 30, "确定", "ink"),
    "img_CardTypeTip_Background_Texas.png": hand_ranks(370, POKER_HANDS, 58, 46),
    "YingSanZhang/img_CardTypeTip_Background_YSZ.png": hand_ranks(
        310, THREE_CARD_HANDS.values(), 96, 62, THREE_CARD_HANDS
    ),
    "img_sidelayer_sidesprite.png": panel(120, 400, "ink"),
    "img_sidelayer_open.png": round_button(48, "right"),
    "img_sidelayer_close.png": round_button(48, "left"),
}

PICTURES = [LOBBY, GAME_TILES, BACK, LOTTERY, FORMS, OTHER_TABLES, UNSEEN]

"""The card table: cards, buttons, bubbles, effects and the end of a hand."""

from drawing.cards import *
from drawing.effects import *
from drawing.kit import *
from drawing.people import *
from drawing.table import *

from .families import GREY, LANGUAGES, PRESSED, each

RANK_NUMBERS = dict(enumerate(("A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"), 1))
SUIT_NUMBERS = {0: "diamond", 10: "club", 20: "heart", 30: "spade"}

CARDS = {
    "card/img_Card_BK.png": face(),
    "card/img_Card_Back.png": back(),
    "card/img_Card_Back_Small.png": count_plate(),
    "card/img_Card_Waring.png": count_warning(),
    "card/img_Card_Card02.png": card("2", "diamond"),
    "card/img_Card_Card4E.png": joker(colour=False),
    "card/img_Card_Card4F.png": joker(),
    "card/img_Card_Dark.png": veil(),
    "card/img_Card_Highlight.png": bright_frame(),
    "card/img_Card_liewen.png": crack(),
    "card/img_Card_dizhu.png": landlord_corner(),
    "card/img_Card_laizi_Big.png": group(80, 56, (wild_suit(42, 42), 17, 0)),  # where the big suit stood
    "card/img_Card_laizi_Small.png": wild_suit(40, 40),
    **each("card/img_Card_{}.png", RANK_NUMBERS, rank),
    **each("card/img_Card_Color_{}.png", SUIT_NUMBERS, big_suit),
    **each("card/img_Card_Color_small_{}.png", SUIT_NUMBERS, small_suit),
    **each("card/img_CardAvatar_{}.png", {11: "J", 12: "Q", 13: "K"}, figure),
}

GROUND = {
    "img_GamePlay_Background.jpg": felt(),
    "doudizhu/img_GameplayDUV_Titlebar.png": head_strip(),
    "bisai/img_GameplayDUV_Titlebar_bs.png": head_strip(score=False),
    "img_GamePlay_infoMationBar.png": info_bar(),
    "img_GamePlaybar_Avatar.png": info_head(),
    "img_SingleInfo_jifen.png": info_caption("star", "积分"),
    "img_SingInfo_Winrate.png": info_caption("cup", "胜率"),
    "img_SingleInfo_Title.png": info_caption("hat", "头衔"),
    "img_NTIRL_ShowType_bg.png": prize_prompt(),
    "doudizhu/img_Gameplay_RestCardBackground.png": card_counter(),
    "img_Trusteeshipbeijin_DUV.png": Picture(1136, 176, box(1136, 176, 0, fill("#04120f"))),  # over the whole hand
}

# Captions over the empty pills. Those of the gold pill are dark, those of the blue one are light.
CAPTIONS = {
    "OutCard": ("出牌", "ink"),
    "Three": ("3分", "ink"),
    "JiaoDiZhu": ("叫地主", "ink"),
    "QiangDiZhu": ("抢地主", "ink"),
    "JiaBei": ("加倍", "ink"),
    "Start": ("开始", "ink"),
    "MingPaiStart": ("明牌开始", "ink"),
    "MingPai": ("明牌", "ink"),
    "Pass": ("不出", "cream"),
    "Prompt": ("提示", "cream"),
    "ReSelect": ("重选", "cream"),
    "One": ("1分", "cream"),
    "Two": ("2分", "cream"),
    "BuYao": ("不叫", "cream"),
    "BuQiang": ("不抢", "cream"),
    "BuJiaBei": ("不加倍", "cream"),
}


def captions():
    for name, (caption, tone) in CAPTIONS.items():
        for language in LANGUAGES:
            for state in ("01", "02", "03"):
                yield f"doudizhu/bn_GamePlay_{name}_{language}_s{state}.png", lettering(
                    130, 44, caption, "grey" if state == "03" else tone
                )


BUTTONS = {
    **each("doudizhu/bn_GamePlay_OperationDUV_s{}.png", GREY, lambda state: button(176, 72, "", "blue", state)),
    **each("doudizhu/bn_GamePlay_Start_DUV_s{}.png", GREY, lambda state: button(176, 72, "", "gold", state)),
    **dict(captions()),
    **each("bn_GamePlay_ChatTexas_s{}.png", GREY, lambda state: round_button(66, "chat", "blue", state)),
    **each("bn_Hall_Back_s{}.png", GREY, lambda state: round_button(66, "back", "red", state)),
    **each("doudizhu/bn_MainMenu_Settings_s{}.png", GREY, lambda state: round_button(66, "settings", "blue", state)),
    **each("doudizhu/bn_GamePlayDUV_JiPaiQi_s{}.png", GREY, lambda state: round_button(66, "cards", "blue", state)),
    **each("bn_GamePlay_MenuTopRight_s{}.png", PRESSED, lambda state: round_button(66, "menu", "blue", state)),
    **each(
        "bn_GamePlay_Side{}.png",
        {"Chat": "chat", "Xiaolaba": "loudspeaker", "Mall": "cart"},
        lambda sign: round_button(54, sign, "blue"),
    ),
    "bn_GamePlay_PurchaseDirect_s01.png": button(88, 54, "购买", "green"),
    "bn_Trusteeshipbtn_DUV_s01.png": button(228, 74, "取消托管"),
    "quendal/chongzhi.png": group(60, 64, (round_button(60, "plus", "gold"), 0, 0)),
    "quendal/chongzhicircle.png": halo(90),
}

BUBBLES = {
    # The words stand 8 above the middle of the picture, and so does the bubble.
    "doudizhu/img_GamePlay_tip0_bg.png": group(140, 86, (bubble(140, 68, "", "cream", "right"), 0, -8)),
    "doudizhu/img_GamePlay_tip1_bg.png": group(140, 86, (bubble(140, 68, "", "cream", "left"), 0, -8)),
    **each(
        "doudizhu/bn_GamePlay_{}_Action.png",
        {
            "Pass": "不出",
            "BuYao": "不叫",
            "One": "1分",
            "Two_zhcn": "2分",
            "Three": "3分",
            "JiaoDiZhu": "叫地主",
            "QiangDiZhu": "抢地主",
            "BuQiang": "不抢",
            "JiaBei": "加倍",
            "BuJiaBei": "不加倍",
        },
        lambda caption: lettering(102, 38, caption, "ink"),
    ),
    "doudizhu/bn_GameEnd_MingPai_W_Action.png": lettering(102, 38, "明牌", "ink"),
    "img_GamePlay_danjitishi_bg.png": tip_bar(560, 60),
    "img_task_xinrenwu.png": bubble(116, 52, "新任务"),
}

MARKERS = {
    "doudizhu/img_GamePlay_Role_DiZhu.png": role_sign("地主", "red"),
    "doudizhu/img_GamePlay_Role_farmer.png": role_sign("农民", "green"),
    "doudizhu/img_GamePlay_Timing_bg.png": timer(72, 80),
    "doudizhu/img_GamePlay_TurnLight.png": avatar_light(),
    "doudizhu/img_GamePlay_CardNoDUV.png": timer(60, 66),
    "doudizhu/img_GamePlay_PrepareDUV.png": lettering(96, 44, "准备", "gold"),
    "img_GamePlay_OffLine_DUV.png": tag(96, 34, "离线", "grey"),
    "doudizhu/img_GamePlay_MingPaiHLDDZ.png": tag(76, 30, "明牌", "green"),
    "img_Trusteeshiping_DUV.png": emblem(60, "robot", "blue"),
    "doudizhu/img_GamePlay_NoCardCanOut_DUV.png": tip_bar(480, 66, "没有牌能大过上家"),
    "doudizhu/img_GamePlay_WaitOtherUser_DUV.png": lettering(280, 40, "正在等待其他玩家"),
    "doudizhu/img_GamePlay_WaitOtherUser_Dot_DUV.png": Picture(7, 7, disc(3, fill(CREAM))),
    "doudizhu/img_pro_sendcard_bg.png": bar_ground(510, 22),
    "doudizhu/img_pro_sendcard.png": bar_fill(500, 16),
    **each("doudizhu/img_times_{}.png", {n: f"×{n}" for n in (3, 4, 5)}, lambda text: number(30, text)),
    **each(
        "doudizhu/img_times_change_{}.png",
        {n: f"×{n}" for n in (2, 3, 4, 5)},
        lambda text: resized(160, 100, number(84, text, "BigGold")),
    ),
    "bisai/line_bs.png": Picture(150, 4, box(150, 2, 0, fill("fadeOut"))),
    "bisai/wire_3_bs.png": signal(3),
    "bisai/ele_1_bs.png": battery(1),
    "bisai/head_button_bs.png": plate_button(116, 66, tone="jade"),
}

EFFECTS = {
    "doudizhu/img_GameAction_DouDiZu_Airplane.png": airplane(),
    "doudizhu/img_GameAction_DouDiZu_BombMissile.png": missile(),
    "doudizhu/img_GameAction_DouDiZu_BombPit.png": crater(),
    "doudizhu/img_GameAction_DouDiZu_BombCloud.png": blast(),
    "doudizhu/img_GameAction_DouDiZu_RocketGuided.png": rocket(),
    "doudizhu/img_GameAction_DouDiZu_SpringFlower1.png": blossom_ring(),
    "doudizhu/img_GameAction_DouDiZu_SpringFlower2.png": flying_petals(),
    "doudizhu/img_GameAction_DouDiZu_SpringWord.png": spring_word(),
    "img_GameAction_KickBg.png": dust(),
    "img_GameAction_KickFeet.png": boot(),
    "img_GameAction_KickLight.png": flash(),
}

RESULT = {
    "GameEnd/img_DUVGameEnd_farmerWin.png": result_panel("农民胜利", "farmer", True),
    "GameEnd/img_DUVGameEnd_LandlordWin.png": result_panel("地主胜利", "landlord", True),
    "GameEnd/img_DUVGameEnd_farmerFail.png": result_panel("农民失败", "farmer", False),
    "GameEnd/img_DUVGameEnd_LandlordFail.png": result_panel("地主失败", "landlord", False),
    "GameEnd/img_DUVGameEnd_result1.png": tally("火箭", "春天", "炸弹"),
    "GameEnd/img_DUVGameEnd_result2.png": tally("抢地主", "明牌", "加倍"),
    "GameEnd/img_GameEnd_line.png": hairline(600, 12, True),
    "GameEnd/bn_DUVGameEnd_Quit_s01.png": button(198, 74, "退出", "red"),
    "GameEnd/bn_DUVGameEnd_GoOn_s01.png": button(198, 74, "继续"),
}

PLAYERS = {
    "singlegameavatar/1.png": portrait(88, 1),  # as in the lobby
    "singlegameavatar/guanyu.png": hero("guanyu"),
    "singlegameavatar/zhangfei.png": hero("zhangfei"),
    "doudizhu/img_Player_MyAvatarBackground.png": avatar_frame(100, "gold"),
    **each(
        "doudizhu/img_Player_MyAvatarBackground_{}.png",
        {1: "silver", 2: "gold", 3: "vip"},
        lambda tone: avatar_frame(100, tone),
    ),
    **each("doudizhu/img_Player_MyAvatarBackgroundx_{}.png", {1: "bronze", 2: "silver", 3: "goldDeep"}, laurels),
}


def pool(tone):
    return group(210, 48, (field(210, 48, "dark"), 0, 0), (lettering(64, 30, "奖池", tone), -62, 0))


# What a table and its portraits can show, though none of the three games asks for it
EXTRAS = {
    "bn_GamePlay_JiangChi_s01.png": pool("gold"),
    "bn_GamePlay_JiangChi_s03.png": pool("grey"),
    "bn_GamePlay_ChangeTable_s01.png": button(148, 64, "换桌", "blue"),
    "bn_GamePlay_Sitdown_s01.png": plate_button(96, 96, "空位", "person", "jade"),
    "img_GamePlay_Pot.png": group(170, 44, (field(170, 44, "dark"), 0, 0), (beans(34, 1), -60, 0)),
    "img_GamePlay_TaskInRoom.png": panel(252, 116, "ink"),
    "img_GamePlay_TaskDone.png": tag(64, 26, "完成", "green"),
    "img_GamePlay_WinnerIndicator.png": button(92, 46, "赢家", "red"),
    "img_GamePlay_WinnerIndicator_my.png": button(92, 46, "赢了"),
    "YingSanZhang/img_GamePlay_WinnerIndicator.png": button(92, 46, "赢家"),
    "YingSanZhang/img_GamePlay_LoserIndicator.png": button(92, 46, "输了", "slate"),
    "YingSanZhang/img_GamePlay_Guzhuyizhi.png": button(92, 46, "全押", "plum"),
    "YingSanZhang/img_GamePlay_PK.png": button(92, 46, "比牌", "blue"),
    "img_Player_MyAvatar_BK.png": avatar_frame(92, "silver"),
    "icon_avatar_vip_common.png": badge_hot(44, "徽"),
    "img_Player_TimingRing.png": Picture(112, 112, outline(110, 110, 24, "#ffffff", 5)),
    "img_Player_MoneyCounter.png": field(130, 60, "dark"),
    "mj_img_avatar_money.png": beans(22),
    **{f"mj_avatar_money_{n}.png": digit(13, 18, str(n)) for n in range(10)},
    "competition/img_cpt_duv_desc_info_line.png": hairline(300),
    "jinjiyemian/bigBg.jpg": page(1136, 640),
    **{f"jinjiyemian/personRun{n + 1:02}.png": runner(n / 8) for n in range(8)},
}

PICTURES = [CARDS, GROUND, BUTTONS, BUBBLES, MARKERS, EFFECTS, RESULT, PLAYERS, EXTRAS]

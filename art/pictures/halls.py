"""Places to play: the chooser of the lobby, the room lists and the competitions."""

from drawing.cards import fan, wild_suit
from drawing.kit import *
from drawing.lobby import PHONE, game
from drawing.people import *
from drawing.screens import *

from .families import GREY, LANGUAGES, each

CARDS = fan(100, ("K", "heart"), ("A", "spade"), ("2", "diamond"))


def place(caption, tone="red", sign=None):
    """A place to play: two cards, and what is special about it."""
    cards = fan(100, ("K", "heart"), ("A", "spade"))
    return tile(124, 160, caption, group(110, 84, (cards, 0, 0), *([(sign, 0, 30)] if sign else [])), tone)


CHOOSER = {
    "img_venue_doudizhu.png": game("doudizhu"),
    "img_venue_default.png": tile(164, 170, "棋牌", CARDS),
    "img_CTPTG_Background.png": panel(620, 215),
    "img_CTPTG_PointingUp.png": pointer(44, 30),
    "img_CTPTG_zhezhao.png": nine_slice("veil"),
    "img_place_default.png": place("棋牌"),
    "img_place_doudizhu.png": place("经典场"),
    "img_place_huanledoudizhu.png": place("抢地主场", "leaf", emblem(44, "flame")),
    "img_place_laizidoudizhu.png": place("癞子场", "plum", wild_suit(38, 38)),
    "img_place_bisaidoudizhu.png": place("比赛场", "blue", emblem(50, "trophy", "gold")),
    "img_place_danjidoudizhu.png": tile(124, 160, "单机场", Picture(74, 92, moved(PHONE, "scale(.72)")), "amber"),
}


def lacquer_plate(width, height):
    """Carries a room's base score, with a warm light behind the heap at its left end."""
    return Picture(
        width,
        height,
        box(width, height, 12, fill("red"))
        + disc(height / 2 - 2, fill("glow"), height / 2 - width / 2, 0)
        + box(width - 6, height * 0.3, 10, fill("shine", 0.4), 0, 3 - height * 0.35)
        + outline(width, height, 12, "goldDeep", 2.5),
    )


def stakes(heap):
    """Cards behind a heap of beans, 1 to 4."""
    return group(84, 80, (fan(62, ("K", "heart"), ("A", "spade")), 0, -7), (beans(34 + 6 * heap, heap), 0, 16 - heap))


ROOMS = {
    **each(
        "img_MatchList_Heading_{}.png",
        {"classic": "经典场", "zavaru": "抢地主场", "laizi": "癞子场", "tournament": "比赛场"},
        lambda name: heading(420, 40, name),
    ),
    "img_MatchList_Welcome.png": bubble(340, 72, "挑个房间，马上开局！", "cream", "right"),
    "img_MatchList_NoRooms.png": bubble(340, 72, "还没开场，先去别处玩吧", "cream", "right"),
    **{f"img_MatchList_Stakes{heap}.png": stakes(heap) for heap in (1, 2, 3, 4)},
    "doudizhu/img_MatchList_TableView_BackGround.png": panel(464, 118, "cream", 16),
    "img_matchddz_bg.png": Picture(468, 126, outline(468, 126, 17, GOLD, 4)),
    "img_matchlist_fottest.png": button(76, 42, "测试", "blue"),
    "img_MatchList_bgbar.png": lacquer_plate(222, 80),
    "img_MatchList_fenzhuo.png": lettering(62, 32, "分桌", "gold"),
    "img_MatchList_fenzhuoNum.png": digit_strip(240, 34, "Gold"),
    "ddtb/img_MatchList_TableView_BackGround_pageN.png": page_dot(20, False),
    "ddtb/img_MatchList_TableView_BackGround_page_H.png": page_dot(20),
    "bn_ConfirmationAuto_OK.png": button(188, 82, "确定"),
    "common/img_automatch_close.png": close_button(60),
    "img_PopupWindows3_Background.png": panel(540, 330),
}

COMPETITIONS = {
    "competition/img_cpt_duv_bg.png": page(1136, 640),
    "competition/img_cpt_duv_signup_bg.png": sign_up_panel(),
    "competition/btn_CPT_DUV_SignUp.png": button(258, 86),
    "competition/img_cpt_duv_signup_btn_title.png": lettering(150, 46, "报名", "ink"),
    "competition/img_cpt_duv_tuisai_btn_title.png": lettering(150, 46, "退赛", "ink"),
    "competition/img_cpt_duv_bmf_spr.png": beans(30),
    "competition/img_cpt_duv_jingdian_btn-1.png": tab(200, 60, "经典"),
    "competition/img_cpt_duv_zavaru_btn-0.png": tab(200, 60, "抢地主", False),
    "doudizhu/img_MatchList_TableView_BackGround_bisai.png": room_tile(),
    "img_matchddz_bg_bisai.png": Picture(450, 150, box(446, 142, 18, shadow(0.35), 0, -1)),
    "competition/img_cpt_duv_end_bg.png": page(1136, 640),
    "competition/img_cpt_duv_end_reward_bg.png": podium(),
    "competition/img_cpt_duv_end_btn-0.png": button(228, 82, "", "blue"),
    "competition/img_cpt_duv_end_btn-1.png": button(228, 82),
    "competition/img_cpt_duv_end_back_btn_title.png": lettering(150, 46, "返回"),
    "competition/img_cpt_duv_end_continue_btn_title.png": lettering(150, 46, "再来一局", "ink"),
    "competition/img_cpt_duv_end_next_btn_title.png": lettering(150, 46, "下一轮", "ink"),
    "competition/img_cpt_duv_end_head_bg.png": avatar_frame(76),
    **each(
        "competition/img_cpt_duv_end_nickname_bg-{}.png",
        {0: "dark", 1: "dark", 2: "dark"},
        lambda tone: field(150, 30, tone),
    ),
    **each(
        "competition/img_cpt_duv_end_player_info_bg-{}.png",
        {0: True, 1: False, 2: False},
        lambda first: cell(190, 100, first),
    ),
    **each("competition/img_cpt_duv_rank_spr-{}.png", {0: 1, 1: 2, 2: 3}, lambda place: place_crown(80, place)),
}

# The end of a hand in its older form
RESULTS = {
    "doudizhu/img_GameEnd_Small1_BG.png": captioned(
        panel(740, 520),
        ("抢地主", -160, 46),
        ("明牌", 16, 46),
        ("加倍", 210, 46),
        ("春天", -160, 88),
        ("火箭", 16, 88),
        ("炸弹", 210, 88),
    ),
    "doudizhu/img_GameEnd_Small_BG.png": captioned(
        panel(520, 230, "ink"),
        ("我", -70, -72),
        ("下家", -70, -23),
        ("上家", -70, 27),
        ("火箭", -160, 80),
        ("炸弹", 16, 80),
        ("春天", 178, 80),
    ),
    "img_PopupWindows6_Background.png": panel(620, 380),
    "doudizhu/img_GameEnd_DiZhu_Win.png": ribbon(380, 84, "地主胜利"),
    "doudizhu/img_GameEnd_NongMin_Win.png": ribbon(380, 84, "农民胜利"),
    **each("doudizhu/bn_Confirmation_Cancel_HLDDZ_s{}.png", GREY, lambda state: button(188, 76, "", "blue", state)),
    "doudizhu/bn_Confirmation_MingPai_HLDDZ_s01.png": button(208, 76),
    **each(
        "doudizhu/bn_GameEnd_OK_W_{}_s01.png", dict.fromkeys(LANGUAGES, "再来"), lambda text: lettering(120, 44, text)
    ),
    **each(
        "doudizhu/bn_GameEnd_OKOnGold_W_{}_s01.png",
        dict.fromkeys(LANGUAGES, "再来"),
        lambda text: lettering(120, 44, text, "ink"),
    ),
    **each(
        "doudizhu/bn_GameEnd_Cancel_W_{}_s01.png",
        dict.fromkeys(LANGUAGES, "离开"),
        lambda text: lettering(120, 44, text),
    ),
    **each(
        "doudizhu/bn_GameEnd_Cancel_W_{}_s03.png",
        dict.fromkeys(LANGUAGES, "离开"),
        lambda text: lettering(120, 44, text, "grey"),
    ),
    **each(
        "doudizhu/bn_GameEnd_MingPai_W_{}_s01.png",
        dict.fromkeys(LANGUAGES, "明牌开始"),
        lambda text: lettering(150, 44, text, "ink"),
    ),
}

OTHER_GAMES = {
    "Pelmar/img_OurGames_ListItem_DefaultBG.png": plate_button(260, 364, tone="jade"),
    "Pelmar/img_OurGames_Mask.png": Picture(640, 40, box(640, 40, 0, fill("fadeShadow"))),
    "Pelmar/img_OurGames_Title_zhcn.png": lettering(220, 60, "更多游戏", "title"),
}

PICTURES = [CHOOSER, ROOMS, COMPETITIONS, RESULTS, OTHER_GAMES]

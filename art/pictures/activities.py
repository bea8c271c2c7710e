"""Leaderboards, the sign-in calendar, the lucky wheel, notices, tasks and rewards."""

from drawing.kit import *
from drawing.lobby import voucher
from drawing.people import *
from drawing.screens import *

from .families import each

LEADERBOARDS = {
    "img_BestList_title_words.png": lettering(220, 60, "排行榜", "title"),
    "quendal/BestList_help.png": round_button(60, "help", "wine"),
    "quendal/BestListEx.png": tab(172, 74),
    "quendal/BestListEx1.png": tab(172, 74, on=False),
    "quendal/BestListLEFTRIGHT.png": round_button(56, "left", "jade"),
    "quendal/leftright.png": Picture(88, 74, ""),  # takes the taps on a neighbouring tab
    "quendal/BestList_Rotat.png": icon(64, "refresh"),
    # The program turns the switch over when the current period is shown.
    "quendal/BestList_thum.png": group(
        560, 66, (plate_button(276, 66, tone="jade"), -142, 2), (field(268, 56, "dark"), 142, -1)
    ),
    "quendal/BestList_desksub.png": group(620, 960, (panel(620, 960, "ink"), 0, 0), (row(604, 104, True), 0, -329)),
    "quendal/BestList_desksub1.png": group(620, 960, (panel(620, 960, "ink"), 0, 0), (row(604, 92, True), 0, -413)),
    "quendal/BestListHelp_desk.png": group(
        620, 760, (panel(620, 760, "ink"), 0, 0), (hairline(420, 12, True), 0, -276)
    ),
    "quendal/BestListHelp_foot.png": treasure(emblem(190, "trophy", "gold")),
    # Units behind the amounts of a board
    "quendal/BestList_shenfu.png": icon(34, "trophy"),
    "quendal/BestList_jindu.png": beans(34),
    "quendal/BestList_renminbei.png": money(38),
    # Rewards
    "quendal/BestList_benzhou.png": plate_button(100, 84, "奖励", "gift"),
    "quendal/BestList_awarddesk.png": halo(170),
    "quendal/BestList_noward.png": stamp(110, 70, "无奖励", "#8c9490"),
    "quendal/BestList_haveaward.png": stamp(110, 70, "已领取"),
    "quendal/BestList_linjian.png": button(148, 62, "领奖"),
    "quendal/BestListAward_desk.png": group(560, 350, (panel(560, 320), 0, 15), (ribbon(320, 72, "您的奖励"), 0, -139)),
    "quendal/BestListAward_deskx.png": nine_slice("dark", 90),
    "quendal/BestListAward_deskx1.png": pointer(40, 22),
    "quendal/BestList_tt1.png": voucher(60, 46),
    "quendal/BestList_tt2.png": beans(56, 2),
    "quendal/BestList_tt4.png": voucher(60, 46, "赛", "blue"),
    "quendal/Best_list_xiao.png": emblem(56, "calendar"),
    **each("quendal/Best_listKing{}.png", (1, 2, 3), lambda place: place_crown(52, place)),
    **each("quendal/Best_listkk{}.png", {1: "gold", 2: "silver", 3: "bronze"}, lambda tone: avatar_frame(56, tone)),
    **each(
        "newlayer/img_BestList_Table_Crown{}.png",
        (1, 2, 3),
        lambda place: place_crown(60, place),
    ),
    "newlayer/img_BestList_MyInfor_Bg.png": field(620, 90),
    "newlayer/img_BestList_MyInfor_Bg_line.png": hairline(640),
    "newlayer/img_BestList_Mall_Bg.png": button(148, 68),
    "newlayer/img_BestList_Mall_Word.png": lettering(90, 36, "商城", "ink"),
    "quendal/img_BestListDDZXList_BackGround.png": group(
        640, 1100, (page(640, 1100), 0, 0), (row(628, 92, True), 0, -318)
    ),
    "quendal/img_BestListDDZX_Title_BG.png": title_bar(640, 94, "排行榜"),
    "quendal/img_BestListDX_norank.png": lettering(90, 36, "未上榜", "grey"),
    "quendal/img_BestList_Tabs.png": tab(210, 60, on=False),
    "quendal/img_BestList_Tabsup.png": tab(210, 60),
    "quendal/img_BestList_buyRmb.png": money(36),
}

SIGN_IN = {
    "quendal/img_Signature_background.png": group(
        636, 920, (panel(636, 900), 0, 10), (ribbon(340, 76, "每日签到"), 0, -420)
    ),
    "quendal/img_Signature_Calendarbackground.png": panel(576, 340, "cream"),
    "quendal/img_Signature_daysground.png": week(511, 36),
    "quendal/img_Signature_Sigkuang_bg.png": panel(560, 92, "ink"),
    "quendal/img_Signature_gou.png": signed_day(66, 42),
    "quendal/img_Signature_runasquan.png": Picture(52, 52, disc(22, line("#d0402b", 3.4))),
    "quendal/img_sigin_baoxiang.png": group(80, 44, (emblem(25, "chest", "wine"), 27, -9)),
    # Grey for the days gone by; the program's tint makes it a strong blue for those to come.
    "quendal/img_MatchList_YesSig.png": digit_strip(140, 26, "Faded"),
    "quendal/bn_sigin_button_s01.png": button(188, 72, "今日签到"),
    "quendal/bn_Retroactive_Sigin_Button_s01.png": button(188, 72, "补签", "blue"),
    "quendal/imgSignatureLayer_reward.png": heading(560, 36, "连续签到奖励"),
    "quendal/img_SignatureLayer_Tabs.png": tab(136, 56, on=False),
    "quendal/img_SignatureLayer_Tabsup.png": tab(136, 56),
    "quendal/img_SignatureLayer_Chests.png": group(124, 124, (halo(124), 0, 0), (open_chest(104), 0, 0)),
    "quendal/img_SignatureLayer_rewardbg.png": panel(560, 160, "ink"),
    "quendal/img_SignatureLayer_progressbg.png": bar_ground(366, 26),
    "quendal/img_Sigin_colormenber.png": bar_fill(360, 20),
    "quendal/img_SignatureLayer_Sigined.png": stamp(80, 70, "已签"),
    "quendal/img_MatchList_NoSig.png": icon(40, "cross", "tan"),
    "quendal/img_SiginReward_Awarded.png": stamp(110, 70, "已领取"),
    "quendal/bn_Signature_PullDown_s01.png": button(128, 60, "领取"),
    "quendal/img_Signature_PullDown_Enable.png": button(128, 60, "未达成", state="disabled"),
    "quendal/img_Sigin_hint_jiantou.png": pointer(40, 22),
    **each("quendal/img_Sigin_jindou{}.png", (1, 2, 3, 4), lambda amount: beans(72, amount)),
    "quendal/bn_Signature_Close_s01.png": close_button(60),
}

WHEEL = {
    "wheel/bg.png": group(640, 1136, (page(), 0, 0), (ribbon(400, 84, "幸运转盘"), 0, -506)),
    "wheel/biglight.png": lamp_ring(620),
    "wheel/bg2.png": Picture(530, 530, disc(264, f'{fill("goldDeep")} {edge("#8f5a14", 2)}')),
    "wheel/circle.png": wheel(512, ("red", "green") * 5),
    "wheel/point.png": pointer_base(),
    "wheel/point2.png": pointer_tip(),
    "wheel/btnbg.png": Picture(190, 190, disc(93, f'{fill("goldDeep")} {edge("#8f5a14", 2)}') + disc(84, fill("wine"))),
    "wheel/smalllight.png": lamps(190),
    **each("wheel/btnstart{}.png", {"": "normal", "1": "pressed"}, wheel_start),
    "wheel/btnstartword.png": lettering(110, 52, "开始", "ink"),
    "wheel/btnclose.png": close_button(60),
    "wheel/btnpay.png": button(188, 72, "", "blue"),
    "wheel/btnpayword.png": lettering(130, 40, "购买金豆"),
    "wheel/auto.png": group(116, 44, (check_box(44, False), -36, 0)),  # its word takes taps too
    "wheel/yesauto.png": icon(32, "check", "leaf"),
    "wheel/chip.png": scaled(44, 34, BEAN),
    "wheel/exchange.png": voucher(50, 38),
    "wheel/sortnum.png": digit_strip(200, 34, "Prize"),
    "wheel/wan.png": digit(30, 34, "万", "Prize"),
    "wheel/describe.png": group(600, 310, (panel(600, 310, "ink"), 0, 0), (hairline(540), 0, -78)),
    "wheel/win.png": group(
        520,
        400,
        (panel(520, 370), 0, 15),
        (rays(170), 0, -68),
        (open_chest(116), 0, -64),
        (ribbon(320, 72, "中奖啦"), 0, -164),
    ),
}

NOTICES = {
    "img_gonggao_title_words.png": lettering(180, 60, "公告", "title"),
    "img_InformLayer_ItemBackground.png": nine_slice("cream", 60),
    "img_InformLayer_IntroBackground_HighLight.png": nine_slice("sand", 60),
    "img_InformLayer_IntroIconWord_Activity_zhcn.png": tag(76, 34, "活动"),
    "img_InformLayer_ItemIcon.png": emblem(40, "message", "green"),
    "img_InformLayer_Avater.png": avatar_frame(72, "plain"),
    "img_InformLayer_TitleBackground.png": title_bar(568, 46),
    "img_InformLayer_ItemStatus_New.png": tag(64, 34, "新"),
    # Ribbons whose words are pictures of their own
    **each(
        "img_InformLayer_ItemStatus_{}.png",
        {"Underway": "green", "Overdue": "grey", "Finish": "gold"},
        lambda tone: tag(92, 34, "", tone),
    ),
    **each(
        "img_InformLayer_ItemStatus_{}Word_zhcn.png",
        {"Underway": "进行中", "Overdue": "已结束"},
        lambda words: lettering(70, 28, words),
    ),
    "img_InformLayer_ItemStatus_FinishWord_zhcn.png": lettering(70, 28, "已完成", "ink"),
}

TASKS = {
    "img_Task_Title.png": lettering(240, 60, "我的任务", "title"),
    "img_KindOfTask_Competition.png": emblem(60, "trophy", "gold"),
    "img_KindOfTask_ContinuousWinTime.png": emblem(60, "crown", "gold"),
    "img_KindOfTask_GameTurnSum.png": emblem(60, "cards", "blue"),
    "img_KindOfTask_UploadPic.png": emblem(60, "camera", "blue"),
    "img_KindOfTask_buy.png": emblem(60, "bag"),
    "img_KindOfTask_enterroom.png": emblem(60, "home", "green"),
    "img_KingOfTask_Exchange.png": emblem(60, "ticket"),
}

REWARDS = {
    "img_CoinGift_Background_JV.png": group(
        520,
        380,
        (panel(520, 350), 0, 15),
        (rays(230), -140, 0),
        (beans(150, 4), -140, 0),
        (lettering(220, 34, "今天的见面礼", "gold"), 70, -62),
        (ribbon(320, 72, "每日奖励"), 0, -154),
    ),
    "bn_LoginAward_GetReward_s01.png": button(188, 72, "领取"),
    "img_CoinGift_Background.png": panel(700, 420),
    "img_CoinGift_In_Background.png": panel(640, 200, "ink"),
    "img_LoginAwardItem_BK.png": cell(84, 150),
    "img_LoginAwardItem_GBK.png": cell(84, 150, True),
    "img_LoginAwardItem_Title.png": ribbon(340, 76, "每日登录"),
    "img_pop_black_bg.png": nine_slice("veil"),
    "img_NTIRL_ShowType_jiangli.png": lettering(50, 24, "奖励", "gold"),
    "img_NTIRL_ShowJuanAction_halo.png": halo(420),
    "img_NTIRL_ShowJuanAction_light.png": rays(520),
    "img_NTIRL_ShowJuanAction_juan.png": voucher(260, 192),
    "img_NTIRL_ShowJuanAction_des_bg.png": strip(440, 64),
    "img_NTIRL_ShowJuanAction_des_label.png": lettering(320, 44, "恭喜获得兑换券", "gold"),
}

UPDATES = {
    "quendal/download_table.png": panel(616, 520),
    "quendal/download_genxin.png": button(228, 82, "立即更新"),
    "quendal/download_quxiaogenxin.png": button(228, 82, "取消", "blue"),
    "quendal/download_bt1.png": icon(32, "down", "bronze"),
    "quendal/download_bt2.png": icon(32, "up", "bronze"),
    "quendal/download_splitline.png": hairline(600),
    "quendal/download_process2.png": bar_ground(460, 24),
    "quendal/download_process21.png": bar_fill(460, 24),
    "quendal/download_process22.png": bar_fill(460, 24, "green"),
    "img_GameDownLoadLayer_loadbg.png": bar_ground(140, 20),
    "img_GameDownLoadLayer_loadbar.png": bar_fill(140, 20),
}

PICTURES = [LEADERBOARDS, SIGN_IN, WHEEL, NOTICES, TASKS, REWARDS, UPDATES]

"""The shop, ways to pay, the backpack and the safe."""

from drawing.kit import *
from drawing.lobby import greeter, voucher
from drawing.screens import *

from .families import PRESSED, STATES, each

SHOP = {
    "quendal/img_mall_title_words.png": lettering(180, 60, "商城", "title"),
    "img_mall_info_num_bg.png": field(180, 40, "dark"),
    "quendal/shangcheng_tab2.png": tab(311, 66),
    "quendal/shangcheng_tab1.png": tab(311, 66, on=False),
    "quendal/shangcheng_frame.png": cell(108, 108),
    "quendal/shangcheng_first.png": badge_corner(70, "首充"),
    "quendal/shangcheng_hot.png": badge_corner(70, "热卖", "gold"),
    "quendal/img_add.png": icon(34, "plus"),
    **each(
        "quendal/bn_Package_libaoleve{}_s01.png",
        {level: 52 + 8 * level for level in (1, 2, 3)},
        lambda size: group(76, 76, (emblem(size, "gift"), 0, 0)),
    ),
    "quendal/hallQd_tip.png": tip_bar(500, 30),
    "img_Payment_ProductItemDefault.png": beans(88, 3),
    # Products, as the offers and the test server show them.
    **each("img_Payment_ProductItemChips{}.png", {size: size for size in (1, 2, 3, 4)}, lambda size: beans(88, size)),
    "img_Payment_ProductItemSignCard.png": emblem(88, "calendar"),
    "img_Payment_ProductItemCardCounter.png": emblem(88, "cards", "blue"),
    "img_Payment_ProductItemVip.png": emblem(72, "crown", "gold"),
    "img_Payment_ProductItemXiaolaba.png": emblem(72, "loudspeaker"),
    "img_Payment_ProductItem_Background.png": row(800, 96),
    "img_MyProperty_FlowerIcon.png": emblem(72, "heart"),
}

QUICK_BUY = {
    "common/img_mainmenu_erji_pop_newbg.png": offer(),
    "img_QTBL_Centre_bg.png": row(540, 112, True, "cream"),
    "img_QTBL_newbuy.png": lettering(110, 42, "购买", "ink"),
    "bn_mall_buy_ok.png": button(220, 80),
    "bn_mall_ok_word.png": lettering(100, 40, "领取", "ink"),
    "img_PopupWindows7_Background.png": group(811, 559, (panel(811, 559), 0, 0), (panel(720, 230, "ink"), 0, -82)),
    "quendal/img_SiginCard_title.png": ribbon(340, 76, "补上漏签"),
    "quendal/img_SiginCard_background.png": cell(160, 200),
    **each("quendal/bn_SpeedinessBuy_buyButton_s{}.png", PRESSED, lambda state: button(228, 78, state=state)),
    **each("quendal/bn_Speedinessbuy_Close_s{}.png", PRESSED, lambda state: close_button(60, state)),
}

FIRST_PAYMENT = {
    "quendal/img_FristPay_changeBackground.png": group(
        568, 490, (panel(568, 446), 0, 22), (ribbon(340, 76, "首充大礼包"), 0, -201)
    ),
    "quendal/img_FristPay_arrows.png": group(60, 40, (icon(44, "arrow"), 0, 0)),
    "quendal/img_package.png": emblem(120, "gift"),
    "quendal/bn_FristPay_GetFristbag_s01.png": button(268, 82, "领取礼包"),
    **each("quendal/bn_FristPay_Close_s{}.png", PRESSED, lambda state: close_button(60, state)),
}

CHANNELS = {
    "0001": "支付宝",
    "0004": "充值卡",
    "0005": "360",
    "0006": "微派",
    "0009": "91",
    "0010": "移动MM",
    "0011": "Google Play",
    "0012": "联通短信",
    "0013": "联通支付",
    "0014": "短信支付",
    "0016": "移动游戏",
    "0017": "联动优势",
    "0018": "百度",
    "0019": "小米",
    "0027": "电信天翼",
    "0033": "盈华讯方",
    "0036": "联通预付",
    "0037": "上海联通",
    "0038": "冒泡客",
    "0039": "木蚂蚁",
    "0040": "华为",
    "0041": "OPPO",
    "0044": "爱游戏",
    "0045": "银联",
    "0046": "和游戏",
    "0047": "酷派",
    "0048": "短信充值",
    "0049": "骏卡",
    "0067": "联想",
}


def channel(name):
    """The button of a way to pay: by a card, by a short message, or from an account."""
    sign = "ticket" if "卡" in name else "message" if "短信" in name else "coin"
    return button(268, 88, name, "blue", sign=sign)


PAYMENT = {
    **each("img_choosepaylayer_bnpaytype_{}.png", CHANNELS, channel),
    "img_choosepaylayer_product.png": panel(604, 76, "ink"),
    "img_choosepaylayer_foot.png": treasure(open_chest(190)),
    "img_JunCard_Background.png": group(628, 440, (panel(628, 440), 0, 0), (panel(560, 120, "ink"), 0, -92)),
    "img_choosepaylayer_titlelabel.png": ribbon(400, 80, "选择支付方式"),
    "img_choosepaylayer_messagelabel.png": Picture(400, 40, words("支付遇到问题？请联系客服", 23, MIST, bold=False)),
    "img_choosepaylayer_messagelabelkuang.png": field(800, 60, "dark"),
    "common/img_choosepay_separateLine.png": hairline(840, 4),
    "common/img_engexian.png": hairline(560),
    "common/img_mainmenu_erji_pop_newLongbg.png": panel(900, 440),
    "img_JunCard_pay.png": button(268, 88, "骏卡支付"),
    "img_Juncardtripartite_pay.png": button(268, 88, "第三方支付", "blue"),
    "bn_shenzhoufu_ok_s01.png": button(248, 82, "确定"),
    "img_shenzhoufu_title.png": lettering(260, 56, "充值卡支付", "title"),
    "img_shenzhoufu_ribbon.png": ribbon(400, 80, "充值卡支付"),
    "img_shenzhoufu_kahao.png": lettering(110, 36, "卡号"),
    "img_shenzhoufu_mima.png": lettering(110, 36, "密码"),
    "img_shenzhoufu_line.png": hairline(600),
    "img_shenzhoufu_pay_input_background.png": field(400, 56),
    "img_shenzhoufu_pay_normal.png": tab(190, 74, on=False),
    "img_shenzhoufu_pay_selected.png": tab(190, 74),
    **each(
        "img_shenzhoufu_pay_{}.png",
        {"dianxing": "中国电信", "liantong": "中国联通", "yidong": "中国移动"},
        lambda name: lettering(140, 38, name),
    ),
    "img_shenzhoufu_payok.png": lettering(100, 40, "支付", "ink"),
    "img_shenzhoufu_waring.png": icon(36, "warning"),
    # A choice with room for its value, which is a label.
    "img_shenzhoufu_pay_valuechoice_button_normal.png": group(
        130, 56, (field(130, 56, "dark"), 0, 0), (radio(32, False), -42, 0)
    ),
    "img_shenzhoufu_pay_valuechoice_button_selected.png": group(
        130, 56, (row(130, 56, True), 0, 0), (radio(32), -42, 0)
    ),
}


def belonging(thing):
    """A thing in a cell of the backpack; the program writes its name above it, and its count into the corner."""
    return group(132, 132, (thing, 0, 6))


BACKPACK = {
    "quendal/backpack_title.png": lettering(180, 60, "背包", "title"),
    "quendal/backpack_shelf.png": group(
        540,
        600,
        (panel(540, 600, "ink"), 0, 0),
        (heading(460, 40, "我的物品"), 0, -256),
    ),
    "quendal/backpack_greeter.png": group(
        580,
        232,
        (resized(200, 232, greeter()), -190, 0),
        (bubble(330, 64, "金豆存起来，更安心", "cream", "left"), 60, -22),
    ),
    "quendal/backpack_grid.png": cell(140, 140),
    "quendal/backpack_tip.png": nine_slice("dark", 84),
    "quendal/backpack_numbers.png": digit_strip(150, 26),
    "quendal/backpack_refresh.png": round_button(60, "refresh", "wine"),
    "quendal/backpack_buqian.png": belonging(emblem(76, "calendar")),
    "quendal/backpack_coupon.png": belonging(voucher(92, 68)),
    "quendal/backpack_naba.png": belonging(emblem(76, "loudspeaker")),
    "quendal/backpack_recordcard.png": belonging(emblem(76, "cards", "blue")),
    "quendal/backpack_safebox.png": plate_button(140, 132, "保险箱", "safe"),
    "quendal/backpack_yiyuanjuan.png": belonging(emblem(76, "phone", "blue")),
    "quendal/BestList_tt41.png": belonging(voucher(92, 68, "赛", "blue")),
    "backpack_popCheck_s01.png": button(228, 82, "查看背包", "blue"),
    "backpack_popGo_s01.png": button(228, 82, "去兑换"),
    "backpack_popLineShar.png": hairline(640),
    "backpack_popQueding_s01.png": button(268, 82, "确定", "blue"),
}

VOUCHERS = {
    "quendal/backpack_duihuanquan_presenthuafei_s01.png": button(208, 72, "兑换话费", "blue"),
    "quendal/backpack_duihuanquan_presentjindou_s01.png": button(208, 72, "兑换金豆"),
    "quendal/backpack_yiyuanLog.png": voucher(92, 68),
    "quendal/backpack_yiyuanTitle.png": ribbon(340, 76, "兑换中心"),
    "quendal/backpack_yiyuanPopBg.png": panel(624, 484, "cream"),
    "quendal/backpack_yiyuanNumberBar.png": field(84, 50),
    "quendal/backpack_yiyuanWhiteBar.png": field(388, 71),
    "quendal/backpack_yiyuanWhiteCover.png": Picture(548, 268, box(548, 268, 16, fill("#fffdf6"))),
    **each("quendal/backpack_yiyuanAdd_s{}.png", STATES, lambda state: round_button(50, "plus", "blue", state)),
    **each("quendal/backpack_yiyuanSub_s{}.png", STATES, lambda state: round_button(50, "minus", "blue", state)),
    "quendal/backpack_yiyuanAddCanClick_s01.png": round_button(50, "plus", "gold"),
    "quendal/backpack_yiyuanSubCanClick_s01.png": round_button(50, "minus", "gold"),
    **each("quendal/backpack_yiyuanBlueBar_s{}.png", STATES, lambda state: button(258, 80, "", "blue", state)),
    **each("quendal/backpack_yiyuanGreenBar_s{}.png", STATES, lambda state: button(258, 80, state=state)),
}

SAFE = {
    "quendal/safebox_title.png": lettering(180, 60, "保险箱", "title"),
    "quendal/safebox_commonmsg.png": nine_slice("dark", 90),
    "quendal/safebox_heading.png": heading(560, 40, "安全保管 · 随存随取"),
    "quendal/safebox_foot.png": treasure(emblem(190, "safe", "blue")),
    "quendal/safebox_split.png": hairline(520),
    "quendal/safebox_ok.png": button(228, 82, "确定"),
    "quendal/safebox_tip.png": group(540, 390, (panel(540, 320), 0, 0), (ribbon(340, 76, "办好啦"), 0, -148)),
    "quendal/safe_input.png": field(232, 56),
    "quendal/safe_danqianjindu.png": lettering(120, 34, "当前金豆"),
    "quendal/safe_savejindu.png": lettering(120, 34, "已存金豆"),
    "quendal/safebox_savejindu.png": lettering(120, 34, "存入金豆"),
    "quendal/safebox_getjindu.png": lettering(120, 34, "取出金豆"),
    "quendal/safebox_password.png": lettering(120, 34, "账号密码"),
    "quendal/safe_save.png": button(104, 62, "存入", "blue"),
    "quendal/safe_get.png": button(104, 62, "取出", "blue"),
    "quendal/safe_save1.png": button(228, 78, "存入"),
    "quendal/safe_get1.png": button(228, 78, "取出"),
}

HELP = {
    "quendal/help_title.png": lettering(180, 60, "帮助", "title"),
    "quendal/help_service.png": button(208, 72, "联系客服", "blue"),
    "quendal/help_tab1.png": tab(200, 60),
    "quendal/help_tab2.png": tab(200, 60, on=False),
}

PROPERTIES = {
    "img_MyProperty_ListItemBackground.png": cell(108, 168),
    "img_MyProperty_ListItemIconBackground.png": cell(92, 92, True),
    "img_MyProperty_ListItemIcon.png": emblem(84, "gift"),
    "img_MyInfo_ToolItem_KickCard.png": emblem(80, "card", "wine"),
    "img_BuyStuff_StuffCatalogItemIcon.png": icon(36, "bag"),
    "img_DidodaPurchase_StuffItemIcon.png": emblem(80, "gift"),
    "img_DidodaTransaction_StuffItemBackground.png": row(936, 44),
    "img_Payment_PayTypeItemBackground.png": hairline(500, 2),
}

PICTURES = [SHOP, QUICK_BUY, FIRST_PAYMENT, PAYMENT, BACKPACK, VOUCHERS, SAFE, HELP, PROPERTIES]

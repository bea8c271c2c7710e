"""What many screens share: dialogs, title bars, digits, portraits, chips."""

from drawing.kit import *
from drawing.lobby import voucher
from drawing.people import *
from drawing.screens import nothing_yet

from .families import GREY, each

QUESTIONS = {
    "img_ConfirmationLayer_Background.png": group(560, 340, (panel(548, 306), 0, -14)),
    "bn_Confirmation_OK.png": button(198, 74, "确定"),
    "bn_Confirmation_Cancel.png": button(198, 74, "取消", "blue"),
    "bn_Confirmation_Leave.png": button(198, 74, "确定", "red"),
    "bn_Confirmation_Stay.png": button(198, 74, "取消"),
    # The program writes their captions.
    **each("bn_Confirmation_OK_s{}.png", GREY, lambda state: button(180, 72, "", "gold", state)),
    **each("bn_Confirmation_Cancel_s{}.png", GREY, lambda state: button(180, 72, "", "blue", state)),
    "img_keyBackInMainJV_bg.png": group(
        560, 400, (panel(548, 306, "cream"), 0, -14), (ribbon(340, 76, "温馨提示"), 0, -150)
    ),
    "img_keyBackInMainJV_ensure.png": button(198, 74, "确定"),
    "img_keyBackInMainJV_changeUsername.png": button(198, 74, "切换账号", "blue"),
    "common/img_ribbon.png": ribbon(400, 80),  # the program writes the title
    "img_loginlist_login_close.png": close_button(60),
    "bn_PopupWindows_Close_s01.png": close_button(60),
    "img_RoundCornerBackground.png": tip_bar(400, 90),
    "img_GamePlay_CurtainDown_Msg.png": strip(120, 42),
    "img_Empty10X10.png": Picture(10, 10, ""),
    "personalcenter/img_Empty10X10.png": Picture(10, 10, ""),
}

PAGES = {
    "common/img_mainmenu_erji_bg.png": page(),
    "common/img_mainmenu_er_title_bg.png": title_bar(),
    "img_mainmenu_er_title_bg.png": title_bar(),
    "common/img_nothing_yet.png": nothing_yet(),
    "common/img_menu_line.png": hairline(600, 4),
    "common/img_line.png": hairline(100),
    "img_mainmenu_erji_dating.png": back_button(104, 60, "大厅"),
    "img_mainmenu_erji_fanhui.png": back_button(104, 60, "返回"),
    "common/img_mainmenu_erji_close.png": close_button(60),
    "common/img_mainmenu_erji_buy_bn.png": button(158, 70),
    # The frame of a portrait; the tabs of older pages have pictures of their own.
    "common/img_mainmenu_erji_normal.png": avatar_frame(102),
}

DIGITS_SIZES = {  # width and height of one digit
    "Gold": (26, 44),
    "Green": (26, 44),
    "PaleBlue": (16, 27),
    "DeepBlue": (14, 26),
    "HollowGreen": (21, 36),
    "BestList": (18, 30),
    "Blue": (14, 24),
    "thin_Yellow": (18, 30),
    "weakBlue": (24, 40),
    "deepred": (16, 27),
    "BigGold": (38, 64),
    "White": (30, 52),
}


def digits():
    """A file for each character, named by its code."""
    for tone, (width, height) in DIGITS_SIZES.items():
        for character in "$+,-.0123456789":
            yield f"img_{tone}_AsciiNum{ord(character)}.png", digit(
                width * (0.6 if character in ",." else 1), height, character, tone
            )


NUMBERS = {
    **dict(digits()),
    # Units that follow a number
    "img_HollowGreen_AsciiNumyuan.png": digit(34, 36, "元", "HollowGreen"),
    "quendal/Best_list_Wang.png": digit(28, 30, "万", "BestList"),
    "img_White_Bean.png": beans(50),
    "img_Payment_price_num_duihuanjuan.png": voucher(38, 28),
}

GOODS = {
    "img_DidodaPurchase_JindouIcon.png": beans(32),
    "img_DidodaPurchase_DidodaIcon.png": voucher(38, 28),
}

PORTRAITS = {
    "img_Hall_MyAvatar_Female.png": portrait(92, 1),
    "img_Hall_MyAvatar_Male.png": portrait(92, 0),
    "img_Hall_MyAvatar.png": portrait(92),
    "img_Player_MyAvatar.png": portrait(88),
    # The first and the last two repeat others, since numbers are also drawn at random.
    **each(
        "img_Personal_portrait_{}.png", {number: number % 6 for number in range(-2, 10)}, lambda who: portrait(88, who)
    ),
}

PICTURES = [QUESTIONS, PAGES, NUMBERS, GOODS, PORTRAITS]

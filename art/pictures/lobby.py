"""The lobby."""

from drawing.kit import *
from drawing.lobby import *
from drawing.screens import loading_table, loading_word, splash

from .families import PRESSED, each

GROUND = {
    "img_MainMenu_Background.png": hall_quarter(),
    "img_MainMenu_Background_down.png": counter(),
    "img_MainMenu_GameName.png": game_name(),
    "img_MainMenu_GameName1.png": game_name(),
    "img_mainmenu_amplight.png": player_panel(),
    "img_MainMenu_MyAvatar_line.png": nickname_line(),
    "img_MainMenu_LevelBar.png": bar_fill(120, 8),
    "img_GameVenue_Background.png": grid_heading(),
    "Pelmar/img_MainMenu_Reception.png": greeter(),
}

START = {
    "img_GameLaunch_Background.png": splash(),
    "loading/loading1.png": loading_word(bright=False),
    "loading/loading11.png": loading_word(bright=True),
    "loading/loading2.png": loading_table(),
}

BUTTONS = {
    "bn_MainMenu_SystemNotice_s01.png": plate_button(78, 76, "公告", "loudspeaker"),
    "bn_MainMenu_Help_s01.png": plate_button(78, 76, "帮助", "help"),
    **each("quendal/bn_MainMenu_account_s{}.png", PRESSED, lambda state: menu_button("person", "我的", state)),
    **each("quendal/bn_MainMenu_backpack_s{}.png", PRESSED, lambda state: menu_button("backpack", "背包", state)),
    **each("quendal/bn_MainMenu_BestList_s{}.png", PRESSED, lambda state: menu_button("trophy", "排行榜", state)),
    **each("quendal/bn_MainMenu_Mall_s{}.png", PRESSED, shop_button),
    **each(
        "quendal/bn_MainMenu_Sigin_s{}.png",
        PRESSED,
        lambda state: button(126, 58, "签到", "blue", state, CALENDAR),
    ),
    **each(
        "quendal/bn_MainMenu_Expiry_s{}.png",
        PRESSED,
        lambda state: button(126, 58, "兑换", "blue", state, voucher(34, 26)),
    ),
    **each(
        "quendal/bn_MainMenu_rotor_s{}.png", PRESSED, lambda state: button(126, 58, "转盘", "blue", state, LUCKY_WHEEL)
    ),
    **each(
        "quendal/bn_MainMenu_special_price_s{}.png", PRESSED, lambda state: button(126, 58, "首充", "gold", state, GIFT)
    ),
    "quendal/img_MainMenu_MallTuoPan.png": shop_tray(),
    "quendal/img_MainMenu_MallPic.png": coin_pile(),
    "quendal/img_mall_stardonghua.png": sparkle(28),
}

MARKS = {
    "img_MainMenu_FirstExchange.png": group(140, 104, (bubble(122, 48, "首次兑换", at=0.42), 9, 28)),
    "img_MainMenu_ActivityNew.png": badge_dot(24),
    "img_MainMenu_MsgCountBg.png": badge_dot(34),
    # The dot stands in the upper half, or the edge of the screen cuts it.
    "img_game_point.png": group(18, 36, (page_dot(18, False), 0, -9)),
    "img_game_point_light.png": group(18, 36, (page_dot(18), 0, -9)),
}

VENUES = each("quendal/img_venue_{}.png", list(GAMES), game)

PICTURES = [GROUND, START, BUTTONS, MARKS, VENUES]

"""Log-in, registration, the personal centre, profiles and settings."""

from drawing.kit import *
from drawing.lobby import voucher
from drawing.people import *
from drawing.screens import *

from .families import GREY, each

LOGIN = {
    "img_MainMenu_Background.jpg": reception(),
    "Pelmar/img_Login_BackgroundLeft.png": welcome(364, 640),
    "img_Login_Title_zhcn.png": lettering(420, 64, "欢迎来到斗地主", "title"),
    "img_Login_FenGeXian.png": hairline(500, 12, True),
    "bn_Login_AsGuest_s01.png": button(488, 84),
    "bn_Login_AsGuest_s02.png": button(488, 84, state="disabled"),
    "bn_Login_AsGuest_W_zhcn_s01.png": lettering(260, 48, "游客登录", "ink"),
    "bn_Login_DanJi_s01.png": button(488, 84, "", "blue"),
    "bn_Login_DanJi_s03.png": button(488, 84, state="disabled"),
    "bn_Login_DanJi_W_zhcn_s01.png": lettering(260, 48, "单机游戏"),
    "bn_Login_Login_s01.png": button(248, 84, "", "blue"),
    "bn_Login_Login_W_zhcn_s01.png": lettering(160, 46, "登录"),
    "bn_Login_NewAccount_s01.png": button(248, 84, "", "blue"),
    "bn_Login_NewAccount_W_zhcn_s01.png": lettering(180, 46, "注册账号"),
}

REGISTER_CAPTION = lettering(130, 46, "注册", "ink")

# Panels and fields are cream, for dark text.
ACCOUNT_FORMS = {
    "img_loginlist_newbackground.png": group(560, 520, (panel(560, 500, "cream"), 0, 10)),
    "img_ServiceHint_Background.png": group(
        456, 340, (panel(456, 280, "cream"), 0, 0), (ribbon(280, 62, "温馨提示"), 0, -128)
    ),
    "img_loginlist_LoginLabelT.png": ribbon(340, 76, "账号登录"),
    "img_loginlist_LoginLabelBT.png": lettering(240, 30, "请输入账号和密码", "ink"),
    "img_loginlist_Account.png": lettering(90, 34, "账号", "ink"),
    "img_loginlist_Password.png": lettering(90, 34, "密码", "ink"),
    "img_login_input.png": field(472, 60),
    "img_login_separateLine.png": hairline(478, 3),
    "img_loginlist_cell_bg.png": Picture(473, 49, box(473, 49, 0, fill("#fbe6b0")) + outline(473, 49, 1, "#c99a4e")),
    "img_loginlist_forgetpasswd_word.png": group(150, 44, (lettering(150, 34, "忘记密码？", "ink"), 0, 0)),
    "img_loginlist_register_account.png": group(150, 44, (lettering(150, 34, "注册账号", "ink"), 0, 0)),
    "img_loginlist_login_new.png": button(308, 84, "登录"),
    "bn_Login_popbox_open.png": round_button(48, "down"),
    "bn_Login_popbox_close.png": round_button(48, "up"),
    "img_Register_background.png": panel(579, 590, "cream"),
    "img_Register_Title_Word.png": ribbon(340, 76, "注册账号"),
    "img_register_input.png": field(480, 60),
    "img_register_username.png": lettering(120, 34, "账号", "ink"),
    "img_register_usercode.png": lettering(120, 34, "密码", "ink"),
    "img_register_surecode.png": lettering(120, 34, "确认密码", "ink"),
    "img_Register_status_right.png": icon(36, "check", "leaf"),
    "img_Register_status_wrong.png": icon(36, "cross", "lacquer"),
    # One form lays the caption over the button once more: both are the same, so it covers itself.
    "bn_Register_newRegister.png": group(308, 84, (button(308, 84), 0, 0), (REGISTER_CAPTION, 0, 0)),
    "bn_Register_newRegister_Word.png": REGISTER_CAPTION,
}

PERSONAL_CENTRE = {
    "img_Personal_title_words.png": lettering(220, 60, "个人中心", "title"),
    "img_Personal_info_heading.png": heading(420, 40, "我的资料"),
    "img_Personal_info_bg.png": information_panel(),
    "img_Personal_info_bg_older.png": wide_information_panel(),
    "img_Personal_scrollview_bg.png": panel(610, 300, "ink"),
    "img_Personal_AvatarNameBg.png": field(200, 40, "dark"),
    "bn_Personal_ChangeAccount.png": button(198, 66, "切换账号", "blue"),
    "bn_Personal_scrollview_imgsave.png": button(208, 72, "保存头像"),
    "bn_Personal_scrollview_left.png": round_button(66, "left", "jade"),
    "img_mycell_bg.png": cell(150, 150),
    "img_mycell_kuang.png": avatar_frame(160),
    "img_MyPersonal_ticket.png": voucher(44, 32, "赛", "blue"),
    "personalcenter/bn_Profile_changeAvatar_s01.png": button(160, 62, "更换头像", "blue"),
    "personalcenter/gender_normal.png": radio(44, False),
    "personalcenter/gender_select.png": radio(44),
    "personalcenter/img_friends_female.png": icon(32, "female", "pink"),
    "personalcenter/img_friends_male.png": icon(32, "male", "sky"),
    "personalcenter/img_MyProfile_AvatarBackground.png": avatar_frame(168),
    "personalcenter/img_MyProfile_MyAvatar.png": portrait(148),
    "personalcenter/img_MyProfile_MyAvatar_Female.png": portrait(96, 1),
    "personalcenter/img_MyProfile_MyAvatar_Male.png": portrait(96, 0),
}

SETTINGS = {
    "common/img_system_settingsLabel.png": ribbon(320, 76, "设置"),
    "common/img_systemset_bn.png": button(178, 68, "", "blue"),
    "common/img_systemSet_register.png": lettering(120, 36, "注册"),
    "common/img_system_changeAccount.png": lettering(140, 36, "切换账号"),
    "img_Settings_SwitchMask.png": Picture(140, 50, box(140, 50, 25, fill("#ffffff"))),
    "img_Settings_SwitchOn.png": switch(140, 50),
    "img_Settings_SwitchOff.png": switch(140, 50, False),
    "img_Settings_SwitchThumb.png": thumb(50),
    "Games_settings_background.png": group(480, 300, (panel(480, 244), 0, -8), (ribbon(290, 64, "声音设置"), 0, -116)),
    "Games_settings_sliderTrack.png": bar_ground(280, 16),
    "Games_settings_sliderProgress.png": bar_fill(280, 16),
    "Games_settings_sliderThumb.png": thumb(48),
    "Games_settings_voice.png": icon(36, "sound"),
}

PROFILES = {
    "personalcenter/img_PopupWindows1_Background.png": panel(811, 559),
    "personalcenter/img_PopupWindows1_Titlebar1.png": panel_head(811, 64),
    "img_PopupWindows1_Titlebar3.png": panel_head(811, 64),
    "img_PopupWindows1_Titlebar3TitleSelected.png": tab(240, 48),
    "img_PopupWindows2_Background.png": panel(526, 426),
    "img_OthersInformation_Background.png": panel(320, 206),
    "img_Friends_Avatar.png": portrait(116),
    "img_Friends_AvatarBackground.png": avatar_frame(132),
    "img_MainMenu_ExperienceBackground.png": bar_ground(136, 16),
    "img_MainMenu_Experience.png": bar_fill(136, 16),
    "img_MyProfile.png": hairline(300, 12, True),
    "img_MyProfile_AvatarBackground.png": avatar_frame(180),
    "img_MyProfile_MyAvatar.png": portrait(158),
    "img_MyProfile_Nickname.png": field(240, 44, "dark"),
    "img_MyProfile_CutLine.png": turned(90, hairline(380, 4)),
    "img_MyProfile_KickCard.png": emblem(36, "card", "wine"),
    "img_MyProfile_xiaolaba.png": icon(36, "loudspeaker"),
    "img_MyProfile_gift.png": emblem(100, "gift"),
    "img_MyProfile_Present.png": emblem(50, "gift"),
    "bn_Profile_changeAvatar_s01.png": button(188, 62, "更换头像", "blue"),
    **each("bn_Friends_SendChips_s{}.png", GREY, lambda state: plate_button(130, 106, "送金豆", "gift", "jade", state)),
    **each(
        "bn_Friends_AddFriend_s{}.png",
        GREY,
        lambda state: plate_button(130, 106, "加好友", "friend", "jade", state),
    ),
    **each(
        "bn_UserProfile_SendGift_s{}.png", GREY, lambda state: plate_button(130, 106, "送礼物", "heart", "jade", state)
    ),
    **each("bn_UserProfile_KickOut_s{}.png", GREY, lambda state: plate_button(130, 106, "踢人", "exit", "wine", state)),
    "icon_Flag_info_common.png": badge_hot(44, "徽"),
    **each(
        "icon_avatar_vip_{}.png",
        {"Silver": "silver", "Gold": "goldDeep", "Platinum": "blue", "Diamond": "plum"},
        lambda tone: medal(44, "VIP", tone),
    ),
    "tf_ChangePassword_ChangePassword.png": group(400, 210, *((field(400, 58, "dark"), 0, y) for y in (-72, 0, 72))),
    "img_ChangeLanguage_ListBackground.png": panel(400, 226, "ink"),
    "img_ChangeLanguage_ListItemBackground.png": hairline(386),
    "img_SendChips_Input.png": field(480, 60),
}

PICTURES = [LOGIN, ACCOUNT_FORMS, PERSONAL_CENTRE, SETTINGS, PROFILES]

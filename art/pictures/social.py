"""Friends, messages, chat and loudspeakers."""

from drawing.kit import *
from drawing.people import *
from drawing.screens import chat_bubble

from .families import GREY, each

FRIENDS = {
    "img_Friends_Title.png": lettering(240, 60, "我的好友", "title"),
    "img_Friends_Detail.png": panel(120, 120, "ink"),
    "img_Friends_DetailLine.png": hairline(260, 2, True),
    "img_Friends_Search.png": group(476, 52, (field(476, 52), 0, 0), (icon(28, "search", "bronze"), -212, 0)),
    "img_Friends_ListItemAvatar.png": portrait(62),
    "img_Friends_ListItemAvatarBackground.png": avatar_frame(70, "plain"),
    "img_Friends_ListItemBackground.png": row(296, 90),
    "img_ListItem_Selected.png": row(296, 90, True),
    **each("bn_Friends_Chat_s{}.png", GREY, lambda state: plate_button(130, 106, "聊天", "chat", "jade", state)),
    **each(
        "bn_Friends_RemoveFriend_s{}.png",
        GREY,
        lambda state: plate_button(130, 106, "删除", "trash", "wine", state),
    ),
    **each(
        "newlayer/img_friends_{}.png",
        {"female": "pink", "male": "sky"},
        lambda tone: icon(28, {"pink": "female", "sky": "male"}[tone], tone),
    ),
    **each(
        "bn_GamePlay_OperationTexas_s{}.png",
        GREY,
        lambda state: button(128, 60, "", "blue", state),
    ),
    "img_PopupWindows4_Background.png": panel(518, 309),
    "img_PopupWindows5_Background.png": panel(568, 500),
}

MESSAGES = {
    "common/img_mainmenu_er_title_bg.jpg": page(1136, 640),
    "common/img_title_bar_across.png": title_bar(1136),
    "bn_del_userlist_item_s01.png": close_button(44),
    "img_text_chat_input_background.png": field(420, 50),
    "img_Xiaolaba_HistoryItemLogoNormal.png": icon(28, "loudspeaker"),
    "img_Xiaolaba_Background.png": panel(180, 180),
    "img_Hall_XiaolabaBackground.png": tip_bar(330, 36),
    **each("bn_Xiaolaba_Send_s{}.png", GREY, lambda state: button(128, 60, state=state)),
    "img_SysNotice_MsgContent.png": field(380, 200, "dark"),
}

CHAT = {
    "Chat/img_Chat_QuickChat_BG.png": panel(568, 301, "cream"),
    "Chat/img_Chat_Highlight.png": row(497, 58, True, "cream"),
    "Chat/img_Chat_Line.png": hairline(480),
    "Chat/img_Chat_Label_Emotion.png": lettering(90, 34, "表情"),
    "Chat/img_Chat_Label_Liaotian.png": lettering(90, 34, "聊天"),
    "Chat/img_Chat_Label_Xiaolaba.png": lettering(120, 34, "小喇叭"),
    "Chat/img_Chat_Board.png": nine_slice("dark"),
    "Chat/img_chat_tab_nomarl.png": tab(190, 54, on=False),
    "Chat/img_chat_tab_select.png": tab(190, 54),
    **each("emotion/bn_emotion{}_s01.png", range(1, 23), lambda number: emotion(78, number)),
    **each("img_bubble_chat_Background_bottom_{}.png", {"left": -1, "right": 1}, chat_bubble),
}

PICTURES = [FRIENDS, MESSAGES, CHAT]

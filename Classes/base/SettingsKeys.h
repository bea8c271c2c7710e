#pragma once

#include <string_view>

// Every key of the player's settings (engine::Settings) that more than one
// file or one run of the program knows.

// clang-format off

// Accounts and login.
inline constexpr std::string_view UD_KEY_STR_ACCOUNT = "UD_KEY_STR_ACCOUNT";  // of the last login
inline constexpr std::string_view UD_KEY_STR_PASSWORD = "UD_KEY_STR_PASSWORD";  // encrypted
inline constexpr std::string_view UD_KEY_STR_LOGINTYPE = "UD_KEY_STR_LOGINTYPE";  // "registeredUser" or "guest"
inline constexpr std::string_view UD_KEY_BOOL_BACTIVE = "UD_KEY_BOOL_BACTIVE";  // log in by itself at the start
inline constexpr std::string_view UD_KEY_STR_UNIID = "UD_KEY_STR_UNIID";  // user id, as a double
inline constexpr std::string_view AWAITED_RECEIPTS = "awaitedReceipts";  // the buyers of the last orders that a store confirms
inline constexpr std::string_view PORTRAIT_OWNER = "portraitOwner";  // user id that an unfinished upload is for
inline constexpr std::string_view UD_KEY_STR_QIHOO_TOKEN_INFO = "UD_KEY_STR_QIHOO_TOKEN_INFO";  // the host writes it

// The player and his offline results.
inline constexpr std::string_view UD_KEY_STR_USERNICKNAME = "UD_KEY_STR_USERNICKNAME";
inline constexpr std::string_view UD_KEY_INT_GENDER = "UD_KEY_INT_GENDER";
inline constexpr std::string_view UD_KEY_INT_USERSCORE = "UD_KEY_INT_USERSCORE";  // offline chips
inline constexpr std::string_view UD_KEY_INT_USERCOUT = "UD_KEY_INT_USERCOUT";  // sum of the offline scores
inline constexpr std::string_view UD_KEY_INT_USERWIN = "UD_KEY_INT_USERWIN";
inline constexpr std::string_view UD_KEY_INT_USERLOSE = "UD_KEY_INT_USERLOSE";

// What the player chose.
inline constexpr std::string_view UD_KEY_STR_DEFAULTLANGUAGE = "UD_KEY_STR_DEFAULTLANGUAGE";
inline constexpr std::string_view UD_KEY_BOOL_MUSIC = "UD_KEY_BOOL_MUSIC";
inline constexpr std::string_view UD_KEY_BOOL_SOUND = "UD_KEY_BOOL_SOUND";
inline constexpr std::string_view BACKGROUND_MUSIC_VOLUME = "BackgroundMusicVolume";
inline constexpr std::string_view EFFECTS_VOLUME = "EffectsVolume";
inline constexpr std::string_view UD_KEY_DOWNLOAD_AVATAR = "UD_KEY_DOWNLOAD_AVATAR";  // portraits of other players
inline constexpr std::string_view UD_KEY_INT_LATEST_GAME_TYPE = "UD_KEY_INT_LATEST_GAME_TYPE";

// What was seen or done before.
inline constexpr std::string_view UD_KEY_STRING_NOTICEREADED = "UD_KEY_STRING_NOTICEREADED";
inline constexpr std::string_view UD_KEY_STRING_ACTIVITYREADED = "UD_KEY_STRING_ACTIVITYREADED";
inline constexpr std::string_view UD_KEY_STRING_ADWALL_VERSION_ON = "UD_KEY_STRING_ADWALL_VERSION_ON";
inline constexpr std::string_view UD_KEY_STR_GAMEVENUE_VERSION = "UD_KEY_STR_GAMEVENUE_VERSION";
inline constexpr std::string_view UD_KEY_STR_EXCHANGE_FIRST = "UD_KEY_STR_EXCHANGE_FIRST";  // "notfirst" afterwards
inline constexpr std::string_view VOUCHER_HINTS_SHOWN = "intforthreetimes";

// Phone-credit exchange and prizes by mail.
inline constexpr std::string_view DEFAULT_PHONE_NUMBER = "defaultPhoneNumber";
inline constexpr std::string_view EXCHANGE_FROM_BACKPACK = "IsClickPresentSxangeHuaFeiInBackPack";
inline constexpr std::string_view EXCHANGE_FAILED = "qdResponseHuaFeiQuanFailed";
inline constexpr std::string_view UD_KEY_STR_DIDODA_MAILINFO_NAME = "UD_KEY_STR_DIDODA_MAILINFO_NAME";
inline constexpr std::string_view UD_KEY_STR_DIDODA_MAILINFO_ID = "UD_KEY_STR_DIDODA_MAILINFO_ID";
inline constexpr std::string_view UD_KEY_STR_DIDODA_MAILINFO_CONTACT = "UD_KEY_STR_DIDODA_MAILINFO_CONTACT";
inline constexpr std::string_view UD_KEY_STR_DIDODA_MAILINFO_ADDRESS = "UD_KEY_STR_DIDODA_MAILINFO_ADDRESS";

// Set by a shortcut of the phone, which asks for that page of the lobby.
inline constexpr std::string_view SHORTCUT_SHOP = "qdzchongzhi";
inline constexpr std::string_view SHORTCUT_PERSONAL = "qdzgerenzhongxin";
inline constexpr std::string_view SHORTCUT_BACKPACK = "qdzbeibao";
inline constexpr std::string_view SHORTCUT_RANKS = "qdzpaihangban";
inline constexpr std::string_view SHORTCUT_NOTICES = "qdzgonggao";

// Where the maker's services are, such as "https://host:port" without a slash
// at the end. They are empty until somebody sets them; a service without an
// address fails at once and quietly.
inline constexpr std::string_view SERVICE_DISPATCH = "service.dispatch";  // "host" or "host:port"
inline constexpr std::string_view SERVICE_WEB = "service.web";  // products, venues, props, gifts, help
inline constexpr std::string_view SERVICE_ACCOUNT = "service.account";
inline constexpr std::string_view SERVICE_PAY = "service.pay";
inline constexpr std::string_view SERVICE_RANKS = "service.ranks";
inline constexpr std::string_view SERVICE_PARTNER = "service.partner";  // voucher shop
inline constexpr std::string_view SERVICE_PICTURES = "service.pictures";  // icons, venues, activities, prizes
inline constexpr std::string_view SERVICE_PORTRAITS = "service.portraits";
inline constexpr std::string_view SERVICE_PORTRAIT_UPLOAD = "service.portrait_upload";

// Another app of the maker starts with this login when the player has none.
inline constexpr std::string_view LAUNCH_ACCOUNT = "service.launch_account";
inline constexpr std::string_view LAUNCH_PASSWORD = "service.launch_password";
// The number under which the ad network knows this program.
inline constexpr std::string_view AD_NETWORK_APP = "service.ad_network_app";
// The account that the player's feedback is mailed from and to; the server as in "smtp://host:25".
inline constexpr std::string_view SERVICE_MAIL = "service.mail";
inline constexpr std::string_view SERVICE_MAIL_ADDRESS = "service.mail_address";
inline constexpr std::string_view SERVICE_MAIL_PASSWORD = "service.mail_password";
// The key that signs the way into the voucher shop.
inline constexpr std::string_view PARTNER_KEY = "service.partner_key";

// The number that signs logins and loudspeaker lines; the game server has the
// same.
inline constexpr std::string_view CHECK_SEED = "service.check_seed";
// The number that makes a guest's password of his account.
inline constexpr std::string_view GUEST_SEED = "service.guest_seed";

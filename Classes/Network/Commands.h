#pragma once

// What an envelope's command means. An answer usually carries the number after
// its request's.
namespace command {

enum Number : int {
    // Stay inside the program.
    HOST_RESULT = 5,
    CONNECT = 6,
    GAME_SERVER_UP = 7,
    GAME_SERVER_DOWN = 8,  // also when none could be reached
    DISCONNECT = 9,

    // From here on for the dispatch server, and from the next one on for the
    // game server.
    FIRST_OF_DISPATCH_SERVER = 10001,
    FIRST_OF_GAME_SERVER = 20001,
    LAST_OF_GAME_SERVER = 50000,

    // NUMBERS OF OUR CHOICE: put the servers' own here.
    GET_GAME_SERVER = 10001,
    CHIPS_BONUS = 49001,
    KICKED_BY_OTHER_LOGIN = 49002,
    PURCHASE_INFO_CHANGED = 49003,

    // Login and players.
    LOGIN = 20001,
    HEARTBEAT = 20019,
    QUERY_USER = 20031,
    MODIFY_USER = 20035,
    AD_WALL_CHIPS = 20039,
    TOTAL_SCORE_CHANGED = 20040,
    SEARCH_USER = 20051,
    PRESENT_SCORE = 20058,

    // Rooms and tables.
    TABLE_LIST_ANSWER = 20008,
    ENTER_TABLE = 20009,
    ENTER_SEAT = 20012,
    ENTER_SEAT_BC = 20014,
    LEAVE_SEAT = 20015,
    LEAVE_SEAT_BC = 20017,
    GAME_LOGIC = 20018,
    ENTER_GAME = 20020,
    MODIFY_TAKE_IN = 20022,
    MODIFY_TAKE_IN_BC = 20024,
    LEAVE_TABLE = 20025,
    QUICK_START = 20029,
    LEAVE_GAME = 20037,
    TABLE_CHAT = 20057,
    SCORE_OF_OLD_CONNECTION = 20070,
    REWARD_POOL = 20076,
    TABLE_REWARD = 20077,
    KICK_USER = 20086,
    TRY_KICK_USER = 20088,
    CHANGE_TABLE = 20100,
    RETURN_TO_GAME = 20162,
    USER_OFFLINE = 20164,
    ACTION_BLOCKED = 20165,
    QUICK_START_AGAIN = 20219,

    // Friends and messages.
    ADD_FRIEND = 20041,
    ACCEPT_FRIEND = 20042,
    REJECT_FRIEND = 20043,
    REMOVE_FRIEND = 20044,
    REMOVE_FRIEND_BC = 20046,
    FRIEND_REQUESTS = 20047,
    FRIEND_LIST = 20049,
    CHAT_MESSAGE = 20053,
    OFFLINE_MESSAGES = 20054,
    ACCEPT_FRIEND_ANSWER = 20056,
    LOUDSPEAKER = 45002,
    LOUDSPEAKER_EVENT = 60108,

    // Notices, tasks and rewards.
    ONLINE_REWARD_DEFINE = 20071,
    ONLINE_REWARD = 20072,
    NOTICES = 20080,
    TASK_TO_DO = 20092,
    TASK_FINISHED = 20093,
    ACTIVITIES = 20096,
    BROADCAST = 20102,
    MISSIONS = 20103,
    MISSION_COMPLETE = 20117,
    MISSION_REWARD = 20118,
    MISSION_GOING_ON = 20120,
    MISSION_PROGRESS = 20142,
    SIGN_IN_STATUS = 20175,
    SIGN_IN = 20177,
    SIGN_IN_BOX = 20179,
    START_OLD_WHEEL = 20078,
    WHEEL = 20191,
    START_WHEEL = 20192,
    RANKS = 20193,
    RANK_REWARD = 20196,

    // Props, gifts, vouchers and the safe box.
    PROPERTIES = 20060,
    BUY_PROPERTY = 20062,
    SELL_PROPERTY = 20064,
    BUY_GIFT = 20066,
    QUERY_GIFT = 20068,
    EXCHANGE_TOOL = 20090,
    EXCHANGE_PRODUCTS = 20105,
    EXCHANGE_PRODUCT = 20107,
    TRY_LUCK_LIST = 20109,
    TRY_LUCK = 20111,
    COUPON_HISTORY = 20113,
    BAGGAGE = 20169,
    SAFE_BOX = 20171,
    USE_CARD_COUNTER = 20189,
    EXCHANGE_PHONE_CREDIT = 20225,
    PHONE_CREDIT_FAILED = 20227,
    EXCHANGE_COUPONS = 20230,
    PAYMENT = 60008,
    COUPONS_ADDED = 60140,
};

// The number under which the server answers.
constexpr int answerTo(int request) {
    switch (request) {
        case QUICK_START_AGAIN:
        case USE_CARD_COUNTER:
        case EXCHANGE_PHONE_CREDIT:
        case EXCHANGE_COUPONS:
        case WHEEL:
        case START_WHEEL:
        case RANKS:
        case RANK_REWARD:
            return request;
        default:
            return request + 1;
    }
}

constexpr bool isSeat(int answer) {
    return answer == answerTo(QUICK_START) || answer == answerTo(QUICK_START_AGAIN) ||
           answer == answerTo(CHANGE_TABLE);
}
// Answers that lead the player somewhere: to the rooms of a game, to a table or away from it.
constexpr bool isPlace(int answer) {
    return isSeat(answer) || answer == answerTo(ENTER_GAME) || answer == answerTo(LEAVE_TABLE);
}

}  // namespace command

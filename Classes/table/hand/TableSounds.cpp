/*
 * Picks the sound for what happens at the table and plays it if the player's settings allow. A
 * play first becomes a set of type bits, through classicKinds or the wild-card rules; voiceOfPlay
 * and actionOfPlay then look those bits up in one shared table, which keeps voice and animation in
 * step. The functions that choose a voice only return a name. Effects and voices go out through
 * playSound, which checks the switches, while music has its own setting.
 */
#include "TableSounds.h"

#include <algorithm>
#include <array>
#include <iterator>

#include "AudioManager.h"
#include "CDataManager.h"
#include "DouDiZhuGameLogic.h"
#include "Format.h"
#include "LaiZiDouDiZhuGameLogic.h"
#include "engine/Services.h"

namespace {

using namespace GAME_LOGIC_LAIZIDOUDIZHU;

// Makes a bit mask of card types: any(1, 3) is 2 | 8 = 10. A row fits a play when the two masks
// share a bit.
template <class... Types>
constexpr int any(Types... types) {
    return ((1 << types) | ...);
}

// The first row that fits wins, so a row with a minimum number of cards must stand above the one
// without. Triples with singles show it: 8 cards reach the airplane row, while 4 cards fall
// through to the plain one.
constexpr struct {
    int kinds;
    std::size_t least;  // cards
    std::string_view voice;
    bool always = false;  // also when it answers another play
    PlayAction action = PlayAction::None;
} plays[] = {
    {any(enumCardTypeSoftBomb, enumCardTypeHardBomb, enumCardTypeWildBomb), 0, "doudizhuvoice/zhadan.mp3",
     true, PlayAction::Bomb},
    {any(enumCardTypePair), 0, "doudizhuvoice/duizi.mp3"},
    {any(enumCardTypeTriple), 0, "doudizhuvoice/sanzhang.mp3"},
    {any(enumCardTypeStraight), 0, "doudizhuvoice/sunzi.mp3"},
    {any(enumCardTypePairStraight), 0, "doudizhuvoice/shuangsun.mp3"},
    {any(enumCardTypeTripleStraight), 0, "doudizhuvoice/feiji.mp3", false, PlayAction::Airplane},
    {any(enumCardTypeTripleWithSingle), 6, "doudizhuvoice/feiji.mp3", false, PlayAction::Airplane},
    {any(enumCardTypeTripleWithSingle), 0, "doudizhuvoice/sandaiyi.mp3"},
    {any(enumCardTypeTripleWithPair), 7, "doudizhuvoice/feiji.mp3", false, PlayAction::Airplane},
    {any(enumCardTypeTripleWithPair), 0, "doudizhuvoice/sandaier.mp3"},
    {any(enumCardTypeFourWithTwoSingles, enumCardTypeFourWithTwoPairs), 0, "doudizhuvoice/sidaier.mp3"},
    {any(enumCardTypeRocket), 0, "doudizhuvoice/huojian.mp3", true, PlayAction::Rocket},
};

template <std::size_t Count>
std::string_view oneOf(const std::array<std::string_view, Count>& voices) {
    return voices[engine::chance::number(0, Count - 1)];
}

std::string_view voiceOfAnswer() {
    return oneOf<3>({"doudizhuvoice/guanshang.mp3", "doudizhuvoice/woguan.mp3", "doudizhuvoice/dashang.mp3"});
}

}  // namespace

// An empty name is accepted and stays silent, so the result of voiceOfPlay can be passed on
// unchecked.
void playSound(std::string_view name) {
    auto& audio = AudioManager::sharedAudioManager();
    if (!name.empty() && store().m_bVoiceOn && audio.m_bVoiceResumed) {
        audio.playEffect(name);
    }
}

void playTableMusic() {
    // Music plays by default, as long as the setting has not been stored.
    if (engine::Settings::shared().getBool(UD_KEY_BOOL_MUSIC, true)) {
        AudioManager::sharedAudioManager().playBackgroundMusic("doudizhuvoice/doudizhubgmusic.mp3");
    }
}

void PlayGameSoundFaPai() { playSound("table_send_card.mp3"); }

int classicKinds(const std::vector<int>& cards) {
    using GAME_LOGIC_DOUDIZHU::CDouDiZhuGameLogic;
    // Sorting happens in this copy, so the caller's cards keep their order. No more than the
    // capacity of the rules is looked at.
    std::vector<signed char> bytes(cards.begin(), cards.end());
    const auto count = static_cast<signed char>(std::min<std::size_t>(bytes.size(), rules::Cards::capacity));
    CDouDiZhuGameLogic::SortCardList(bytes.data(), count, enumSortByValue);
    const int type = CDouDiZhuGameLogic::GetCardType(bytes.data(), count);
    // The rocket is translated by name to its wild-card number. Other types are shifted by their
    // classic number, which is right only while both sets of rules number them alike. A type of 0
    // or below gives no bits.
    if (type == rules::enumCardTypeRocket) return any(enumCardTypeRocket);
    return type > 0 ? 1 << type : 0;
}

std::string_view voiceOfPlay(int kinds, const std::vector<int>& cards, bool opensTurn) {
    // Single jokers are named even in an answer. Any other single has a voice of its own only when
    // it opens the turn; as an answer it finds no row in the table and gets one of the general
    // answers.
    if (kinds & any(enumCardTypeSingle) && !cards.empty()) {
        if (cards.front() == rules::bigJoker) return "doudizhuvoice/dawang.mp3";
        if (cards.front() == rules::smallJoker) return "doudizhuvoice/xiaowang.mp3";
        if (opensTurn) return oneOf<2>({"doudizhuvoice/yizhang_0.mp3", "doudizhuvoice/yizhang_1.mp3"});
    }
    const auto play = std::ranges::find_if(plays, [&](const auto& row) {
        return row.kinds & kinds && cards.size() >= row.least && (row.always || opensTurn);
    });
    if (play != std::end(plays)) return play->voice;
    return opensTurn ? std::string_view() : voiceOfAnswer();
}

// Unlike the voice, the action does not depend on who opened the turn: an airplane that answers
// another is animated too, though the voice only announces an answer.
PlayAction actionOfPlay(int kinds, std::size_t cardCount) {
    const auto play = std::ranges::find_if(plays, [&](const auto& row) {
        return row.action != PlayAction::None && row.kinds & kinds && cardCount >= row.least;
    });
    return play == std::end(plays) ? PlayAction::None : play->action;
}

void PlayGameSoundLandScore(int points) {
    constexpr std::string_view voices[] = {"doudizhuvoice/fen_0.mp3", "doudizhuvoice/fen_1.mp3",
                                           "doudizhuvoice/fen_2.mp3", "doudizhuvoice/fen_3.mp3"};
    // Points outside 0 to 3 make no sound. The signed size keeps the comparison with an int
    // correct.
    if (points >= 0 && points < std::ssize(voices)) playSound(voices[points]);
}

void playQuickChatVoice(int phrase) {
    constexpr struct {
        int phrase;
        std::string_view voice;
    } voices[] = {{0, "voice_female_0.mp3"},
                  {4, "voice_female_4.mp3"},
                  {7, "voice_female_7.mp3"},
                  {8, "voice_female_8.mp3"}};
    for (const auto& row : voices) {
        if (row.phrase == phrase) playSound(row.voice);
    }
}

// Pass and ShowCardsAtStart have no row and stay silent.
void PlayGameSoundAction(EAction action) {
    using enum EAction;
    constexpr struct {
        EAction action;
        std::string_view voice;
    } voices[] = {{NoCall, "doudizhuvoice/v_no_call.mp3"},      {Call, "doudizhuvoice/v_call_lord.mp3"},
                  {NoRob, "doudizhuvoice/v_no_rob.mp3"},        {Rob, "doudizhuvoice/v_rob.mp3"},
                  {Double, "doudizhuvoice/v_double.mp3"},       {NoDouble, "doudizhuvoice/v_no_double.mp3"},
                  {ShowCards, "doudizhuvoice/v_show_cards.mp3"}};
    for (const auto& row : voices) {
        if (row.action == action) playSound(row.voice);
    }
}

void playbackWithVoiceIndex(int remark) {
    constexpr int remarks = 27;
    if (remark < 0 || remark >= remarks) return;
    // Gender 0, also the default, means female: remark 5 then plays voice_chat_female_5.mp3.
    const bool isMale = engine::Settings::shared().getInt(UD_KEY_INT_GENDER, 0) != 0;
    playSound(format("voice_chat_%s_%d.mp3", isMale ? "male" : "female", remark));
}

// The first of a group should be 24 at most. From 25 on the random step can reach 27, which
// playbackWithVoiceIndex drops without a sound.
void PlaySoundByIndex(int first) { playbackWithVoiceIndex(first + engine::chance::number(0, 2)); }

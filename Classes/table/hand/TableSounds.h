#pragma once

#include <string_view>
#include <vector>

// What one hears at a table. Music and sounds have a switch each among the
// player's settings.

// A voice or an effect, unless the player wants none.
void playSound(std::string_view name);
void playTableMusic();
void PlayGameSoundFaPai();  // a card is dealt, raised or lowered

// ---- Plays. What a play can be is a set of bits, one for each type: (1 << type)
// with the numbers of the wild-card rules, which know all types.

// The bits of a play under the classic rules.
int classicKinds(const std::vector<int>& cards);

// Names the play when it opens a turn. One that answers another says so instead,
// except for bombs and jokers, which are always named. Empty: nothing to say.
std::string_view voiceOfPlay(int kinds, const std::vector<int>& cards, bool opensTurn);

enum class PlayAction { None, Bomb, Airplane, Rocket };
PlayAction actionOfPlay(int kinds, std::size_t cardCount);

// "No bid" to three points; a phrase of the quick chat. Most phrases have no voice.
void PlayGameSoundLandScore(int points);
void playQuickChatVoice(int phrase);

// What a seat says in the games with calling and robbing.
enum class EAction { NoCall, Call, NoRob, Rob, Double, NoDouble, Pass, ShowCards, ShowCardsAtStart };
void PlayGameSoundAction(EAction action);

// 27 remarks in the voice of the player's gender, in threes that mean the same. The
// second function says one of the three from `first` on. No control has them said.
void playbackWithVoiceIndex(int remark);
void PlaySoundByIndex(int first);

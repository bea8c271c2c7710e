"""Every sound of the game: how loud it is, and the layers that it is mixed from."""

from dataclasses import dataclass

import music
from layers import Music, Noise, Voice

# Loudness in decibels below full scale, so that nothing jumps out
SPOKEN, LOUD, MUSIC, SOFT, FAINT = -19, -16, -28, -26, -31


@dataclass(frozen=True)
class Sound:
    loudness: float
    layers: tuple
    loops: bool = False


def say(words, *effects, loudness=SPOKEN):
    return Sound(loudness, (Voice(words), *effects))


# Effects under the spoken word, beginning as it ends
BLAST = (
    Noise("synth 1.7 brownnoise highpass 45 lowpass 700 overdrive 8 fade h 0.01 1.7 1.6 pad 0.55 gain -14"),
    Noise("synth 0.8 sine 110-34 fade h 0.005 0.8 0.75 pad 0.55 gain -15"),
)
PROPELLER = (Noise("synth 1.9 brownnoise highpass 60 lowpass 1200 tremolo 24 80 fade h 0.5 1.9 1.1 pad 0.2 gain -15"),)
LIFT_OFF = (
    Noise("synth 1.9 pinknoise highpass 200 lowpass 3000 flanger 0 8 60 80 fade h 0.9 1.9 0.7 pad 0.3 gain -10"),
    Noise("synth 1.7 sine 260-2100 fade h 0.5 1.7 0.9 pad 0.4 gain -30"),
)

TABLE = {
    # Plays
    "yizhang_0": say("yi4 zhang1"),
    "yizhang_1": say("dan1 zhang1"),
    "duizi": say("yi2 dui4"),
    "sanzhang": say("san1 zhang1"),
    "sandaiyi": say("san1 dai4 yi1"),
    "sandaier": say("san1 dai4 yi2 dui4"),
    "sidaier": say("si4 dai4 er4"),
    "sunzi": say("shun4 zi5"),
    "shuangsun": say("lian2 dui4"),
    "xiaowang": say("xiao3 wang2"),
    "dawang": say("da4 wang2"),
    "feiji": say("fei1 ji1!", *PROPELLER),
    "zhadan": say("zha4 dan4!", *BLAST, loudness=LOUD),
    "huojian": say("huo3 jian4!", *LIFT_OFF),
    # Beating a play, or not
    "guanshang": say("guan3 shang4"),
    "woguan": say("wo2 guan3"),
    "dashang": say("da4 ni3"),
    "yaobuqi": say("yao4 bu4 qi3"),
    "paikuaichuwanle": say("wo3 de5 pai2, kuai4 chu1 wan2 le5!"),
    # Bidding
    "fen_0": say("bu2 jiao4"),
    "fen_1": say("yi4 fen1"),
    "fen_2": say("er4 fen1"),
    "fen_3": say("san1 fen1"),
    "v_call_lord": say("jiao4 di4 zhu3"),
    "v_no_call": say("bu2 jiao4"),
    "v_rob": say("qiang3 di4 zhu3"),
    "v_no_rob": say("bu4 qiang3"),
    "v_double": say("jia1 bei4"),
    "v_no_double": say("bu4 jia1 bei4"),
    "v_show_cards": say("ming2 pai2"),
    # Music
    "doudizhubgmusic": Sound(MUSIC, (Music(music.TABLE, music.TEMPO, music.TONIC),), loops=True),
    "iwin": Sound(LOUD, (Music(music.WON, 150, 62),)),
    "ilose": Sound(SPOKEN, (Music(music.LOST, 104, 62),)),
    "laohuji_win": Sound(SPOKEN, (Music(music.PRIZE, 170, 74),)),
}

# Three ways to say each
REMARKS = (
    *("da4 jia1 hao3!", "ni3 hao3 a5!", "hen3 gao1 xing4 jian4 dao4 ni3."),  # greeting
    *("kuai4 dian3 ba5.", "gai1 ni3 le5.", "bie2 xiang3 la5!"),  # hurrying
    *("hao3 pai2!", "da3 de5 piao4 liang5!", "zhen1 li4 hai5!"),  # praise
    *("xie4 xie5!", "duo1 xie4 guan1 zhao4.", "cheng2 rang4 le5."),  # thanks
    *("dui4 bu4 qi3.", "bu4 hao3 yi4 si5.", "wo2 da3 cuo4 le5."),  # apology
    *("wo3 ying2 le5!", "tai4 hao3 le5!", "shou3 qi4 zhen1 hao3!"),  # joy
    *("zhen1 ke3 xi1.", "jiu4 cha4 yi4 dian3.", "pai2 tai4 cha4 le5."),  # regret
    *("zai4 lai2 yi4 ju2!", "bie2 zou3 a5!", "ji4 xu4 ba5."),  # another hand
    *("zai4 jian4!", "wo3 xian1 zou3 le5.", "xia4 ci4 zai4 wan2."),  # farewell
)
SPOKEN_REMARKS = {
    f"voice_chat_{gender}_{number}.mp3": Sound(SPOKEN, (Voice(words, male=gender == "male"),))
    for gender in ("male", "female")
    for number, words in enumerate(REMARKS)
}

SOUNDS = {f"doudizhuvoice/{name}.mp3": sound for name, sound in TABLE.items()} | {
    **SPOKEN_REMARKS,
    # The phrases of the quick chat that are also spoken
    "voice_female_0.mp3": say("da4 jia1 hao3, yi4 qi2 da3 pai2 ba5!"),
    "voice_female_4.mp3": say("kuai4 chu1 pai2 ba5, cha2 dou1 liang2 le5."),
    "voice_female_7.mp3": say("da1 dang4, pei4 he2 de5 zhen1 hao3!"),
    "voice_female_8.mp3": say("da3 de5 hao3, pei4 fu2 pei4 fu2!"),
    # The table and its buttons
    "table_send_card.mp3": Sound(
        FAINT,
        (
            Noise("synth 0.09 pinknoise bandpass 2600 2.2q fade t 0.03 0.09 0.05"),
            Noise("synth 0.03 whitenoise bandpass 1500 1q fade l 0.001 0.03 0.028 pad 0.07 gain -4"),
        ),
    ),
    "table_move_chip.mp3": Sound(
        SOFT,
        tuple(
            Noise(
                f"synth 0.16 sine {pitch} sine {pitch * 1.53:.0f} remix - fade l 0.001 0.16 0.155 pad {start} gain -6"
            )
            for pitch, start in ((3900, 0), (4300, 0.07), (3700, 0.13))
        ),
    ),
    "Audio_Button_Click.mp3": Sound(
        SOFT,
        (
            Noise("synth 0.07 sine 1250-820 fade l 0.001 0.07 0.068"),
            Noise("synth 0.05 sine 420 fade l 0.001 0.05 0.048 gain -5"),
        ),
    ),
}

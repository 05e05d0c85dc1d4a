/*
 * Computes sounds sample by sample. A sound is a list of voices, each a tone or filtered noise
 * with its own start, length, pitch slide and gain; small builders produce such lists, and a table
 * binds them to names. On the first request for a name, Load finds its tune, Synthesize mixes the
 * voices into one float buffer through Add and turns that into 16-bit samples, and the clip is
 * kept for later calls.
 */
#include "shell/sounds.h"

#include <QHash>
#include <QRandomGenerator>
#include <cmath>

namespace {

// Noise and Swell are filtered noise, the others are tones built from sines. Swell and Hum rise
// and fall smoothly over their length; the rest start at once and die away.
enum Wave { Soft, Bell, Pluck, Hum, Noise, Swell };

// One layer of a sound. Voices may overlap freely, since they are added up in the mix.
struct Voice {
  Wave wave;
  double at, length;  // start and duration, in seconds
  // frequency at the start and at the end, in Hz; for noise, the cutoff of the low-pass filter
  double from, to;
  // Relative loudness, not a hard limit: the sum of all voices is compressed at the end, so values
  // need not add up to 1.
  double gain = 1;
};
using Tune = QVector<Voice>;

// Pitches in Hz. Notes outside this list are written as octaves of one in it: A4 / 2 is 220 Hz.
constexpr double C4 = 261.6, D4 = 293.7, E4 = 329.6, F4 = 349.2, G4 = 392, A4 = 440, B4 = 493.9, C5 = 523.3,
                 D5 = 587.3, E5 = 659.3, G5 = 784, A5 = 880, B5 = 987.8, C6 = 1046.5, E6 = 1318.5, G6 = 1568;

// Starts a note every `step` seconds, whether or not the one before has ended. Three notes with a
// step of .07 and a length of .6 start at 0, .07 and .14, and the tune ends at .74.
Tune Notes(Wave wave, std::initializer_list<double> notes, double step, double length, double gain = 1) {
  Tune tune;
  double at = 0;
  for (double note : notes) {
    tune << Voice{wave, at, length, note, note, gain};
    at += step;
  }
  return tune;
}
// A short tone that drops to `note` from 1.4 times its pitch, with 15 ms of noise as the click:
// Tap(520) slides from 728 to 520 Hz.
Tune Tap(double note) { return {{Soft, 0, .07, note * 1.4, note, .8}, {Noise, 0, .015, 3000, 2000, .25}}; }
// Here `from` and `to` are filter cutoffs, so a rising pair sounds brighter towards the end and a
// falling pair duller.
Tune Whoosh(double from, double to, double length, double gain = .6) {
  return {{Swell, 0, length, from, to, gain}};
}
// Like a tap, but longer, with a deeper drop and darker noise, which makes it sound like a blow.
Tune Thud(double note) { return {{Soft, 0, .16, note * 1.8, note, 1}, {Noise, 0, .04, 900, 300, .4}}; }
// Shifts a copy of the tune, so nested delays add up: .06 inside .45 starts at .51. Joining tunes
// with + only merges their lists, so the parts sound together unless one of them is delayed.
Tune Delayed(double by, Tune tune) {
  for (Voice& voice : tune) voice.at += by;
  return tune;
}
// Builds a tune that plays the notes of each chord twice. It loops seamlessly, because no note extends past
// the end of the tune.
Tune Music(std::initializer_list<std::initializer_list<double>> chords, double beat) {
  // Each chord lasts four beats, two for each round, however many notes it has. With a beat of .6,
  // three notes are .4 s apart, and a chord takes 2.4 s.
  Tune tune;
  double at = 0;
  for (const auto& chord : chords) {
    // The bass: the chord's first note, an octave lower, held for all four beats.
    tune << Voice{Soft, at, beat * 4, *chord.begin() / 2, *chord.begin() / 2, .45};
    for (int round = 0; round < 2; ++round)
      for (double note : chord) {
        // Each note rings for 1.5 beats, so it overlaps the ones that follow.
        tune << Voice{Pluck, at, beat * 1.5, note, note, .28};
        at += beat * 2 / double(chord.size());
      }
  }
  // `at` is now the end of the tune. With four chords of three notes and a beat of .6 that is 9.6
  // s: the last note starts at 9.2, and its .9 s are cut to .4.
  for (Voice& voice : tune) voice.length = qMin(voice.length, at - voice.at);
  return tune;
}

// The table is built on the first call and then shared. Names must match exactly, capitals
// included, and a repeated name would replace the earlier entry. The silent last voice of
// "timer_tick" is there for its length: it stretches the clip to a full second, which sets the
// pace if the clip is looped.
const QHash<QString, Tune>& Tunes() {
  static const QHash<QString, Tune> tunes{
      {"store_card_flip", Whoosh(900, 3200, .16) + Delayed(.1, Tap(700))},
      {"level_Up", Notes(Bell, {C5, E5, G5, C6}, .1, .9) + Notes(Soft, {C4, G4}, .2, .8, .5)},
      {"button_tap", Tap(520)},
      {"claim_Reward", Notes(Bell, {G5, C6, E6}, .07, .6)},
      {"trade_card_select", Notes(Pluck, {E5, A5}, .05, .15)},
      {"trade_card_deSelect", Notes(Pluck, {A5, E5}, .05, .15)},
      {"home_launch", Whoosh(300, 2400, .5, .4) + Delayed(.25, Notes(Bell, {C5, G5}, .12, .9, .7))},
      {"swipe_cards_album", Whoosh(1200, 2600, .14, .5)},
      {"generic_popup", Notes(Soft, {G4, C5}, .06, .2)},
      {"generic_tab_2", Tap(620)},
      {"pack_Purchase", Notes(Pluck, {C5, G5, C6}, .06, .3) + Delayed(.2, Whoosh(800, 2500, .3, .4))},
      {"coins_Purchase", Notes(Bell, {B5, E6, B5, E6}, .06, .35, .7)},
      {"screen_Transition", Whoosh(250, 1800, .45, .45)},
      {"box_Opening",
       Thud(90) + Delayed(.1, Whoosh(400, 3000, .6)) + Delayed(.4, Notes(Bell, {C5, G5}, .1, .8))},
      {"swipe_Tutorials", Whoosh(900, 1900, .18, .5)},
      {"vip_Transition", Notes(Bell, {E5, G5, B5, E6}, .09, 1.1, .8) + Whoosh(600, 4000, .7, .3)},
      {"module_unlock", Tap(300) + Delayed(.08, Notes(Bell, {E5, B5}, .08, .6))},
      {"daily_streak_reward_popup", Notes(Bell, {C5, D5, G5}, .08, .5)},
      {"deal_banner_tap", Tap(480)},
      {"notification_swipe", Whoosh(700, 1700, .2, .5)},
      {"activity_rewards_tab", Tap(580)},
      {"activity_module_tap", Tap(540)},
      {"bottom_modules_tap", Tap(440)},
      {"achievementUnlocked", Notes(Bell, {G4, C5, E5, G5}, .08, 1, .9)},
      {"collection_year_swipe", Whoosh(1000, 2200, .16, .5)},
      {"collection_subcollection_swipe", Whoosh(1100, 2000, .13, .5)},
      {"collection_select", Notes(Pluck, {C5, E5}, .05, .18)},
      {"collection_view_card", Whoosh(500, 2800, .22, .5) + Delayed(.1, Notes(Pluck, {G5}, 0, .25, .6))},
      {"collection_minimise_card", Whoosh(2600, 500, .22, .5)},
      {"collection_wishlist", Notes(Bell, {A5, E6}, .07, .4, .7)},
      {"filter_open_close", Whoosh(800, 1600, .15, .5)},
      {"cardhunter_tap_tower", Notes(Soft, {G4, D5}, .07, .25) + Thud(120)},
      {"pack_opening_slash", Whoosh(3500, 900, .2, .9) + Delayed(.08, {{Noise, 0, .12, 6000, 1500, .6}})},
      {"packOpening_Regular_Card_Reveal",
       Whoosh(900, 2600, .18, .5) + Delayed(.1, Notes(Pluck, {C5, G5}, .05, .3))},
      {"packOpening_Limited_Card_Reveal",
       Notes(Bell, {C5, G5, C6, E6, G6}, .07, 1.2, .8) + Whoosh(500, 5000, .6, .4)},
      {"packOpening_cards_comeout", Whoosh(600, 2600, .35, .6)},
      {"packOpening_InsertAndLimitedText", Notes(Bell, {E5, A5, E6}, .06, .8, .7)},
      {"mysterybox_box_appear", Whoosh(300, 1500, .25, .5) + Delayed(.15, Thud(140))},
      {"mysterybox_shake",
       Thud(190) + Delayed(.24, Thud(180)) + Delayed(.45, Thud(160) + Delayed(.06, Thud(210)))},
      {"mysterybox_light", {{Swell, 0, .85, 500, 3600, .5}, {Soft, 0, .85, 160, 400, .3}}},
      {"mysterybox_music",
       Music({{A4 / 2, C4, E4, C4}, {A4 / 2, D4, F4, D4}, {B4 / 2, D4, F4, D4}, {E4, G4, B4, G4}}, .46)},
      {"mysterybox_box_disappear", Whoosh(1500, 300, .25, .5)},
      {"mysterybox_box_zoomin", Whoosh(400, 2400, .35, .5)},
      {"mysterybox_fumble", Notes(Soft, {E4, D4, C4}, .16, .35)},
      {"mysterybox_safe_yard", Notes(Bell, {C5, E5}, .09, .5)},
      {"mysterybox_reward_reveal", Notes(Bell, {G5, B5, E6}, .07, .7, .8)},
      {"mysterybox_tap_box", Thud(200)},
      {"mysterybox_final_rewards_popup", Notes(Bell, {C5, E5, G5, C6, E6}, .08, 1.1, .8)},
      {"mysterybox_levels_side_animation", Whoosh(500, 1400, .3, .4)},
      {"mysterybox_big_win_crowd", Whoosh(700, 1500, 2.2, .8) + Notes(Bell, {C5, G5, C6}, .15, 1.2, .5)},
      {"mysterybox_scale_out", Whoosh(1800, 400, .3, .4)},
      {"coins_deduct", Notes(Pluck, {E6, B5, G5}, .05, .18, .8)},
      {"spinWheelRewardSelected", Notes(Bell, {E5, G5, C6}, .08, .8)},
      {"sfx_select_card", Notes(Pluck, {D5}, 0, .16)},
      {"sfx_card_attributes_select", Notes(Pluck, {G5}, 0, .14)},
      {"sfx_confirm_card_selection", Notes(Pluck, {D5, A5}, .06, .25)},
      {"music_arena_card_lose", Notes(Soft, {A4, F4, D4}, .18, .5)},
      {"music_arena_card_win", Notes(Bell, {F4, A4, C5, F4 * 2}, .1, .9)},
      {"minigame_ball_swing", Whoosh(500, 1600, .3, .6)},
      {"minigame_shot_hit", {{Noise, 0, .22, 5200, 2400, .7}, {Pluck, .05, .3, G5, G5, .5}}},
      {"minigame_grid_tick", Notes(Bell, {C6}, 0, .25, .7)},
      {"minigame_grid_cross", Notes(Soft, {D4, C4}, .08, .2)},
      {"minigame_tap_button", Tap(500)},
      {"minigame_streak_3", Notes(Bell, {C5, E5, G5}, .07, .5)},
      {"minigame_streak_5", Notes(Bell, {C5, E5, G5, B5, C6}, .07, .6)},
      {"minigame_streak_10", Notes(Bell, {C5, E5, G5, C6, E6, G6}, .07, 1)},
      {"minigame_countdown_timer_single", Tap(760)},
      {"minigame_countdown_timer_timeout", Notes(Soft, {A4, A4}, .22, .3)},
      {"minigame_GroundHit", Thud(170)},
      {"minigame_RimHit", {{Bell, 0, .4, 310, 310, .8}, {Noise, 0, .02, 3000, 1000, .4}}},
      {"crowd_cheer", Whoosh(500, 1500, 1.9, .9) + Whoosh(1200, 2600, 1.5, .5) +
                          Delayed(.3, Whoosh(400, 900, 2, .7)) +
                          Delayed(.25, Tune{{Bell, 0, .3, 1900, 2300, .1}, {Bell, .5, .4, 2100, 1700, .08}})},
      {"crowd_sigh", Whoosh(900, 300, 1.1, .8) + Tune{{Soft, .05, .8, 230, 150, .12}}},
      {"minigame_Wind", Whoosh(300, 900, 1.8, .5)},
      {"wheel_turning", Whoosh(500, 500, .2, .5)},
      {"wheel_tick", Tap(1300) + Tune{{Pluck, 0, .05, 420, 380, .6}}},
      {"timer_click", Tap(900)},
      {"card_hum",
       {{Hum, 0, 1.5, A4 / 2, A4 / 2, .3}, {Hum, 0, 1.5, E4, E4 * 1.01, .17}, {Hum, 0, 1.5, A4, A4, .1}}},
      {"card_levitate",
       Tune{{Hum, 0, .9, C4, G4, .7}, {Hum, .1, .8, G4, D5, .4}} + Whoosh(400, 1800, .8, .3)},
      {"card_fall", Whoosh(2200, 500, .35) + Delayed(.28, Thud(110))},
      {"card_collect",
       Whoosh(700, 3400, .5, .7) + Delayed(.55, Thud(130)) +
           Delayed(.58, Notes(Bell, {G4, C5, E5, G5}, .05, 1.2, .8) + Whoosh(1500, 4500, .7, .3))},
      {"insert_collect",
       Whoosh(400, 3800, .5, .9) + Delayed(.55, Thud(62)) +
           Delayed(.58, Notes(Bell, {A4, C5, E5, A5, C6, E6}, .06, 1.8, .8) + Whoosh(900, 5500, 1.3, .5) +
                            Tune{{Hum, 0, 2.2, A4 / 2, A4 / 2, .8},
                                 {Hum, 0, 2.2, E4, E4, .6},
                                 {Hum, .2, 2, A4, A4, .4}})},
      {"card_capture_error", Whoosh(2600, 600, .3, .7) + Delayed(.12, Notes(Soft, {E4, C4 * .94}, .15, .35))},
      {"card_to_slot", Whoosh(2400, 700, .3) + Delayed(.24, Tap(340) + Notes(Pluck, {C5, G5}, .07, .3, .7))},
      {"timer_tick", Tap(880) + Delayed(.5, Tap(660)) + Tune{{Soft, .99, .01, 1, 1, 0}}},
      {"card_placemen_slot_appear", Whoosh(700, 2600, .2, .5) + Delayed(.16, Thud(150))},
      {"confirm_selected_card", Notes(Pluck, {D5, A5}, .05, .22)},
      {"player_cards_spread",
       Delayed(.1, Whoosh(900, 2400, .14, .5)) + Delayed(.2, Whoosh(1000, 2500, .14, .5)) +
           Delayed(.3, Whoosh(1100, 2600, .14, .5)) + Delayed(.4, Whoosh(1200, 2700, .14, .5))},
      {"battlepack_intro_2",
       Whoosh(300, 3200, .36) + Delayed(.36, Thud(70) + Notes(Bell, {A4, E5}, .05, .9, .7))},
      {"battlepack_win", Thud(80) + Notes(Bell, {C5, E5, G5, C6}, .08, 1, .9) + Whoosh(700, 3000, .5, .4)},
      {"battlepack_lose", Thud(65) + Notes(Soft, {A4, F4, D4}, .16, .6)},
      {"battle_collision",
       Thud(48) + Tune{{Noise, 0, .5, 5000, 600, .9}} + Delayed(.05, Notes(Bell, {A4, E5}, .04, 1.1, .6))},
      {"battle_count", {{Swell, 0, .95, 600, 3800, .5}, {Soft, 0, .95, 180, 420, .35}}},
      {"battle_heartbeat", Thud(52) + Delayed(.22, Thud(46))},
      {"lobby_music", Music({{D4, F4, A4, F4}, {D4, G4, B4, G4}, {C4, E4, G4, E4}, {D4, F4, A4, F4}}, .5)},
      {"battle_music", Music({{A4, C5, E5, C5}, {F4, A4, C5, A4}, {G4, B4, D5, B4}, {E4, G4, B4, G4}}, .42)},
      {"court_music",
       Music({{C4, E4, G4, E4}, {A4 / 2, C4, E4, C4}, {F4, A4, C5, A4}, {G4, B4, D5, B4}}, .36)},
      {"mysterybox_lobby_music",
       Music({{D4, A4, C5, A4}, {F4, C5, E5, C5}, {E4, B4, D5, B4}, {D4, F4, A4, F4}}, .48)},
      {"map_music", Music({{D4, F4, A4}, {C4, E4, G4}, {B4 / 2, D4, F4}, {C4, E4, G4}}, .6)},
      {"launch_film", Delayed(.45, Thud(85)) + Delayed(.95, Thud(95)) +
                          Delayed(1.3, Thud(105) + Whoosh(500, 3600, .6)) +
                          Delayed(1.6, Notes(Pluck, {C5, E5, G5}, .26, .5, .7)) +
                          Delayed(2.4, Notes(Bell, {C4, G4, C5, E5, G5}, .03, 1.5, .6))},
  };
  return tunes;
}

// Gives one sample of a tone. `phase` counts whole turns, not radians, and `fading` falls from 1
// to 0 over the voice; only Bell uses it.
float WaveAt(Wave wave, float phase, float fading) {
  constexpr float kTurn = 2 * float(M_PI);
  const auto tone = [=](float harmonic) { return std::sin(kTurn * phase * harmonic); };
  // The overtones aren't whole multiples of the pitch, which sounds metallic, and they fade before
  // the base does: halfway through, .35 has become .175 and .15 about .019.
  if (wave == Bell)
    return tone(1) + .35f * tone(2.76f) * fading + .15f * tone(5.4f) * fading * fading * fading;
  if (wave == Pluck) return tone(1) + .4f * tone(2) + .2f * tone(3);
  // With 2.01 instead of 2, the overtone drifts slowly against the base, so a long hum doesn't
  // sound static.
  if (wave == Hum) return tone(1) + .3f * tone(2.01f) + .15f * tone(3);
  return tone(1);
}

// Adds `count` samples of the voice to what is already in `out`, which must have room for them.
// Progress runs from 0 to 1 whatever the length, so the slide and the envelope stretch with the
// voice.
void Add(const Voice& voice, QRandomGenerator& random, float* out, qsizetype count) {
  constexpr float kRate = AudioClip::kRate, kAttack = kRate * .004f;
  // Multiplied in once per sample, `fade` brings the level down to e^-4.5, about 1 per cent, by
  // the end of a voice of any length.
  const float step = 1 / float(count), fade = std::exp(-4.5f * step);
  const bool isNoise = voice.wave == Noise || voice.wave == Swell;
  float phase = 0, decay = float(voice.gain), filtered = 0, filteredTwice = 0, progress = 0;
  for (qsizetype i = 0; i < count; ++i, progress += step, decay *= fade) {
    const float pitch = float(voice.from + (voice.to - voice.from) * double(progress));
    float sound;
    if (isNoise) {
      // White noise through two low-pass filters.
      const float cutoff = qMin(1.f, 2 * float(M_PI) * pitch / kRate);
      // The 32-bit random number is scaled to between -1 and 1. The filter then moves towards it
      // by the share `cutoff`, which is capped at 1 so that it can't overshoot.
      filtered += cutoff * (float(random.generate()) / 2147483648.f - 1 - filtered);
      filteredTwice += cutoff * (filtered - filteredTwice);
      // The factor makes up for some of the loudness that the filters take away.
      sound = filteredTwice * 2.5f;
    } else {
      // The phase is summed up step by step, so the wave stays continuous while the pitch slides;
      // multiplying the time by the current pitch would bend it.
      phase += pitch / kRate;
      sound = WaveAt(voice.wave, phase, 1 - progress);
    }
    const float swell = std::sin(float(M_PI) * progress);
    // Swell and Hum follow a squared sine, with the peak in the middle and half the gain at a
    // quarter of the way. The others ramp up within 4 ms, because a sudden start would click, and
    // the factor 1 - progress takes what is left of the decay down to zero at the end.
    const float shape = voice.wave == Swell || voice.wave == Hum
                            ? float(voice.gain) * swell * swell
                            : decay * (1 - progress) * qMin(1.f, float(i) / kAttack);
    out[i] += sound * shape;
  }
}

AudioClip Synthesize(const QString& name, const Tune& tune) {
  double end = 0;
  // The voices aren't sorted by time, so the end is the latest one, not that of the last voice.
  for (const Voice& voice : tune) end = qMax(end, voice.at + voice.length);
  // The buffer starts at zero, as Add needs. The two extra samples leave room for rounding, since
  // start and length are cut to whole samples separately.
  QVector<float> mix(qsizetype(end * AudioClip::kRate) + 2);
  QRandomGenerator random(quint32(tune.size()));  // a fixed seed, so that the clip is always the same
  for (const Voice& voice : tune)
    Add(voice, random, mix.data() + qsizetype(voice.at * AudioClip::kRate),
        qsizetype(voice.length * AudioClip::kRate));
  QVector<qint16> samples(mix.size());
  // tanh keeps any sum within ±20000, inside the range of qint16, and flattens loud passages
  // gently. A level of 1 becomes about 5800, and 3 about 14300 rather than three times as much.
  for (qsizetype i = 0; i < mix.size(); ++i) samples[i] = qint16(std::tanh(mix[i] * .3f) * 20000);
  return {name, samples};
}

}  // namespace

AudioClip Sounds::Load(const QString& name) {
  static QHash<QString, AudioClip> clips;
  // This adds an empty entry for a new name. An unknown name keeps its null clip and is looked up
  // again on the next call. The reference stays valid because nothing below adds to `clips`.
  AudioClip& clip = clips[name];
  if (clip.IsNull())
    if (const auto tune = Tunes().find(name); tune != Tunes().end()) clip = Synthesize(name, *tune);
  return clip;
}

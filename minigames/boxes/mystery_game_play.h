#pragma once
#include "api/models/mystery_box.h"
#include "engine/audio.h"
#include "engine/callback.h"
#include "engine/node.h"

// One game of the mystery boxes, from the point where it begins or goes on to its end: four boxes at each
// point, of which the player opens one. It lies over the landing page, and is gone once it is over.
class MysteryGamePlay : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  // Fills its parent. The music is played by the same source as that of the landing page.
  static MysteryGamePlay* Create(QQuickItem* parent, AudioSource* backgroundAudioSource);

  // The box of the last foul stays out, if that was paid for (-1: none). `change` is 0 for a game that was
  // just entered and -1 for one that goes on.
  void SetData(const MysteryGameData& data, const std::vector<MysteryBoxReEntryData>& reentryData,
               int entryPrice, int level, int lastFumbleIndex, int change);
  // Ends the game without a word to the server.
  void Quit();
  // Claimed, given up or expired; the board goes by itself.
  Event<> GameOver;

 private:
  QPointer<AudioSource> backgroundAudioSource_;
};

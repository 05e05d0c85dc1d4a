#include "minigames/boxes/mystery_game_play.h"

#include "engine/templates.h"

MysteryGamePlay* MysteryGamePlay::Create(QQuickItem* parent, AudioSource* backgroundAudioSource) {
  auto* board = Templates::Create<MysteryGamePlay>("Prefabs/MysteryBox/MysteryGamePlay", parent);
  if (!board) return nullptr;
  Fill(board, parent);
  board->backgroundAudioSource_ = backgroundAudioSource;
  return board;
}

void MysteryGamePlay::SetData(const MysteryGameData&, const std::vector<MysteryBoxReEntryData>&, int, int,
                              int, int) {}

void MysteryGamePlay::Quit() {
  GameOver();
  Destroy(this);
}

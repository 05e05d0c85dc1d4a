#include "packwars/lobby_ui.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/play_sound_manager.h"
#include "shell/sounds.h"

static constexpr char kLobbyMusic[] = "lobby_music";

void LobbyUI::OnActivated() {
  connect(game_, &PackwarGameController::changed, this, &LobbyUI::Refresh, Qt::UniqueConnection);
  connect(game_, &PackwarGameController::ticked, this, &LobbyUI::ticked, Qt::UniqueConnection);
  PlaySoundManager::PlaySound(kLobbyMusic, true);
  userImage->Load(Me().profile_picture, Me().nick_name);
  for (RemoteImageBehaviour* pack : packs) pack->Load(game_->Pack().abs_pack_image_url);
  Refresh();
}

void LobbyUI::OnDeactivated() {
  PlaySoundManager::StopAndDestroy(Sounds::Load(kLobbyMusic));
  isWaiting_ = isOpponentShown_ = false;
}

void LobbyUI::Refresh() {
  if (!IsActive()) return;
  if (HasOpponent()) opponentImage->Load(game_->GetOpponent().picture, game_->GetOpponent().nickName);
  emit changed();
  emit ticked();
  if (HasOpponent() && !std::exchange(isOpponentShown_, true)) emit opponentFound(!isWaiting_);
  isWaiting_ = true;
}

QString LobbyUI::InfoText() const {
  if (HasOpponent()) return "GET READY TO BATTLE. GOOD LUCK!";
  return IsConnected() ? "HANG TIGHT, WE ARE FINDING YOU AN OPPONENT" : "CONNECTING...";
}

QString LobbyUI::UserName() const { return Markup::Escape(Me().nick_name.toUpper()); }

QString LobbyUI::OpponentName() const {
  return HasOpponent() ? Markup::Escape(game_->GetOpponent().nickName.toUpper()) : "-";
}

void LobbyUI::PlaySound(const QString& clip) { PlaySoundManager::PlaySound(clip); }

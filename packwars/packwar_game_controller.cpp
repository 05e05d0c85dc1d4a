#include "packwars/packwar_game_controller.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/pack_wars.h"
#include "api/network_check.h"
#include "engine/preferences.h"
#include "engine/random_numbers.h"
#include "packwars/nick_names.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

static const char kSaved[] =
    "Oops! Something went wrong. Your unused battle pack is saved under MY PACKS for you to play again";
static const char kServerPlaysOn[] =
    "YOU SEEM TO HAVE LOST INTERNET CONNECTIVITY TEMPORARILY, THE SYSTEM WILL COMPLETE THE GAME FOR YOU";
static const char kNoConnection[] =
    "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN";
static const char kForfeited[] = "YOUR OPPONENT HAS FORFEITED THE BATTLE!\nPLEASE TRY AGAIN AFTER SOME TIME.";
static const char kBegunWithoutUser[] =
    "Oops! Looks like the battle was dismissed. Please start a new battle with your saved pack";

static void ReportError(const char* error, const char* place) {
  AnalyticsManager::FireAnalyticsEvent("PackBattleError", {{"Error", error}, {"ErrorPlace", place}});
}

PackwarGameController::PackwarGameController(QObject* parent) : QObject(parent) {
  KorvexController& korvex = korvexController_;
  korvex.onWaiting.Listen({this, [this](qint64 left) {
                             waitLeft_ = int(left);
                             emit ticked();
                           }});
  korvex.onNoOpponent.Listen({this, [this] { OnNoOpponent(); }});
  korvex.onExpired.Listen({this, [this] {
                             Quit();
                             onDismissed();
                           }});
  korvex.onLoadRoom.Listen({this, [this](const Opponent& opponent, bool isMaster) {
                              Connect(isMaster ? Battle::Role::Master : Battle::Role::Guest, opponent);
                            }});
  korvex.onBattleId.Listen({this, [this](const QString& id) { GetBattleCards(id); }});
  korvex.onCard.Listen({this, [this](const KorvexSelectedCardModel& card) {
                          if (!battle_) return;
                          if (!battle_->OnOpponentCard(card)) ReportError("unknown card", "GetCardFromId");
                          UpdateFromBattle();
                        }});
  korvex.onCardsExchanged.Listen({this, [this] {
                                    if (!battle_) return;
                                    battle_->OnRoundRecorded();
                                    UpdateFromBattle();
                                  }});
  korvex.onAllAcknowledged.Listen({this, [this] { ExchangeCards(); }});
  korvex.onOpponent.Listen({this, [this](bool isConnected) {
                              if (!battle_) return;
                              // If the opponent leaves before creating the battle, no cards have been dealt,
                              // so the app can't play for them.
                              if (!isConnected && battleId_.isEmpty() &&
                                  battle_->GetRole() == Battle::Role::Guest)
                                return Dismiss(kForfeited);
                              isConnected ? battle_->OnOpponentConnected() : battle_->SimulateOpponent();
                              UpdateFromBattle();
                            }});
  korvex.onLost.Listen({this, [this](const QString& reason) {
                          if (battle_ && !NeedsOtherUser()) return;
                          Dismiss(!reason.isEmpty() ? reason : battle_ ? kServerPlaysOn : kNoConnection);
                        }});
}

// The first battle is a tutorial, so its opponent is always simulated.
void PackwarGameController::Init(const PackDetail& pack) {
  Quit();
  pack_ = pack;
  if (!Me().is_pack_battle) return StartBotGame();
  waitLeft_ = KorvexController::kTimeToWait;
  SetStep(Lobby);
  korvexController_.Init(pack);
}

void PackwarGameController::Quit() {
  korvexController_.Disconnect();
  networkCheck_.reset();
  for (Frames::Id* delay : {&tick_, &introduction_, &forfeit_}) Frames::Stop(*delay);
  battle_.reset();
  battleId_.clear();
  ownCards_.clear();
  opponentCards_.clear();
  report_.reset();
  SetStep(Idle);
}

void PackwarGameController::SetStep(Step step) {
  step_ = step;
  emit changed();
}

// Starts a battle against a simulated opponent, but only if the server can be reached. The user can leave
// during the check.
void PackwarGameController::OnNoOpponent() {
  const auto checked = [this](bool isOnline) { isOnline ? StartBotGame() : Dismiss(kNoConnection); };
  networkCheck_ = std::make_unique<QObject>();
  NetworkCheck::CheckConnectivity({networkCheck_.get(), checked});
}

void PackwarGameController::StartBotGame() {
  Connect(Battle::Role::Alone, {{}, {}, RandomNickName(), RandomPicture()});
}

void PackwarGameController::Connect(Battle::Role role, const Opponent& opponent) {
  constexpr double kBattleIdTimeout = 8;
  opponent_ = opponent;
  battle_.emplace(role, &RandomNumbers::Draw);
  SetStep(Versus);
  AnalyticsManager::FireAnalyticsEvent("StartPackBattle", {{"Source", "BattleNow"}});
  introduction_ = Frames::After(this, Battle::kIntroduction, [this] { Deal(); });
  tick_ = Frames::Every(this, 0.1, [this] { Advance(0.1); });
  if (role != Battle::Role::Guest) return CreateBattle();
  forfeit_ = Frames::After(this, kBattleIdTimeout, [this] {
    if (battleId_.isEmpty()) Dismiss(kForfeited);
  });
}

void PackwarGameController::CreateBattle() {
  Json attributes = {{"uopid", pack_.pack_id},
                     {"uoid", Me().user_id},
                     {"pmid", pack_.pack_meta_id},
                     {"bnd", pack_.brand_id}};
  if (battle_->IsSimulated())
    attributes["bot"] = 1;
  else
    attributes.update({{"utpid", opponent_.packId}, {"utid", opponent_.userId}});
  attributes["m_id"] = Me().user_id;
  const auto answer = [this](bool success, const BattleCreatedInfo& created, bool timedOut) {
    if (!battle_) return;
    const QString id = created.data ? created.data->battle_info._id : QString();
    if (success && !id.isEmpty()) return GetBattleCards(id);
    // After a timeout, the server may have used the pack, so the alert must not say that it is saved.
    GoHome(timedOut ? kNoConnection : kSaved);
  };
  APIHandler::GetInstance()->CreateBattle({{"attributes", attributes}}, {this, answer});
}

void PackwarGameController::GetBattleCards(const QString& battleId) {
  if (!battle_ || !battleId_.isEmpty()) return;
  battleId_ = battleId;
  const auto answer = [this, battleId](bool success, const BattleCards& dealt, bool timedOut) {
    if (!battle_ || battleId_ != battleId) return;
    const bool isGuest = battle_->GetRole() == Battle::Role::Guest;
    if (!success && !timedOut && isGuest) return Dismiss(kBegunWithoutUser);
    if (!success || !dealt.data) return GoHome(kServerPlaysOn);
    const Cards& cards = dealt.data->cards;
    ownCards_ = isGuest ? cards.user_two_cards : cards.user_one_cards;
    opponentCards_ = isGuest ? cards.user_one_cards : cards.user_two_cards;
    Deal();
  };
  APIHandler::GetInstance()->FetchCardsInBattle(battleId, {this, answer});
}

// Begins the first round, once the cards are loaded and the opponent has been introduced.
void PackwarGameController::Deal() {
  if (!battle_ || ownCards_.empty() || Frames::IsRunning(introduction_)) return;
  battle_->Deal(ownCards_, opponentCards_);
  SetStep(Fight);
  UpdateFromBattle();
}

bool PackwarGameController::CardSelected(const QString& card_id) {
  const bool isChosen = battle_ && battle_->Choose(card_id);
  if (isChosen) emit changed();
  return isChosen;
}

bool PackwarGameController::ParameterSelected(ECardParameter parameter) {
  const bool isAccepted = battle_ && battle_->Select(parameter);
  if (isAccepted) emit changed();
  return isAccepted;
}

bool PackwarGameController::OnCardConfirmed() {
  if (!battle_ || !battle_->Confirm()) return false;
  UpdateFromBattle();
  return true;
}

void PackwarGameController::SetPaused(bool isPaused) {
  if (battle_) battle_->SetPaused(isPaused);
}

void PackwarGameController::CompleteTutorial() {
  if (Me().is_pack_battle) return;
  Preferences::Set("PackBattleTutorial", "true");
  Me().is_pack_battle = 1;
  GameManager::GetInstance()->PackBattleTutorialCompleted();
}

void PackwarGameController::Advance(double seconds) {
  const auto state = [this] {
    return std::tuple(battle_->GetPhase(), battle_->Round(), battle_->IsMyTurn(),
                      battle_->OpponentCard().has_value());
  };
  const auto before = state();
  battle_->Advance(seconds);
  SendOutgoing();
  emit ticked();
  if (state() != before) UpdateFromBattle();
}

// Sends the battle's pending messages to the opponent and to the server.
void PackwarGameController::SendOutgoing() {
  for (Battle::Outgoing& message : battle_->TakeOutgoing()) {
    if (message.what == Battle::Outgoing::Send) korvexController_.OnMyCardConfirmed(message.card);
    if (message.what == Battle::Outgoing::Ask) korvexController_.CheckOpponent();
    if (message.what != Battle::Outgoing::Report) continue;
    if (battle_->Hand().size() != battle_->OpponentHand().size())
      ReportError("a card is left without an opponent", "GetBestCardFromPlacedCards");
    report_.emplace();
    report_->attributes = std::move(message.round);
  }
  ExchangeCards();
}

// Handles a change in the battle: sends its pending messages, updates the screen, and ends the battle after
// the last round.
void PackwarGameController::UpdateFromBattle() {
  SendOutgoing();
  emit changed();
  if (battle_->GetPhase() != Battle::Phase::Over) return;
  const QString id = battleId_;
  GameManager::GetInstance()->OnNewCards();
  Quit();
  onCompleted(id);
}

// Reports the latest round to the server, but only once all messages sent so far, such as the user's card,
// have been acknowledged.
void PackwarGameController::ExchangeCards() {
  if (!report_ || isExchanging_ || korvexController_.HasUnacknowledged()) return;
  isExchanging_ = true;
  const auto answer = [this, id = battleId_](bool success) {
    isExchanging_ = false;
    if (!battle_ || battleId_ != id) return;
    if (!success) return GoHome(kServerPlaysOn);
    battle_->OnRoundRecorded();
    UpdateFromBattle();
  };
  APIHandler::GetInstance()->Exchangecards(battleId_, *std::exchange(report_, {}), {this, answer});
}

void PackwarGameController::Dismiss(const QString& text, Callback<bool> then) {
  if (step_ == Idle) return;
  if (step_ == Fight) CompleteTutorial();
  Quit();
  Inform("Alert", text, {.buttonTapped = then});
  onDismissed();
}

void PackwarGameController::GoHome(const QString& text) {
  Dismiss(text, {this, [] { SceneController::Get()->SwitchScene(SceneType::HomeScene); }});
}

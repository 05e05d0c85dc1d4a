#include "packwars/korvex_controller.h"

#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/server_clock.h"
#include "api/settings.h"
#include "engine/stage.h"

static QUrl WebSocketUrl() {
  return QUrl(AppConfig::FillPlaceholders(Settings::BattleUrl()).replace(QRegularExpression("^http"), "ws"));
}

KorvexController::KorvexController(QObject* parent) : QObject(parent) {
  // Disconnects when the app goes to the background, because otherwise a battle could begin while the user is
  // away. The time limit for finding an opponent keeps running.
  Stage::Get()->onPause.Listen({this, [this] {
                                  if (!connection_ || hasOpponent_) return;
                                  WaitForOpponent();
                                  connection_->Close();
                                }});
  Stage::Get()->onResume.Listen({this, [this] {
                                   if (!waitEnds_) return;
                                   if (ServerClock::SecondsUntil(waitEnds_) <= 0) return OnWaitTick(0);
                                   if (!connection_->IsOpen()) connection_->Open(WebSocketUrl());
                                 }});
}

void KorvexController::Init(const PackDetail& pack) {
  Disconnect();
  hasOpponent_ = false;
  // in seconds; the server only updates battles when it receives a message, so heartbeats must be frequent
  constexpr double kHeartbeat = 1;
  connection_ = std::make_unique<WebSocketConnection>(nullptr, kHeartbeat);
  const Json greeting = {{"token", APIHandler::GetInstance()->GetAuthToken()}, {"pack", pack.pack_id}};
  connection_->onOpen.Listen({this, [=, this] { connection_->Send(QString::fromUtf8(JsonText(greeting))); }});
  connection_->onText.Listen({this, [this](const QString& text) {
                                if (!text.isEmpty())
                                  OnMessage(Json::parse(text.toStdString(), nullptr, false));
                              }});
  connection_->onAllAcknowledged.Listen({this, [this] { onAllAcknowledged(); }});
  connection_->onLost.Listen({this, [this] {
                                APIHandler::GetInstance()->LogPackwarNetworkError(
                                    "Korvex Connection Failed !");
                                Disconnect();
                                onLost({});
                              }});
  connection_->Open(WebSocketUrl());
}

// Deletes the connection later, because this function may have been called by one of the connection's own
// events.
void KorvexController::Disconnect() {
  StopWaiting();
  if (!connection_) return;
  connection_->Close();
  connection_.release()->deleteLater();
}

void KorvexController::OnMessage(const Json& message) {
  if (!connection_ || !message.is_object()) return;
  if (message.contains("hello") && !hasOpponent_) WaitForOpponent();
  if (message.contains("taken")) connection_->OnAcknowledged();
  if (message.contains("LoadRoom")) {
    const Json& other = message["LoadRoom"];
    const auto text = [&](const char* key) {
      return QString::fromStdString(other.value(key, std::string()));
    };
    StopWaiting();
    hasOpponent_ = true;
    onLoadRoom({text("UserId"), text("PackId"), text("Nickname"), text("ProfilePic")},
               other.value("isMaster", false));
  }
  if (message.contains("SendBattleIdToClient")) onBattleId(message["SendBattleIdToClient"].get<QString>());
  if (message.contains("SendConfirmedCardToOpponent"))
    if (const auto card = FromJson<KorvexSelectedCardModel>(JsonText(message["SendConfirmedCardToOpponent"])))
      onCard(*card);
  if (message.contains("OnCardsExchaged")) onCardsExchanged();
  if (message.contains("StillThere")) onOpponent(true);
  if (message.contains("PlayerLeft")) {
    Disconnect();  // without an opponent, the connection is no longer needed
    onOpponent(false);
  }
  if (message.contains("SendInfoToMaster") || message.contains("refused")) {
    Disconnect();
    onLost(message.value("refused", QString()));
  }
}

void KorvexController::WaitForOpponent() {
  if (waitEnds_) return;
  waitEnds_ = ServerClock::Now() + kTimeToWait;
  countdown_.Begin(waitEnds_, {this, [this](qint64 left) { OnWaitTick(left); }});
}

void KorvexController::StopWaiting() {
  countdown_.Stop();
  waitEnds_ = 0;
}

// Called every second while waiting for an opponent. If none is found in time, the app simulates one. If the
// app is in the background at that time, no battle begins unless the user returns within kMaxDelay seconds.
void KorvexController::OnWaitTick(qint64 left) {
  if (left > 0) return onWaiting(left);
  if (Stage::Get()->IsPaused()) return;
  const bool isLate = ServerClock::Now() - waitEnds_ >= kMaxDelay;
  Disconnect();
  isLate ? onExpired() : onNoOpponent();
}

void KorvexController::OnMyCardConfirmed(const KorvexSelectedCardModel& card) {
  SendReliably({{"SendConfirmedCardToOpponent", AsJson(card)}});
}

void KorvexController::CheckOpponent() { SendReliably({{"ask", true}}); }

void KorvexController::SendReliably(const Json& message) {
  if (connection_) connection_->SendReliably(QString::fromUtf8(JsonText(message)));
}

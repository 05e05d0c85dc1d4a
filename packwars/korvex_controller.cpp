#include "packwars/korvex_controller.h"

#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/server_clock.h"
#include "api/settings.h"
#include "engine/stage.h"

static QUrl Address() {
  return QUrl(AppConfig::FillPlaceholders(Settings::BattleUrl()).replace(QRegularExpression("^http"), "ws"));
}

KorvexController::KorvexController(QObject* parent) : QObject(parent) {
  // Disconnects when the app goes to the background, because otherwise a battle could begin without the user.
  // The time to wait for an opponent keeps running.
  Stage::Get()->onPause.Listen({this, [this] {
                                  if (!line_ || hasMet_) return;
                                  WaitForOpponent();
                                  line_->Close();
                                }});
  Stage::Get()->onResume.Listen({this, [this](double) {
                                   if (!waitEnds_) return;
                                   if (ServerClock::SecondsUntil(waitEnds_) <= 0) return OnWait(0);
                                   if (!line_->IsOpen()) line_->Open(Address());
                                 }});
}

void KorvexController::Init(const PackDetail& pack) {
  Disconnect();
  hasMet_ = false;
  // in seconds; the server only updates battles when it receives a message, so heartbeats must be frequent
  constexpr double kBeat = 1;
  line_ = std::make_unique<WebSocketConnection>(nullptr, kBeat);
  const Json greeting = {{"token", APIHandler::GetInstance()->GetAuthToken()}, {"pack", pack.pack_id}};
  line_->onOpen.Listen({this, [=, this] { line_->Send(QString::fromUtf8(JsonText(greeting))); }});
  line_->onText.Listen({this, [this](const QString& text) {
                          if (!text.isEmpty()) OnMessage(Json::parse(text.toStdString(), nullptr, false));
                        }});
  line_->onAllAcknowledged.Listen({this, [this] { onAllAcknowledged(); }});
  line_->onLost.Listen({this, [this] {
                          APIHandler::GetInstance()->LogPackwarNetworkError("Korvex Connection Failed !");
                          Disconnect();
                          onLost({});
                        }});
  line_->Open(Address());
}

// Deletes the connection later, because one of its own events may have called this.
void KorvexController::Disconnect() {
  StopWaiting();
  if (!line_) return;
  line_->Close();
  line_.release()->deleteLater();
}

void KorvexController::OnMessage(const Json& said) {
  if (!line_ || !said.is_object()) return;
  if (said.contains("hello") && !hasMet_) WaitForOpponent();
  if (said.contains("taken")) line_->OnAcknowledged();
  if (said.contains("LoadRoom")) {
    const Json& other = said["LoadRoom"];
    const auto text = [&](const char* key) {
      return QString::fromStdString(other.value(key, std::string()));
    };
    StopWaiting();
    hasMet_ = true;
    onLoadRoom({text("UserId"), text("PackId"), text("Nickname"), text("ProfilePic")},
               other.value("isMaster", false));
  }
  if (said.contains("SendBattleIdToClient")) onBattleId(said["SendBattleIdToClient"].get<QString>());
  if (said.contains("SendConfirmedCardToOpponent"))
    if (const auto card = FromJson<KorvexSelectedCardModel>(JsonText(said["SendConfirmedCardToOpponent"])))
      onCard(*card);
  if (said.contains("OnCardsExchaged")) onCardsExchanged();
  if (said.contains("StillThere")) onOpponent(true);
  if (said.contains("PlayerLeft")) {
    Disconnect();  // the connection is no longer needed
    onOpponent(false);
  }
  if (said.contains("SendInfoToMaster") || said.contains("refused")) {
    Disconnect();
    onLost(said.value("refused", QString()));
  }
}

void KorvexController::WaitForOpponent() {
  if (waitEnds_) return;
  waitEnds_ = ServerClock::Now() + kTimeToWait;
  wait_.Begin(waitEnds_, {this, [this](qint64 left) { OnWait(left); }});
}

void KorvexController::StopWaiting() {
  wait_.Stop();
  waitEnds_ = 0;
}

// If the user was away for too long, no battle begins.
void KorvexController::OnWait(qint64 left) {
  if (left > 0) return onWaiting(left);
  if (Stage::Get()->IsPaused()) return;
  const bool isLate = ServerClock::Now() - waitEnds_ >= kMaxDelay;
  Disconnect();
  isLate ? onExpired() : onNoOpponent();
}

void KorvexController::OnMyCardConfirmed(const KorvexSelectedCardModel& card) {
  SendReliably({{"SendConfirmedCardToOpponent", Json::parse(ToJson(card).toStdString())}});
}

void KorvexController::CheckOpponent() { SendReliably({{"ask", true}}); }

void KorvexController::SendReliably(const Json& what) {
  if (line_) line_->SendReliably(QString::fromUtf8(JsonText(what)));
}

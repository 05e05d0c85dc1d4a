#pragma once
#include "api/api_handler.h"
#include "api/json.h"
#include "api/models/battle.h"
#include "api/settings.h"
#include "engine/web_socket_connection.h"
#include "tests/api_client.h"
#include "tests/test_user.h"

// Returns an API client with the app's keys instead of the test keys. A server that the app has started
// accepts only the app's keys.
inline ApiClient AppsClient(GameServer& server) {
  return {.server = server, .secret = Settings::AppSecret().toUtf8(), .appId = Settings::AppId().toUtf8()};
}

// The other user in a battle: a small client that runs alongside the app, with the same clock and the same
// rules. Collectors (users simulated by the server) don't join its battles, unless the test schedules one.
class Fighter : public TestUser {
 public:
  Fighter(GameServer& server, const QString& name) : Fighter(ApiClient{server}, name) {}
  Fighter(const ApiClient& client, const QString& name) : TestUser(client.server, name), api(client) {
    api.token = token;
    api.server.WithDatabase([&](Database& db) {
      db.Run("update user set coins = 20000, is_pack_battle = 1 where id = ?", {id});
      db.Run("insert into battle_arrival values (?, now() + 1000000)", {id});
    });
    line.onText.Listen({&line, [this](const QString& text) {
                          if (!text.isEmpty()) OnMessage(Json::parse(text.toStdString()));
                        }});
    line.onLost.Listen({&line, [this] { line.Close(); }});
    Frames::Every(&line, 0.5, [this] {
      if (!battle || isAsleep) return;
      battle->Advance(0.5);
      if (LeaveIfDue()) return;
      if (plays) PlayTurn();
      SendOutgoing();
    });
  }

  void Buy(const char* offer = "5902") { pack = api.BuyBattlePack(offer); }
  // Enters the battle room and waits for an opponent.
  void Enter(const Json& extra = Json::object()) {
    line.onOpen.Listen({&line, [this, extra] {
                          Json greeting = {{"token", api.token}, {"pack", pack["pack_id"]}};
                          greeting.update(extra);
                          Say(greeting);
                        }});
    line.Open(QUrl(QString(api.server.Address()).replace("http", "ws") + "/battle-line"));
  }
  void Say(const Json& message) { line.Send(QString::fromStdString(message.dump())); }
  Json Summary() { return api.Data("GET", "/battle-summary/" + battleId); }

  ApiClient api;
  QString battleId;
  Json pack, opponent;
  std::optional<Battle> battle;
  bool plays = true, isAsleep = false, isOut = false, isRivalGone = false;
  // If set, this user stops playing as soon as the function returns true.
  std::function<bool(const Battle&)> shouldLeave;
  QStringList refused;
  WebSocketConnection line{nullptr, 1};

 private:
  void OnMessage(const Json& message) {
    if (message.contains("refused")) refused << message["refused"].get<QString>();
    if (message.contains("taken")) line.OnAcknowledged();
    if (message.contains("SendInfoToMaster")) isOut = true;
    if (message.contains("LoadRoom")) StartBattle(message["LoadRoom"]);
    if (!battle || isAsleep) return;
    if (message.contains("SendBattleIdToClient")) Deal(message["SendBattleIdToClient"].get<QString>());
    if (message.contains("SendConfirmedCardToOpponent"))
      battle->OnOpponentCard(*FromJson<KorvexSelectedCardModel>(
          QByteArray::fromStdString(message["SendConfirmedCardToOpponent"].dump())));
    if (message.contains("OnCardsExchaged")) battle->OnRoundRecorded();
    if (message.contains("StillThere")) battle->OnOpponentConnected();
    if (message.contains("PlayerLeft")) {
      isRivalGone = true;
      battle->SimulateOpponent();
    }
    SendOutgoing();
  }

  void StartBattle(const Json& opponentInfo) {
    opponent = opponentInfo;
    const bool isMaster = opponentInfo["isMaster"];
    battle.emplace(isMaster ? Battle::Role::Master : Battle::Role::Guest, [] { return 0.5; });
    if (!isMaster || isAsleep || LeaveIfDue()) return;
    const Json created = api.Data("POST", "/battle-create",
                                  {{"attributes",
                                    {{"uopid", pack["pack_id"]},
                                     {"uoid", id.toStdString()},
                                     {"utpid", opponentInfo["PackId"]},
                                     {"utid", opponentInfo["UserId"]}}}});
    Deal(Id(created["battle_info"]["_id"]));
  }

  void Deal(const QString& newBattle) {
    battleId = newBattle;
    if (LeaveIfDue()) return;
    const Json cards = api.Data("GET", "/battle-cards/" + battleId)["cards"];
    const bool isGuest = battle->GetRole() == Battle::Role::Guest;
    const auto hand = [&](const char* side) {
      std::vector<Card> list;
      FromJson(cards[side], list);
      return list;
    };
    battle->Deal(hand(isGuest ? "user_two_cards" : "user_one_cards"),
                 hand(isGuest ? "user_one_cards" : "user_two_cards"));
  }

  void PlayTurn() {
    if (!battle->IsMyTurn()) return;
    const CardPlay play = PickCard(battle->Hand());
    battle->Choose(play.card_id);
    if (battle->IsLeading()) {
      battle->Select(play.first);
      battle->Select(play.second);
    }
    battle->Confirm();
  }

  // Sends this user's pending messages. Reports a round to the server only after the battle room has
  // acknowledged the user's card.
  void SendOutgoing() {
    for (Battle::Outgoing& outgoing : battle->TakeOutgoing()) {
      if (outgoing.what == Battle::Outgoing::Send)
        Deliver({{"SendConfirmedCardToOpponent", AsJson(outgoing.card)}});
      if (outgoing.what == Battle::Outgoing::Ask) Deliver({{"ask", true}});
      if (outgoing.what == Battle::Outgoing::Report) report = std::move(outgoing.round);
    }
    if (LeaveIfDue() || !report || line.HasUnacknowledged()) return;
    const Json reply =
        api.Ask("PUT", "/battle-exchange/" + battleId, {{"attributes", AsJson(*std::exchange(report, {}))}});
    if (reply["status"] == 200)
      battle->OnRoundRecorded();
    else
      refused << Id(reply["message"]);
  }
  void Deliver(const Json& message) { line.SendReliably(QString::fromStdString(message.dump())); }

  bool LeaveIfDue() {
    if (isAsleep || !shouldLeave || !shouldLeave(*battle)) return isAsleep;
    shouldLeave = nullptr;
    return isAsleep = true;
  }

  std::optional<BattleAtt> report;
};

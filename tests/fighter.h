#pragma once
#include "api/api_handler.h"
#include "api/json.h"
#include "api/models/battle.h"
#include "api/settings.h"
#include "engine/web_socket_connection.h"
#include "gameserver/account.h"
#include "tests/player.h"

// Returns a client that uses the app's secrets instead of those of the tests. Servers that the app has
// started require it.
inline Player AppsPlayer(GameServer& server) {
  return {.server = server, .secret = Settings::AppSecret().toUtf8(), .appId = Settings::AppId().toUtf8()};
}

inline Json BuyBattlePack(Player& player, const char* offer = "5902") {
  return player.Data("POST", "/inventory/v3/buy/with/coin",
                     {{"attributes", {{"item_id", offer}, {"type", "pack"}, {"quantity", 1}}}})["pack_info"];
}

// The other user in a battle. This is a small client that runs beside the app, with the same clock and the
// same rules.
class Fighter {
 public:
  Fighter(const Player& player, const QString& name) : Fighter(player.server, name) {
    api.secret = player.secret;
    api.appId = player.appId;
  }
  Fighter(GameServer& server, const QString& name) : api{server} {
    server.WithDatabase([&](Database& db) {
      db.Run(
          "insert into user (created, nick_name, on_boarding_v2, coins, is_pack_battle) values (now(), ?, 1, "
          "20000, 1)",
          {name});
      id = QString::number(db.LastId());
      db.Run("insert into login (provider, name, user) values ('test', ?1, ?1)", {id});
      api.token = Id(StartSession(db, id.toInt())["token"]).toStdString();
    });
    line.onText.Listen({&line, [this](const QString& text) {
                          if (!text.isEmpty()) Hear(Json::parse(text.toStdString()));
                        }});
    line.onLost.Listen({&line, [this] { line.Close(); }});
    Frames::Every(&line, 0.5, [this] {
      if (!battle || isAsleep) return;
      battle->Advance(0.5);
      if (LeaveIfTime()) return;
      if (plays) Think();
      Act();
    });
  }

  void Buy(const char* offer = "5902") { pack = BuyBattlePack(api, offer); }
  // Enters the battle room and waits for an opponent.
  void Enter(const Json& more = Json::object()) {
    line.onOpen.Listen({&line, [this, more] {
                          Json greeting = {{"token", api.token}, {"pack", pack["pack_id"]}};
                          greeting.update(more);
                          Say(greeting);
                        }});
    line.Open(QUrl(QString(api.server.Address()).replace("http", "ws") + "/battle-line"));
  }
  void Say(const Json& what) { line.Send(QString::fromStdString(what.dump())); }
  // Makes this user leave the battle in the given way as soon as `isNow` returns true.
  enum How { HangsUp, FallsSilent, PlaysNoMore };
  void GoWhen(How how, std::function<bool(const Battle&)> isNow) {
    how_ = how;
    isTimeToGo_ = std::move(isNow);
  }
  int Status(const char* verb, const QString& path, const Json& attributes) {
    return api.Ask(verb, path, {{"attributes", attributes}})["status"];
  }
  Json Summary() { return api.Data("GET", "/battle-summary/" + battleId); }

  Player api;
  QString id, battleId;
  Json pack, opponent;
  std::optional<Battle> battle;
  bool plays = true, isAsleep = false, isOut = false, isRivalGone = false;
  QStringList refused;
  WebSocketConnection line{nullptr, 1};

 private:
  void Hear(const Json& said) {
    if (said.contains("refused")) refused << said["refused"].get<QString>();
    if (said.contains("taken")) line.OnAcknowledged();
    if (said.contains("SendInfoToMaster")) isOut = true;
    if (said.contains("LoadRoom")) Begin(said["LoadRoom"]);
    if (!battle || isAsleep) return;
    if (said.contains("SendBattleIdToClient")) Deal(said["SendBattleIdToClient"].get<QString>());
    if (said.contains("SendConfirmedCardToOpponent"))
      battle->OnOpponentCard(*FromJson<KorvexSelectedCardModel>(
          QByteArray::fromStdString(said["SendConfirmedCardToOpponent"].dump())));
    if (said.contains("OnCardsExchaged")) battle->OnRoundRecorded();
    if (said.contains("StillThere")) battle->OnOpponentConnected();
    if (said.contains("PlayerLeft")) {
      isRivalGone = true;
      battle->SimulateOpponent();
    }
    Act();
  }

  void Begin(const Json& rival) {
    opponent = rival;
    const bool isMaster = rival["isMaster"];
    battle.emplace(isMaster ? Battle::Role::Master : Battle::Role::Guest, [] { return 0.5; });
    if (!isMaster || isAsleep || LeaveIfTime()) return;
    const Json created = api.Data("POST", "/battle-create",
                                  {{"attributes",
                                    {{"uopid", pack["pack_id"]},
                                     {"uoid", id.toStdString()},
                                     {"utpid", rival["PackId"]},
                                     {"utid", rival["UserId"]}}}});
    Deal(Id(created["battle_info"]["_id"]));
  }

  void Deal(const QString& newBattle) {
    battleId = newBattle;
    if (LeaveIfTime()) return;
    const Json cards = api.Data("GET", "/battle-cards/" + battleId)["cards"];
    const bool isGuest = battle->GetRole() == Battle::Role::Guest;
    const auto hand = [&](const char* side) {
      std::vector<Card> list;
      for (const Json& card : cards[side])
        list.push_back(*FromJson<Card>(QByteArray::fromStdString(card.dump())));
      return list;
    };
    battle->Deal(hand(isGuest ? "user_two_cards" : "user_one_cards"),
                 hand(isGuest ? "user_one_cards" : "user_two_cards"));
  }

  void Think() {
    if (!battle->IsMyTurn()) return;
    const CardPlay play = PickCard(battle->Hand());
    battle->Choose(play.card_id);
    if (battle->IsLeading()) {
      battle->Select(play.first);
      battle->Select(play.second);
    }
    battle->Confirm();
  }

  // A round is reported to the server only after the battle room has acknowledged this side's card.
  void Act() {
    for (Battle::Outgoing& order : battle->TakeOutgoing()) {
      if (order.what == Battle::Outgoing::Send)
        Deliver({{"SendConfirmedCardToOpponent", Json::parse(ToJson(order.card).toStdString())}});
      if (order.what == Battle::Outgoing::Ask) Deliver({{"ask", true}});
      if (order.what == Battle::Outgoing::Report) report = std::move(order.round);
    }
    if (LeaveIfTime() || !report || line.HasUnacknowledged()) return;
    const Json answer =
        api.Ask("PUT", "/battle-exchange/" + battleId,
                {{"attributes", Json::parse(ToJson(*std::exchange(report, {})).toStdString())}});
    if (answer["status"] == 200)
      battle->OnRoundRecorded();
    else
      refused << Id(answer["message"]);
  }
  void Deliver(const Json& what) { line.SendReliably(QString::fromStdString(what.dump())); }

  bool LeaveIfTime() {
    if (isAsleep || !isTimeToGo_ || !isTimeToGo_(*battle)) return isAsleep;
    isTimeToGo_ = nullptr;
    isAsleep = true;
    if (how_ == HangsUp) line.Close();
    if (how_ == FallsSilent) api.server.BreakConnections(Fault::Hang, id.toInt());
    return true;
  }

  std::optional<BattleAtt> report;
  How how_ = HangsUp;
  std::function<bool(const Battle&)> isTimeToGo_;
};

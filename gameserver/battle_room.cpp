#include "gameserver/battle_room.h"

#include <algorithm>
#include <cmath>
#include <list>

#include "api/json.h"
#include "api/models/battle.h"
#include "gameserver/collectors.h"
#include "gameserver/league.h"
#include "gameserver/pack_wars.h"
#include "gameserver/packs.h"

namespace {

// A collector (simulated user) in a battle. It plays through its own Battle object, just like the app.
struct Collector {
  Battle battle;
  Dice dice;
  double thinking = 0;
  bool hasCards = false;
};

struct Seat {
  int user = 0;
  qint64 pack = 0;
  WebSocketPeer* caller = nullptr;  // nullptr for a collector, or if the user has disconnected
  std::unique_ptr<Collector> collector;
  qint64 heard = 0;  // time of the last message, in seconds
  bool hasHungUp = false;
};

struct Room {
  QString offer;  // the kind of pack with which both play
  bool isOpen = true;
  Seat seats[2];  // the master's seat comes first
  qint64 duel = 0, battle = 0, turnBegan = 0, collectorsTime = 0;
  int rounds = 0;   // rounds that are recorded in the database
  int leaver = -1;  // index of the seat whose user has left, or -1

  bool IsFull() const { return seats[1].user; }
  int SeatIndexOf(const WebSocketPeer* caller) const {
    return seats[0].caller == caller ? 0 : seats[1].caller == caller ? 1 : -1;
  }
};

class BattleRooms : public WebSocketService {
 public:
  Limits GetLimits() const override { return {.messageInterval = 10, .text = 16'000, .queuedMessages = 100}; }

  void OnMessage(WebSocketPeer& caller, const Json& text) override {
    // Updates all rooms in a transaction of their own, which stays valid if this message is refused.
    OnHeartbeat(caller);
    Act(caller, [&](ServerCall& call) {
      if (text.contains("pack")) return Enter(call, caller, text);
      Room* room = RoomOf(caller);
      if (!room || !room->IsFull()) return;
      const int place = room->SeatIndexOf(&caller);
      if (text.contains("SendConfirmedCardToOpponent")) {
        const auto played = FromJson<KorvexSelectedCardModel>(
            QByteArray::fromStdString(text["SendConfirmedCardToOpponent"].dump()));
        if (played) Play(call, *room, place, *played);
      }
      if (text.contains("ask"))
        Say(room->seats[place], {{IsMissing(call, *room, !place) ? "PlayerLeft" : "StillThere", true}});
      Say(room->seats[place], {{"taken", true}});
    });
  }

  void OnHeartbeat(WebSocketPeer& caller) override {
    Act(caller, [](ServerCall&) {});
  }

  // Only marks the seat. Act() records the loss in the database when the next message arrives from anyone.
  void OnDisconnect(WebSocketPeer& caller) override {
    Room* room = RoomOf(caller);
    if (!room) return;
    Seat& seat = room->seats[room->SeatIndexOf(&caller)];
    seat.caller = nullptr;
    seat.hasHungUp = true;
  }

 private:
  // Updates all rooms and runs a callback, in one transaction. Messages are sent only after it is committed.
  void Act(WebSocketPeer& caller, const std::function<void(ServerCall&)>& what) {
    said_.clear();
    caller.RunInTransaction([&](ServerCall& call) {
      for (Room& room : rooms_)
        for (const int place : {0, 1})
          if (std::exchange(room.seats[place].hasHungUp, false)) Leave(call, room, place);
      if (Room* room = RoomOf(caller)) {
        room->seats[room->SeatIndexOf(&caller)].heard = call.now;
        SyncWithDatabase(call, *room);
      }
      what(call);
      for (Room& room : rooms_) LetTimePass(call, room);
    });
    for (const auto& [listener, text] : std::exchange(said_, {})) listener->Send(text);
    rooms_.remove_if([](const Room& room) {
      return std::ranges::none_of(room.seats, [](const Seat& seat) { return seat.caller || seat.hasHungUp; });
    });
  }

  void Say(const Seat& seat, Json text) {
    if (seat.caller) said_.push_back({seat.caller, std::move(text)});
  }

  Room* RoomOf(const WebSocketPeer& caller) {
    const auto found =
        std::ranges::find_if(rooms_, [&](const Room& room) { return room.SeatIndexOf(&caller) >= 0; });
    return found == rooms_.end() ? nullptr : &*found;
  }

  // ---- Matchmaking

  void Enter(ServerCall& call, WebSocketPeer& caller, const Json& wish) {
    const Json pack = FindBattlePack(call, Text(wish, "pack"), call.user);
    const QString offer = Text(pack, "offer");
    if (RoomOf(caller)) return;
    EndLastBattle(call);
    Seat seat{.user = call.user, .pack = Number(pack, "id"), .caller = &caller, .heard = call.now};
    const bool isOwn = Number(wish, "own");
    for (Room& room : rooms_)
      if (room.isOpen && !isOwn && !room.IsFull() && room.seats[0].caller && room.offer == offer &&
          room.seats[0].user != call.user) {
        room.seats[1] = std::move(seat);
        return Begin(call, room);
      }
    Room& room = rooms_.emplace_back();
    room.offer = offer;
    room.isOpen = !isOwn;
    call.db.Run("insert or ignore into battle_arrival values (?1, ?2 + 2 + (?1 * 31 + ?2) * 7919 % 10)",
                {call.user, call.now});
    const bool isAwaited = room.isOpen && IsCollectorReady(call, call.user) && SeatCollector(call, room, 0);
    room.seats[isAwaited] = std::move(seat);
    if (isAwaited) Begin(call, room);
  }

  static bool IsCollectorReady(ServerCall& call, int player) {
    return call.db.Number("select count(*) from battle_arrival where player = ? and due <= ?",
                          {player, call.now});
  }

  static bool SeatCollector(ServerCall& call, Room& room, int place) {
    const qint64 who =
        call.db.Number("select id from collector where id <> ?1 order by (id + ?2) * 7919 % 1009 limit 1",
                       {room.seats[0].user, call.now});
    if (!who) return false;
    Seat& seat = room.seats[place];
    seat.user = int(who);
    seat.pack = AddPack(call, int(who), room.offer);
    Dice dice(quint64(call.now) * 100 + quint64(who));
    const auto luck = [dice]() mutable { return dice.Between(0, 100) / 100.0; };
    seat.collector = std::make_unique<Collector>(
        Collector{Battle(place ? Battle::Role::Guest : Battle::Role::Master, luck), dice});
    return true;
  }

  void Begin(ServerCall& call, Room& room) {
    const Seat &one = room.seats[0], &two = room.seats[1];
    call.db.Run("insert into duel (one, two, pack_one, pack_two) values (?, ?, ?, ?)",
                {one.user, two.user, one.pack, two.pack});
    room.duel = call.db.LastId();
    room.turnBegan = room.collectorsTime = call.now;
    // After every second battle, makes sure that a collector is already waiting when the user comes back.
    for (const int place : {0, 1})
      if (room.seats[!place].collector)
        call.db.Run(room.duel % 2 ? "replace into battle_arrival values (?, ?)"
                                  : "delete from battle_arrival where player = ? and due <= ?",
                    {room.seats[place].user, call.now});
    for (const int place : {0, 1}) {
      const Seat& other = room.seats[!place];
      Json who = call.db.Row(
          "select nick_name as Nickname, id || '' as UserId, profile_picture as ProfilePic from user where "
          "id = ?",
          {other.user});
      who["PackId"] = std::to_string(other.pack);
      who["isMaster"] = !place;
      Say(room.seats[place], {{"LoadRoom", std::move(who)}});
    }
  }

  // ---- Playing

  static Json FindBattle(ServerCall& call, const Room& room) {
    return call.db.Row("select * from battle where id = ?", {room.battle});
  }

  // Returns what a user has played in the current round, or null.
  static Json PlayOf(ServerCall& call, const Room& room, int place) {
    return call.db.Row("select * from duel_play where battle = ? and round = ? and user = ?",
                       {room.battle, room.rounds + 1, room.seats[place].user});
  }
  static int Leader(const Room& room) { return room.rounds % 2; }

  void Play(ServerCall& call, Room& room, int place, const KorvexSelectedCardModel& played) {
    const auto card = FromJson<Card>(played.selectedCard.toUtf8());
    if (!card || !room.battle || room.leaver >= 0) return;
    const bool isLead = Leader(room) == place;
    const Json lead = PlayOf(call, room, Leader(room));
    if (!PlayOf(call, room, place).is_null() || isLead != lead.is_null()) return;
    const QString first = isLead ? played.selectedField_1 : Text(lead, "aone"),
                  second = isLead ? played.selectedField_2 : Text(lead, "atwo");
    const auto none = ECardParameter::none;
    if (first == second || ParameterOf(first) == none || ParameterOf(second) == none) return;
    if (!call.db.Number(R"(select count(*) from copy c where id = ?1 and pack = ?2
                             and not exists (select 1 from battle_round where battle = ?3 and c.id in (one, two)))",
                        {card->card_id.toInt(), room.seats[place].pack, room.battle}))
      return;
    call.db.Run("insert into duel_play values (?, ?, ?, ?, ?, ?)",
                {room.battle, room.rounds + 1, room.seats[place].user, card->card_id.toInt(), first, second});
    // it is in the future while the last result is still on screen
    room.turnBegan = std::max(room.turnBegan, call.now);

    KorvexSelectedCardModel told;
    told.selectedField_1 = first;
    told.selectedField_2 = second;
    told.turnState = isLead ? ECardHandState::FirstHandCard : ECardHandState::SecondHandCard;
    told.selectedCard = QString(R"({"card_id": "%1"})").arg(card->card_id.toInt());
    const Seat& other = room.seats[!place];
    if (other.collector) other.collector->battle.OnOpponentCard(told);
    Say(other, {{"SendConfirmedCardToOpponent", Json::parse(ToJson(told).toStdString())}});
  }

  // Returns whether a user has left the battle. Removes them if they have run out of time. The time limits
  // are a second shorter than in the opponent's app, which asks for this, because the two clocks may differ a
  // little.
  bool IsMissing(ServerCall& call, Room& room, int place) {
    if (room.leaver == place) return true;
    const bool hasPlayed = !PlayOf(call, room, place).is_null(),
               hasOther = !PlayOf(call, room, !place).is_null();
    const bool isHisTurn = !hasPlayed && (Leader(room) == place || hasOther);
    const qint64 waited = call.now - room.turnBegan;
    const bool isLate = hasPlayed && hasOther ? !place && waited >= Battle::kRecording - 1
                                              : isHisTurn && waited >= Battle::kTurn + Battle::kGrace - 1;
    if (isLate) Leave(call, room, place);
    return isLate;
  }

  void Leave(ServerCall& call, Room& room, int place) {
    Seat& seat = room.seats[place];
    if (!room.IsFull() || room.leaver >= 0) return;
    SyncWithDatabase(call, room);  // the remaining user needs the id of the battle
    room.leaver = place;
    call.db.Run("update duel set gone = ? where id = ? and not gone", {seat.user, room.duel});
    Say(seat, {{"SendInfoToMaster", true}});
    Seat& other = room.seats[!place];
    if (other.collector) other.collector->battle.SimulateOpponent();
    Say(other, {{"PlayerLeft", true}});
  }

  // ---- Timed rules

  void LetTimePass(ServerCall& call, Room& room) {
    for (const int place : {0, 1})
      if (room.seats[place].caller && call.now - room.seats[place].heard > heartbeatTimeout)
        Leave(call, room, place);
    if (!room.IsFull()) {
      if (room.isOpen && room.seats[0].caller && IsCollectorReady(call, room.seats[0].user) &&
          SeatCollector(call, room, 1))
        Begin(call, room);
      return;
    }
    SyncWithDatabase(call, room);
    for (const int place : {0, 1})
      if (room.seats[place].collector && room.leaver != place) PlayAsCollector(call, room, place);
    room.collectorsTime = call.now;
  }

  // Checks the database for changes that the users made with HTTP calls, and notifies both of them.
  void SyncWithDatabase(ServerCall& call, Room& room) {
    if (!room.battle) LearnBattle(call, room);
    if (room.battle) LearnRounds(call, room);
  }

  void LearnBattle(ServerCall& call, Room& room) {
    room.battle = call.db.Number("select battle from duel where id = ?", {room.duel});
    if (!room.battle) return;
    room.turnBegan = call.now + qint64(std::ceil(Battle::kIntroduction));
    Say(room.seats[1], {{"SendBattleIdToClient", std::to_string(room.battle)}});
  }

  void LearnRounds(ServerCall& call, Room& room) {
    const int rounds =
        int(call.db.Number("select count(*) from battle_round where battle = ?", {room.battle}));
    if (rounds == room.rounds) return;
    room.rounds = rounds;
    room.turnBegan = call.now + qint64(Battle::kResult);
    for (const Seat& seat : room.seats) {
      if (seat.collector) seat.collector->battle.OnRoundRecorded();
      Say(seat, {{"OnCardsExchaged", rounds}});
    }
  }

  void PlayAsCollector(ServerCall& call, Room& room, int place) {
    Seat& seat = room.seats[place];
    Collector& collector = *seat.collector;
    Battle& battle = collector.battle;
    if (!room.battle && !place) CreateAsCollector(call, room);
    if (!room.battle) return;
    if (!std::exchange(collector.hasCards, true)) TakeCards(call, room, place);
    // Some collectors leave in the middle of a battle.
    if (room.duel % 12 == 7 && room.rounds == 2 && room.leaver < 0) return Leave(call, room, place);
    for (qint64 second = room.collectorsTime; second < call.now; ++second) {
      battle.Advance(1);
      Think(collector);
    }
    for (const Battle::Outgoing& order : battle.TakeOutgoing()) {
      if (order.what == Battle::Outgoing::Send) Play(call, room, place, order.card);
      if (order.what == Battle::Outgoing::Ask)
        IsMissing(call, room, !place) ? battle.SimulateOpponent() : battle.OnOpponentConnected();
      if (order.what != Battle::Outgoing::Report) continue;
      ActAs(call, seat.user, call.now, ExchangeCards, Json::parse(ToJson(order.round).toStdString()),
            {{"battle", QString::number(room.battle)}});
      LearnRounds(call, room);
    }
  }

  // Lets a collector take its turn. It waits 3 to 10 seconds, then plays its best card.
  static void Think(Collector& collector) {
    Battle& battle = collector.battle;
    if (!battle.IsMyTurn()) {
      collector.thinking = collector.dice.Between(3, 10);
      return;
    }
    if (--collector.thinking > 0) return;
    if (battle.IsLeading()) {
      const CardPlay play = PickCard(battle.Hand());
      battle.Choose(play.card_id);
      battle.Select(play.first);
      battle.Select(play.second);
    } else {
      battle.Choose(PickCardFromCardParameter(battle.Hand(), battle.Parameters()[0], battle.Parameters()[1]));
    }
    battle.Confirm();
  }

  static void CreateAsCollector(ServerCall& call, Room& room) {
    const Seat &one = room.seats[0], &two = room.seats[1];
    ActAs(call, one.user, call.now, CreateBattle,
          {{"uopid", std::to_string(one.pack)},
           {"uoid", std::to_string(one.user)},
           {"utpid", std::to_string(two.pack)},
           {"utid", std::to_string(two.user)}});
  }

  static void TakeCards(ServerCall& call, const Room& room, int place) {
    std::vector<Card> hands[2];
    const auto take = [&](ServerCall& his) {
      Reply reply = DealHand(his);
      for (const int side : {0, 1})
        for (const Json& card : reply.data["cards"][side ? "user_two_cards" : "user_one_cards"])
          if (const auto read = FromJson<Card>(QByteArray::fromStdString(card.dump())))
            hands[side].push_back(*read);
      return reply;
    };
    ActAs(call, room.seats[place].user, call.now, take, {}, {{"battle", QString::number(room.battle)}});
    room.seats[place].collector->battle.Deal(hands[place], hands[!place]);
  }

  std::list<Room> rooms_;
  std::vector<std::pair<WebSocketPeer*, Json>> said_;
};

}  // namespace

void AddBattleRooms(WebSocketServer& lines, Calls& calls) {
  calls.db.CreateTables(
      "create table if not exists battle_arrival (player integer primary key, due integer)");
  lines.Add("/battle-line", std::make_unique<BattleRooms>());
}

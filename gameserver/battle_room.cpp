#include "gameserver/battle_room.h"

#include <algorithm>
#include <cmath>
#include <list>

#include "api/models/battle.h"
#include "gameserver/collectors.h"
#include "gameserver/league/league.h"
#include "gameserver/pack_wars.h"
#include "gameserver/packs.h"
#include "gameserver/social.h"

namespace {

// A collector (simulated user) in a battle. The server controls them with the same Battle class that the app
// uses.
struct Collector {
  Battle battle;
  Dice dice;
  double thinkingTime = 0;
  bool hasCards = false;
};

struct Seat {
  int user = 0;
  qint64 pack = 0;
  WebSocketPeer* peer = nullptr;  // nullptr for a collector, or if the user has disconnected
  std::unique_ptr<Collector> collector;
  qint64 lastMessageTime = 0;  // in seconds since 1970
  bool hasDisconnected = false;
};

struct Room {
  QString offer;  // store ID of the pack type that both users play with
  bool isOpen = true;
  Seat seats[2];  // the first user is the master, whose app creates the battle
  qint64 duel = 0, battle = 0, turnBegan = 0, collectorsUpdatedAt = 0;
  int rounds = 0;   // number of rounds recorded in the database
  int leaver = -1;  // index of the seat whose user has left, or -1

  bool IsFull() const { return seats[1].user; }
  int SeatIndexOf(const WebSocketPeer* peer) const {
    return seats[0].peer == peer ? 0 : seats[1].peer == peer ? 1 : -1;
  }
};

class BattleRooms : public WebSocketService {
 public:
  Limits GetLimits() const override { return {.messageInterval = 10, .text = 16'000, .queuedMessages = 100}; }

  void OnMessage(WebSocketPeer& peer, const Json& message) override {
    // Update all rooms in a separate transaction first, so that these changes are kept even if the message is
    // rejected.
    OnHeartbeat(peer);
    UpdateRooms(peer, [&](ServerCall& call) {
      if (message.contains("pack")) return Enter(call, peer, message);
      Room* room = RoomOf(peer);
      if (!room || !room->IsFull()) return;
      const int index = room->SeatIndexOf(&peer);
      if (message.contains("SendConfirmedCardToOpponent")) {
        KorvexSelectedCardModel played;
        if (FromJson(message["SendConfirmedCardToOpponent"], played)) Play(call, *room, index, played);
      }
      if (message.contains("ask"))
        QueueMessage(room->seats[index],
                     {{RemoveIfTimedOut(call, *room, !index) ? "PlayerLeft" : "StillThere", true}});
      QueueMessage(room->seats[index], {{"taken", true}});
    });
  }

  void OnHeartbeat(WebSocketPeer& peer) override {
    UpdateRooms(peer, [](ServerCall&) {});
  }

  // Only marks the user as disconnected. When the next message from any user arrives, UpdateRooms() records
  // in the database that this user has left.
  void OnDisconnect(WebSocketPeer& peer) override {
    Room* room = RoomOf(peer);
    if (!room) return;
    Seat& seat = room->seats[room->SeatIndexOf(&peer)];
    seat.peer = nullptr;
    seat.hasDisconnected = true;
  }

 private:
  // Updates all rooms and runs a callback, in one transaction. Messages are sent only after it is committed.
  void UpdateRooms(WebSocketPeer& peer, const std::function<void(ServerCall&)>& callback) {
    outgoing_.clear();
    peer.RunInTransaction([&](ServerCall& call) {
      for (Room& room : rooms_)
        for (const int index : {0, 1})
          if (std::exchange(room.seats[index].hasDisconnected, false)) Leave(call, room, index);
      if (Room* room = RoomOf(peer)) {
        room->seats[room->SeatIndexOf(&peer)].lastMessageTime = call.now;
        SyncWithDatabase(call, *room);
      }
      callback(call);
      for (Room& room : rooms_) AdvanceTime(call, room);
    });
    for (const auto& [receiver, message] : std::exchange(outgoing_, {})) receiver->Send(message);
    rooms_.remove_if([](const Room& room) {
      return std::ranges::none_of(room.seats,
                                  [](const Seat& seat) { return seat.peer || seat.hasDisconnected; });
    });
  }

  void QueueMessage(const Seat& seat, Json message) {
    if (seat.peer) outgoing_.push_back({seat.peer, std::move(message)});
  }

  Room* RoomOf(const WebSocketPeer& peer) {
    const auto found =
        std::ranges::find_if(rooms_, [&](const Room& room) { return room.SeatIndexOf(&peer) >= 0; });
    return found == rooms_.end() ? nullptr : &*found;
  }

  // ---- Matchmaking

  void Enter(ServerCall& call, WebSocketPeer& peer, const Json& request) {
    const BattlePack pack = FindBattlePack(call, Text(request, "pack").toInt(), call.user);
    if (RoomOf(peer)) return;
    EndLastBattle(call);
    Seat seat{.user = call.user, .pack = pack.id, .peer = &peer, .lastMessageTime = call.now};
    const bool isPrivate = Number(request, "own");
    for (Room& room : rooms_)
      if (room.isOpen && !isPrivate && !room.IsFull() && room.seats[0].peer && room.offer == pack.offer &&
          room.seats[0].user != call.user && !IsBlocked(call, room.seats[0].user)) {
        room.seats[1] = std::move(seat);
        return Begin(call, room);
      }
    Room& room = rooms_.emplace_back();
    room.offer = pack.offer;
    room.isOpen = !isPrivate;
    call.db.Run("insert or ignore into battle_arrival values (?1, ?2 + 2 + (?1 * 31 + ?2) * 7919 % 10)",
                {call.user, call.now});
    const bool isCollectorFirst =
        room.isOpen && IsCollectorReady(call, call.user) && SeatCollector(call, room, 0, call.user);
    room.seats[isCollectorFirst] = std::move(seat);
    if (isCollectorFirst) Begin(call, room);
  }

  static bool IsCollectorReady(ServerCall& call, int user) {
    return call.db.Number("select count(*) from battle_arrival where player = ? and due <= ?",
                          {user, call.now});
  }

  static bool SeatCollector(ServerCall& call, Room& room, int index, int opponent) {
    const int collector = ChooseCollector(call, opponent, call.now);
    if (!collector) return false;
    Seat& seat = room.seats[index];
    seat.user = collector;
    seat.pack = AddPack(call, collector, room.offer);
    Dice dice(quint64(call.now) * 100 + quint64(collector));
    const auto luck = [dice]() mutable { return dice.Between(0, 100) / 100.0; };
    seat.collector = std::make_unique<Collector>(
        Collector{Battle(index ? Battle::Role::Guest : Battle::Role::Master, luck), dice});
    return true;
  }

  void Begin(ServerCall& call, Room& room) {
    const Seat &one = room.seats[0], &two = room.seats[1];
    call.db.Run("insert into duel (one, two, pack_one, pack_two) values (?, ?, ?, ?)",
                {one.user, two.user, one.pack, two.pack});
    room.duel = call.db.LastId();
    room.turnBegan = room.collectorsUpdatedAt = call.now;
    // In half of the battles against a collector, mark the next collector as ready, so that the user can
    // start another battle without waiting for an opponent.
    for (const int index : {0, 1})
      if (room.seats[!index].collector)
        call.db.Run(room.duel % 2 ? "replace into battle_arrival values (?, ?)"
                                  : "delete from battle_arrival where player = ? and due <= ?",
                    {room.seats[index].user, call.now});
    for (const int index : {0, 1}) {
      const Seat& other = room.seats[!index];
      Json opponent = call.db.Row(
          "select nick_name as Nickname, id || '' as UserId, profile_picture as ProfilePic from user where "
          "id = ?",
          {other.user});
      opponent["PackId"] = std::to_string(other.pack);
      opponent["isMaster"] = !index;
      QueueMessage(room.seats[index], {{"LoadRoom", std::move(opponent)}});
    }
  }

  // ---- Playing

  // Returns the card that a user has played in the current round.
  static std::optional<DuelPlay> FindPlay(ServerCall& call, const Room& room, int index) {
    return ::FindPlay(call, room.battle, room.rounds + 1, room.seats[index].user);
  }
  static int Leader(const Room& room) { return room.rounds % 2; }

  void Play(ServerCall& call, Room& room, int index, const KorvexSelectedCardModel& played) {
    const auto card = FromJson<Card>(played.selectedCard.toUtf8());
    if (!card || !room.battle || room.leaver >= 0) return;
    const bool isLead = Leader(room) == index;
    const auto lead = FindPlay(call, room, Leader(room));
    if (FindPlay(call, room, index) || isLead == lead.has_value()) return;
    const QString first = isLead ? played.selectedField_1 : lead->aone,
                  second = isLead ? played.selectedField_2 : lead->atwo;
    const auto none = ECardParameter::none;
    if (first == second || ParameterOf(first) == none || ParameterOf(second) == none) return;
    if (!call.db.Number(R"(select count(*) from copy c where id = ?1 and pack = ?2
                             and not exists (select 1 from battle_round where battle = ?3 and c.id in (one, two)))",
                        {card->card_id.toInt(), room.seats[index].pack, room.battle}))
      return;
    call.db.Run("insert into duel_play values (?, ?, ?, ?, ?, ?)",
                {room.battle, room.rounds + 1, room.seats[index].user, card->card_id.toInt(), first, second});
    // Don't change turnBegan if it is in the future: the users are still watching the introduction or the
    // result of the last round.
    room.turnBegan = std::max(room.turnBegan, call.now);

    KorvexSelectedCardModel forwarded;
    forwarded.selectedField_1 = first;
    forwarded.selectedField_2 = second;
    forwarded.turnState = isLead ? ECardHandState::FirstHandCard : ECardHandState::SecondHandCard;
    forwarded.selectedCard = QString(R"({"card_id": "%1"})").arg(card->card_id.toInt());
    const Seat& other = room.seats[!index];
    if (other.collector) other.collector->battle.OnOpponentCard(forwarded);
    QueueMessage(other, {{"SendConfirmedCardToOpponent", AsJson(forwarded)}});
  }

  // Removes a user from the battle if they have timed out. Returns whether they have left, now or earlier.
  // The opponent's app asks for this when its own timer for the user expires. The limits here are one second
  // shorter, in case the server's clock is slightly behind.
  bool RemoveIfTimedOut(ServerCall& call, Room& room, int index) {
    if (room.leaver == index) return true;
    const bool hasPlayed = FindPlay(call, room, index).has_value(),
               hasOpponentPlayed = FindPlay(call, room, !index).has_value();
    const bool isTheirTurn = !hasPlayed && (Leader(room) == index || hasOpponentPlayed);
    const qint64 elapsed = call.now - room.turnBegan;
    const bool isLate = hasPlayed && hasOpponentPlayed
                            ? !index && elapsed >= Battle::kRecording - 1
                            : isTheirTurn && elapsed >= Battle::kTurn + Battle::kGrace - 1;
    if (isLate) Leave(call, room, index);
    return isLate;
  }

  void Leave(ServerCall& call, Room& room, int index) {
    Seat& seat = room.seats[index];
    if (!room.IsFull() || room.leaver >= 0) return;
    SyncWithDatabase(call, room);  // sends the remaining user the battle's ID if they don't have it yet
    room.leaver = index;
    call.db.Run("update duel set gone = ? where id = ? and not gone", {seat.user, room.duel});
    QueueMessage(seat, {{"SendInfoToMaster", true}});
    Seat& other = room.seats[!index];
    if (other.collector) other.collector->battle.SimulateOpponent();
    QueueMessage(other, {{"PlayerLeft", true}});
  }

  // ---- Periodic updates

  void AdvanceTime(ServerCall& call, Room& room) {
    for (const int index : {0, 1})
      if (room.seats[index].peer && call.now - room.seats[index].lastMessageTime > kHeartbeatTimeout)
        Leave(call, room, index);
    if (!room.IsFull()) {
      if (room.isOpen && room.seats[0].peer && IsCollectorReady(call, room.seats[0].user) &&
          SeatCollector(call, room, 1, room.seats[0].user))
        Begin(call, room);
      return;
    }
    SyncWithDatabase(call, room);
    for (const int index : {0, 1})
      if (room.seats[index].collector && room.leaver != index) PlayAsCollector(call, room, index);
    room.collectorsUpdatedAt = call.now;
  }

  // The apps create battles and record rounds with HTTP calls. Checks the database for new ones, and notifies
  // the users.
  void SyncWithDatabase(ServerCall& call, Room& room) {
    if (!room.battle) CheckForBattle(call, room);
    if (room.battle) CheckForRounds(call, room);
  }

  void CheckForBattle(ServerCall& call, Room& room) {
    room.battle = call.db.Number("select battle from duel where id = ?", {room.duel});
    if (!room.battle) return;
    room.turnBegan = call.now + qint64(std::ceil(Battle::kIntroduction));
    QueueMessage(room.seats[1], {{"SendBattleIdToClient", std::to_string(room.battle)}});
  }

  void CheckForRounds(ServerCall& call, Room& room) {
    const int rounds =
        int(call.db.Number("select count(*) from battle_round where battle = ?", {room.battle}));
    if (rounds == room.rounds) return;
    room.rounds = rounds;
    room.turnBegan = call.now + qint64(Battle::kResult);
    for (const Seat& seat : room.seats) {
      if (seat.collector) seat.collector->battle.OnRoundRecorded();
      QueueMessage(seat, {{"OnCardsExchaged", rounds}});
    }
  }

  void PlayAsCollector(ServerCall& call, Room& room, int index) {
    Seat& seat = room.seats[index];
    Collector& collector = *seat.collector;
    Battle& battle = collector.battle;
    if (!room.battle && !index) CreateBattleAsCollector(call, room);
    if (!room.battle) return;
    if (!std::exchange(collector.hasCards, true)) DealToCollector(call, room, index);
    // Some collectors leave in the middle of a battle.
    if (room.duel % 12 == 7 && room.rounds == 2 && room.leaver < 0) return Leave(call, room, index);
    for (qint64 second = room.collectorsUpdatedAt; second < call.now; ++second) {
      battle.Advance(1);
      TakeTurn(collector);
    }
    for (const Battle::Outgoing& message : battle.TakeOutgoing()) {
      if (message.what == Battle::Outgoing::Send) Play(call, room, index, message.card);
      if (message.what == Battle::Outgoing::Ask)
        RemoveIfTimedOut(call, room, !index) ? battle.SimulateOpponent() : battle.OnOpponentConnected();
      if (message.what != Battle::Outgoing::Report) continue;
      ActAs(call, seat.user, call.now, ExchangeCards, AsJson(message.round),
            {{"battle", QString::number(room.battle)}});
      CheckForRounds(call, room);
    }
  }

  // Simulates one second of a collector's play. On their turn, collectors wait 3 to 10 seconds, then play
  // their best card.
  static void TakeTurn(Collector& collector) {
    Battle& battle = collector.battle;
    if (!battle.IsMyTurn()) {
      collector.thinkingTime = collector.dice.Between(3, 10);
      return;
    }
    if (--collector.thinkingTime > 0) return;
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

  static void CreateBattleAsCollector(ServerCall& call, Room& room) {
    const Seat &one = room.seats[0], &two = room.seats[1];
    ActAs(call, one.user, call.now, CreateBattle,
          {{"uopid", std::to_string(one.pack)},
           {"uoid", std::to_string(one.user)},
           {"utpid", std::to_string(two.pack)},
           {"utid", std::to_string(two.user)}});
  }

  static void DealToCollector(ServerCall& call, const Room& room, int index) {
    std::vector<Card> hands[2];
    const auto dealHand = [&](ServerCall& collectorCall) {
      Reply reply = DealHand(collectorCall);
      FromJson(reply.data["cards"]["user_one_cards"], hands[0]);
      FromJson(reply.data["cards"]["user_two_cards"], hands[1]);
      return reply;
    };
    ActAs(call, room.seats[index].user, call.now, dealHand, {}, {{"battle", QString::number(room.battle)}});
    room.seats[index].collector->battle.Deal(hands[index], hands[!index]);
  }

  std::list<Room> rooms_;
  std::vector<std::pair<WebSocketPeer*, Json>> outgoing_;
};

}  // namespace

void AddBattleRooms(WebSocketServer& server, Calls& calls) {
  calls.db.CreateTables(
      "create table if not exists battle_arrival (player integer primary key, due integer)");
  server.Add("/battle-line", std::make_unique<BattleRooms>());
}

#include "gameserver/card_hunter.h"

#include <QtMath>
#include <cmath>

#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/league/league.h"
#include "gameserver/ledger.h"

namespace {

constexpr double kSquareSize = 0.004;  // size of a map square in degrees; about 440 meters

int CountCaught(ServerCall& call, const QString& venue) {
  return int(call.db.Number("select count(*) from hunt where user = ? and venue = ? and caught",
                            {call.user, venue}));
}

Json MapPoint(ServerCall& call, const QString& id, const Json& properties, double latitude, double longitude,
              int radius, int limit, qint64 ends) {
  return {{"id", id},
          {"properties", properties},
          {"geometry", {{"coordinates", {latitude, longitude}}}},
          {"radius", radius},
          {"limit_per_user", limit},
          {"issued_cards_count", CountCaught(call, id)},
          {"evengt_end_time", ends * 1000}};
}

double ReadDegrees(ServerCall& call, const char* part, double limit) {
  bool isNumber = false;
  const double value = call.PathParameter(part).toDouble(&isNumber);
  if (!isNumber || !(std::abs(value) <= limit)) Refuse("This place isn't on the map.");
  return value;
}

// Lists the venues near the user. Each map square has one venue, which changes every day.
Reply ListVenues(ServerCall& call) {
  static const char* const kinds[] = {"Court", "Gym", "Arena", "Playground", "Fan Shop", "Rec Center"};
  const double latitude = ReadDegrees(call, "latitude", 90), longitude = ReadDegrees(call, "longitude", 180);
  const qint64 row = qint64(std::floor(latitude / kSquareSize)),
               column = qint64(std::floor(longitude / kSquareSize));
  const Day today = Day::Of(call.now);
  // The app reloads the list of venues after the user has moved one kilometer, so the list covers a little
  // more than that in each direction. The map squares get narrower toward the poles, so more columns are
  // needed there.
  const int rows = 3, columns = qRound(rows / qMax(0.5, qCos(qDegreesToRadians(latitude))));
  Json list = Json::array();
  for (qint64 y = row - rows; y <= row + rows; ++y) {
    for (qint64 x = column - columns; x <= column + columns; ++x) {
      const QString id = QString("venue_%1_%2_%3").arg(today.number).arg(y).arg(x);
      if (CountCaught(call, id) >= kCardsPerVenue) continue;
      Dice dice(quint64(today.number) * 1000003 + quint64(y + 100000) * 1009 + quint64(x + 100000));
      const int team = 1 + dice.Roll(int(call.db.Number("select count(*) from team")));
      Json properties = call.db.Row(
          R"(select city || ' ' || ?1 as name, ?2 || ' ' || name || ' Way' as addr,
               '{server}/pictures/' || id || '_logo.png' as img_url
             from team where id = ?3)",
          {kinds[dice.Roll(int(std::size(kinds)))], dice.Between(1, 99), team});
      // Keep each venue away from the edges of its map square, so that it isn't too close to the venues in
      // neighboring squares.
      const auto positionIn = [&](qint64 square) {
        return (double(square) + dice.Between(20, 80) / 100.0) * kSquareSize;
      };
      const double north = positionIn(y), east = positionIn(x);
      list.push_back(
          MapPoint(call, id, properties, north, east, dice.Between(80, 150), kCardsPerVenue, today.ends));
    }
  }
  return list;
}

// Lists the cards near the user. Each user sees different cards, and new ones appear every `kInstantSeconds`
// seconds.
Reply ListInstantCards(ServerCall& call) {
  const double latitude = ReadDegrees(call, "latitude", 90), longitude = ReadDegrees(call, "longitude", 180);
  const qint64 period = call.now / kInstantSeconds;
  Json list = Json::array();
  for (int i = 1; i <= kInstantCards; ++i) {
    const QString id = QString("instant_%1_%2_%3").arg(call.user).arg(period).arg(i);
    if (CountCaught(call, id)) continue;
    const Json properties = {{"name", "Lost card"}, {"addr", "Right in front of you"}, {"img_url", ""}};
    list.push_back(
        MapPoint(call, id, properties, latitude, longitude, kInstantMeters, 1, call.now + kCardHeld));
  }
  return list;
}

// Returns how many cards the user can catch at a venue. Rejects the request if the venue hasn't been on the
// user's map recently.
int CatchLimit(ServerCall& call, const QString& venue) {
  const QStringList parts = venue.split('_');
  const qint64 first = parts.value(1).toLongLong(), second = parts.value(2).toLongLong(),
               third = parts.value(3).toLongLong();
  if (parts.size() == 4 && QString("%1_%2_%3_%4").arg(parts[0]).arg(first).arg(second).arg(third) == venue) {
    if (parts[0] == "venue" && first == Day::Of(call.now).number &&
        std::abs(double(second)) <= 90 / kSquareSize + 1 &&
        std::abs(double(third)) <= 180 / kSquareSize + 1) {
      return kCardsPerVenue;
    }
    if (parts[0] == "instant" && first == call.user && second <= call.now / kInstantSeconds &&
        second >= (call.now - kCardHeld) / kInstantSeconds && third >= 1 && third <= kInstantCards) {
      return 1;
    }
  }
  Refuse("There are no more cards here.", 404);
}

Json ReservedCard(ServerCall& call, const QString& venue) {
  return call.db.Row(
      R"(select id, design from hunt where user = ? and venue = ? and not caught and until > ?
         order by id desc)",
      {call.user, venue, call.now});
}

Reply ReserveCard(ServerCall& call) {
  const QString venue = call.PathParameter("venue");
  const int limit = CatchLimit(call, venue), caught = CountCaught(call, venue);
  if (caught >= limit) Refuse("You've captured every card here.");
  // If the user's last reservation here has expired, they get the same card again.
  const qint64 last = call.db.Number("select max(id) from hunt where user = ? and venue = ? and not caught",
                                     {call.user, venue});
  if (last) {
    call.db.Run("update hunt set until = ? where id = ?", {call.now + kCardHeld, last});
  } else {
    // Picks a card, with a 1 in 4 chance of a rare one.
    Dice dice(quint64(qHash(venue)) + quint64(call.user) * 31 + quint64(caught));
    const Json designs = call.db.Rows(
        R"(select card_meta_id from design where album_id = '1' and kind = ? and card_limit = '99999'
           order by card_meta_id + 0)",
        {dice.Roll(4) ? "base" : "rare"});
    call.db.Run("insert into hunt (user, venue, design, until) values (?, ?, ?, ?)",
                {call.user, venue, Text(designs[size_t(dice.Roll(int(designs.size())))], "card_meta_id"),
                 call.now + kCardHeld});
  }
  return call.db.Row(
      R"(select *, card_meta_id + 0 as id, card_meta_id as _id, card_meta_id as card_id,
           iif(kind = 'base', 'base', 'special') as card_type
         from design where card_meta_id = ?)",
      {Text(ReservedCard(call, venue), "design")});
}

void UseCover(ServerCall& call, bool isHard) {
  if (!Take(call, isHard ? "hard_covers" : "sleeves", 1)) Refuse("You don't have enough covers.");
}

Reply Capture(ServerCall& call) {
  const Json reserved = ReservedCard(call, call.PathParameter("venue"));
  if (reserved.is_null() || Text(reserved, "design") != call.PathParameter("card"))
    Refuse("This card is no longer reserved for you.");
  const QString design = Text(reserved, "design");
  UseCover(call, call.db.Text("select kind from design where card_meta_id = ?", {design}) != "base");
  PrintCard(call, design, call.user, kCaughtOnMap);
  call.db.Run("update hunt set caught = 1 where id = ?", {Number(reserved, "id")});
  RecordActivity(call, call.user, "card_hunter");
  return Json("captured");
}

Reply ClaimCovers(ServerCall& call) {
  if (!call.db.Run("update user set covers_next = ? where id = ? and covers_next <= ?",
                   {call.now + kFreeCoversWait, call.user, call.now})) {
    Refuse("Your next free covers aren't ready yet.");
  }
  Give(call, call.user, "sleeves", kFreeSleeves);
  Give(call, call.user, "hard_covers", kFreeHardCovers);
  return Json{{"b_cvrs", kFreeSleeves}, {"i_cvrs", kFreeHardCovers}};
}

Reply BuyCovers(ServerCall& call) {
  const Json& request = call.Attributes();
  const qint64 quantity = Number(request, "quantity");
  if (quantity < 1 || quantity > 20) Refuse("You can buy 1 to 20 at a time.");
  const Json combo = call.db.Row("select * from combo where _id = ?", {Text(request, "item_id")});
  if (combo.is_null()) Refuse("This item isn't available.", 404);
  Pay(call, int(Number(combo, "price") * quantity));
  Give(call, call.user, "sleeves", int(Number(combo, "b_cvrs") * quantity));
  Give(call, call.user, "hard_covers", int(Number(combo, "i_cvrs") * quantity));
  return {};
}

}  // namespace

void AddCardHunter(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists hunt (
      id integer primary key autoincrement, user integer, venue text, design text, until integer,
      caught integer default 0);
    create index if not exists hunt_user on hunt (user, venue);
  )");
  calls.db.ExcludeFromMerge({"hunt"});
  calls.Get("{CardHunterSettings}", [](ServerCall&) -> Reply {
    return Json{{"instant_time_in_sec", kInstantSeconds}, {"instant_radius_in_meters", kInstantMeters}};
  });
  calls.Get("{GetFeaturePoints}:latitude/:longitude", ListVenues);
  calls.Get("{CardHunterUserInstantCardVenu}:latitude/:longitude", ListInstantCards);
  calls.Get("{LockCard}:venue/card", ReserveCard);
  calls.Post("{CaptureCard}:venue/card/:card/capture", Capture);

  calls.Get("{GetUserDetails}", [](ServerCall& call) -> Reply {
    return Json{{"combo", call.db.Row("select b_cvrs, i_cvrs from user where id = ?", {call.user})}};
  });
  calls.Get("{ClaimCovers}", ClaimCovers);
  // Called when the user misses a card, because a failed attempt uses up a cover, too.
  calls.Post("{ReduceCoversToUser}", [](ServerCall& call) -> Reply {
    const qint64 sleeves = Number(call.Attributes(), "b_cvrs"), hard = Number(call.Attributes(), "i_cvrs");
    if (sleeves + hard != 1 || sleeves < 0 || hard < 0) Refuse("You can only use one cover at a time.");
    UseCover(call, hard);
    return {};
  });
  calls.Post("{purchaseCover}", BuyCovers);
}

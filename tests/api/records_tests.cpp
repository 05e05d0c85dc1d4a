/*
 * Tests how records declared with FIELD are read from JSON and written back, and what the API
 * models compute from their fields. The first tests use two small local structs to pin down
 * conversions, defaults and bad input. The later ones use real models for round trips, inherited
 * fields, enums, remaining time and trade states. The time tests replace the local clock and set
 * the server clock, so their results don't depend on when they run.
 */
#include <gtest/gtest.h>

#include "api/json.h"
#include "api/models/account.h"
#include "api/models/auction.h"
#include "api/models/card.h"
#include "api/models/contest_team.h"
#include "api/models/filter_body.h"
#include "api/models/response.h"
#include "api/models/reward.h"
#include "api/models/store_item.h"
#include "api/models/team.h"
#include "api/models/trade.h"
#include "api/models/user.h"
#include "api/server_clock.h"
#include "engine/clock.h"

namespace {

// Has one field for each kind of plain value. The defaults 7 and "unset" differ from zero and
// empty, so a field that kept its default can be told from one that was overwritten.
struct Kinds {
  FIELD(bool, yes)
  FIELD(int, whole, 7)
  FIELD(qint64, big)
  FIELD(double, broken)
  FIELD(QString, text, "unset")
};

// Covers the containers: a list of records, optional values and a record that is always present.
struct Nested {
  FIELD(std::vector<Kinds>, list)
  FIELD(std::optional<Kinds>, maybe)
  FIELD(Kinds, always)
  FIELD(QStringList, words)
  FIELD(std::optional<int>, number)
};

TEST(JsonRecords, ConvertValuesToTheTypeOfEachField) {
  struct Case {
    const char *json, *written;
  };
  // Numbers are cut, not rounded: 12.9 becomes 12. A value that doesn't fit counts as
  // unconvertible, so 5000000000 leaves the 32-bit whole at 7, and twenty nines leave big at 0.
  const Case cases[] = {
      {R"({"yes":1,"whole":"12","big":"1700000000000","broken":"1.5","text":99999})",
       R"({"yes":true,"whole":12,"big":1700000000000,"broken":1.5,"text":"99999"})"},
      {R"({"yes":"true","whole":12.9,"big":1e3,"broken":3,"text":2.5})",
       R"({"yes":true,"whole":12,"big":1000,"broken":3.0,"text":"2.5"})"},
      {R"({"text":true,"whole":true,"unknown":{"whole":[1,{"text":"deep"}]},"big":-4})",
       R"({"yes":false,"whole":1,"big":-4,"broken":0.0,"text":"true"})"},
      // If a value can't be converted, the field keeps its default.
      {R"({"whole":5000000000,"big":99999999999999999999,"broken":"nan","text":null,"yes":"maybe"})",
       R"({"yes":false,"whole":7,"big":0,"broken":0.0,"text":"unset"})"},
      {R"({"whole":"","big":[1],"broken":{},"text":["a"],"yes":null})",
       R"({"yes":false,"whole":7,"big":0,"broken":0.0,"text":"unset"})"},
  };
  for (const Case& c : cases) {
    std::optional<Kinds> record = FromJson<Kinds>(c.json);
    ASSERT_TRUE(record) << c.json;
    EXPECT_EQ(ToJson(*record).toStdString(), c.written) << c.json;

    // Filling an existing record from a parsed tree must give the same result as reading the text
    // directly.
    Kinds fromTree;
    EXPECT_TRUE(FromJson(Json::parse(c.json), fromTree));
    EXPECT_EQ(ToJson(fromTree).toStdString(), c.written) << c.json;
  }
}

TEST(JsonRecords, DistinguishInvalidJsonFromMissingFields) {
  // Valid JSON is not enough: null, 5, [] and a bare string are rejected because a record needs an
  // object. A missing or surplus closing brace also fails the whole text.
  for (const char* text : {"", "<html>", "null", "5", "[]", R"("text")", R"({"whole":1)", R"({"whole":1}})"})
    EXPECT_FALSE(FromJson<Kinds>(text)) << text;

  // An empty object is a valid record with defaults. When written, the unset optionals maybe and
  // number disappear, while the empty lists stay.
  std::optional<Nested> empty = FromJson<Nested>("{}");
  ASSERT_TRUE(empty);
  EXPECT_FALSE(empty->maybe);
  EXPECT_EQ(empty->always.whole, 7);
  EXPECT_EQ(ToJson(*empty).toStdString(),
            R"({"list":[],"always":{"yes":false,"whole":7,"big":0,"broken":0.0,"text":"unset"},"words":[]})");
}

TEST(JsonRecords, IgnoreArrayElementsOfTheWrongType) {
  std::optional<Nested> record = FromJson<Nested>(
      R"({"list":[{"whole":1},null,"x",[{"whole":9}],{"whole":2}],"words":["a",null,5,{"b":1}],
          "maybe":{"whole":3},"always":[],"number":"none"})");
  ASSERT_TRUE(record);
  // Only the two real objects survive; null, "x" and the nested array are skipped without failing
  // the record.
  ASSERT_EQ(record->list.size(), 2u);
  EXPECT_EQ(record->list[1].whole, 2);
  // The number 5 is converted to text, but null and the object are dropped.
  EXPECT_EQ(record->words, QStringList({"a", "5"}));
  ASSERT_TRUE(record->maybe);
  EXPECT_EQ(record->maybe->whole, 3);
  // An array can't fill a record, so always keeps its defaults.
  EXPECT_EQ(record->always.whole, 7);
  EXPECT_FALSE(record->number);
}

TEST(JsonRecords, PreserveCardDataInARoundTrip) {
  const QByteArray sent =
      R"({"_id":77,"card_limit":500,"card_meta_id":"m1","team_id":"12","card_name":"Žižek \"Z\" 🏀",
      "locked_card_ids":[{"card_id":"c1","source_type":"trade","source_id":3}],"card_ids":["c1","c2"]})";
  std::optional<Card> card = FromJson<Card>(sent);
  ASSERT_TRUE(card);
  EXPECT_EQ(card->card_limit, "500");
  EXPECT_EQ(card->team_id, 12);
  // The input has just 7 keys, yet 52 are written, because plain fields are sent with their
  // defaults. Adding such a field to Card means raising this number.
  EXPECT_EQ(Json::parse(ToJson(*card)).size(), 52u) << "auctions need all fields of a card";
  card = FromJson<Card>(ToJson(*card));
  EXPECT_EQ(card->_id, "77");
  EXPECT_EQ(card->card_name, QString::fromUtf8("Žižek \"Z\" 🏀"));
  EXPECT_EQ(card->LockedUnder(), "trade");
  EXPECT_EQ(card->CardCount(), 2);
  // The same card passed twice yields a single id.
  EXPECT_EQ(CardsListExtensions::GetCardIds({*card, *card}), QStringList("c1"));
}

TEST(JsonRecords, WriteInheritedFieldsFirst) {
  std::optional<DataResponse<UserDetailsResponseModel>> reply =
      FromJson<DataResponse<UserDetailsResponseModel>>(
          R"({"status":200,"data":{"user_id":5,"score":{"coins":40},"device":{}}})");
  ASSERT_TRUE(reply && reply->data);
  EXPECT_EQ(reply->data->user_id, "5");
  EXPECT_EQ(reply->data->score.coins, 40);
  // An empty object is enough to make device present.
  EXPECT_TRUE(reply->data->device);
  // Base class fields such as user_id come before the derived _id. Only the start of the text is
  // compared, so new fields at the end don't matter.
  EXPECT_TRUE(
      ToJson(*reply->data).startsWith(R"({"user_id":"5","nick_name":"","profile_picture":"","_id":"")"));
}

// A limit of "99999" stands for unlimited. The type is case-sensitive: "Base" isn't taken as base,
// so with a limit of 25 it becomes a limited insert.
TEST(JsonRecords, ConvertTypeNamesToEnums) {
  auto kind = [](const char* type, const char* limit) {
    Card card;
    card.card_type = type;
    card.card_limit = limit;
    return card.CardType();
  };
  EXPECT_EQ(kind("base", "99999"), ECardType::Base);
  EXPECT_EQ(kind("base", "500"), ECardType::BaseLimited);
  EXPECT_EQ(kind("insert", "99999"), ECardType::UnLimitedInsert);
  EXPECT_EQ(kind("Base", "25"), ECardType::LimitedInsert);

  EXPECT_EQ(BasicPosition("F-C"), "PF");
  EXPECT_EQ(BasicPosition("G-F"), "SF");
  EXPECT_EQ(BasicPosition("pg"), "F");

  // The reward classes map their names separately: "BURST" is Fumble for a quest, but "burst" is
  // Coins for a plain Reward.
  EXPECT_EQ(QuestReward{.type = "BURST"}.RewardType(), CommonRewardType::Fumble);
  EXPECT_EQ(Reward{.type = "burst"}.RewardType(), CommonRewardType::Coins);
  EXPECT_EQ(Reward{.type = "cards"}.RewardType(), CommonRewardType::Cards);
  EXPECT_EQ(BaseReward{.typ = "gems"}.RewardType(), CommonRewardType::Coins);
}

// The first check needs a process in which ServerClock::Set hasn't been called yet, so the order
// of the steps matters.
TEST(JsonRecords, ComputeTheRemainingTimeFromTheServerClock) {
  TradeResponse trade;
  trade.expires_at = 1'700'000'100;
  EXPECT_LT(trade.RemainingTime(), 0);  // negative, because the server's time isn't known yet

  Clock::Simulate(5'000'000);
  ServerClock::Set(1'700'000'000'000);
  Clock::Advance(3'900);
  // The server time was set in milliseconds and 3.9 seconds have passed, of which 3 whole seconds
  // count: 100 - 3 = 97.
  EXPECT_EQ(trade.RemainingTime(), 97);

  // Set also accepts seconds, as here. The clock isn't advanced afterwards, so exactly 100 seconds
  // remain.
  ServerClock::Set(2'240'000'000);  // in the year 2040; too large for a 32-bit int
  const auto late = FromJson<TradeResponse>(QByteArray(R"({"expires_at": 2240000100})"));
  ASSERT_TRUE(late);
  EXPECT_EQ(late->RemainingTime(), 100);
}

TEST(JsonRecords, DeriveTheTradeStateFromStatusAndExpirationTime) {
  Clock::Simulate(5'000'000);
  ServerClock::Set(1'700'000'000);
  struct Case {
    const char *status, *acceptedBidder;
    int left;
    ETradeState state;
  };
  // An open trade closes when 0 seconds are left, not one second later. A successful trade stays
  // successful after its deadline, a rejected one counts as Closed if a bidder was accepted, and
  // an unknown status is pending whatever the time.
  const Case cases[] = {
      {"pending", "", 1, ETradeState::pending},       {"pending", "", 0, ETradeState::Closed},
      {"waiting", "", 1, ETradeState::waiting},       {"waiting", "", -5, ETradeState::Closed},
      {"rejected", "", 1, ETradeState::Rejected},     {"rejected", "7", 1, ETradeState::Closed},
      {"successful", "", 0, ETradeState::successful}, {"expired", "", 9, ETradeState::Closed},
      {"new word", "", 0, ETradeState::pending}};
  for (const Case& c : cases) {
    TradeResponse trade;
    trade.status = c.status;
    trade.accepted_bid_user_id = c.acceptedBidder;
    // The simulated clock stands still, so left is exactly the remaining time.
    trade.expires_at = 1'700'000'000 + c.left;
    EXPECT_EQ(trade.TradeState(), c.state) << c.status << c.left;
  }
  // Bids follow different rules: "expired" with no time left is pending here, but Closed for a
  // trade.
  BidUserDetails bid;
  bid.status = "expired";
  EXPECT_EQ(bid.TradeState(0), ETradeState::pending);
}

TEST(JsonRecords, OmitUnsetOptionalFields) {
  CreateTeamBody team;
  // emplace creates the optional card for this one position; the other positions stay unset and
  // must not appear as keys.
  team.center.emplace().card_id = "c7";
  const Json sent = AsJson(team);
  EXPECT_TRUE(sent.contains("center"));
  EXPECT_FALSE(sent.contains("flex1") || sent.contains("team_id"));
}
}  // namespace

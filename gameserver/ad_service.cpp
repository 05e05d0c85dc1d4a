#include "gameserver/ad_service.h"

#include "gameserver/ledger.h"
#include "gameserver/purchases.h"

namespace {

struct Ad {
  const char *id, *placement, *name, *text;
  int coins;
  int seconds = 0;  // length of a video; 0 for other ads
};
// Users can complete each ad once a day.
constexpr Ad kAds[] = {
    {"ad-quiz", "Store", "Hoop Quiz", "Answer today's trivia question.", 150},
    {"ad-shoes", "Store", "Fast Break Shoes", "Check out the new season's kicks.", 120},
    {"ad-tickets", "Store", "Courtside Tickets", "Pick your seat for the next home game.", 200},
    {"ad-film-1", "store_video_unit", "Opening Night", "The season tips off. Will you be there?", 30, 8},
    {"ad-film-2", "store_video_unit", "Fast Break Shoes", "Lighter. Faster. Higher.", 30, 8},
    {"ad-film-3", "store_video_unit", "Halftime Pizza", "Hot and ready by the third quarter.", 30, 8},
    {"ad-film-4", "store_video_unit", "Rim Royalty", "Royalty starts with a pack.", 30, 8},
    {"ad-film-5", "store_video_unit", "Courtside Tickets", "Hear the sneakers squeak.", 30, 8}};

Reply NextAd(ServerCall& call) {
  for (const Ad& ad : kAds) {
    if (call.PathParameter("placement") == ad.placement &&
        !call.db.Number("select count(*) from ad_seen where user = ? and ad = ? and time >= ?",
                        {call.Query("user"), ad.id, Day::Of(call.now).begins})) {
      return Json{
          {"id", ad.id}, {"name", ad.name}, {"text", ad.text}, {"coins", ad.coins}, {"seconds", ad.seconds}};
    }
  }
  Refuse("That's all for today.", 404);
}

Reply AcceptAdReport(ServerCall& call, const QString& secret) {
  const Json& report = VerifySignedBody(call, secret);
  const QString user = Text(report, "accountId"), product = Text(report, "productId");
  const auto ad = std::ranges::find(kAds, product, &Ad::id);
  if (ad == std::end(kAds)) Refuse("Ad not found.");
  // If the app reports the same ad view more than once, the user is rewarded only once.
  if (call.db.Run("insert or ignore into ad_seen values (?, ?, ?, ?)",
                  {Text(report, "orderId"), user, product, call.now}))
    AddUnclaimedAdCoins(call, CurrentAccountOf(call, user.toInt()), ad->coins, ad->seconds);
  return {};
}

}  // namespace

void AddAdService(Calls& calls) {
  calls.db.CreateTables(
      "create table if not exists ad_seen (order_id text primary key, user integer, ad text, time integer)");
  calls.db.ExcludeFromMerge({"ad_seen"});
  calls.Get("/services/Ads/:placement", NextAd, Auth::None);
  calls.Post(
      "/services/Ads", [secret = calls.secret](ServerCall& call) { return AcceptAdReport(call, secret); },
      Auth::None);
}

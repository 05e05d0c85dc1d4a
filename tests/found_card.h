#pragma once
#include "api/api_handler.h"
#include "api/me.h"
#include "app/hand.h"
#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "engine/random_numbers.h"
#include "gameserver/core/database.h"
#include "gameserver/game_server.h"

// Opens the capture screen for a card at a nearby venue. The card hunt's map must be open. `bearing` is the
// card's direction, in degrees clockwise from where the user is facing. Returns nullptr if the capture screen
// doesn't open.
inline ARViewController* FindCard(GameServer& server, Hand& hand, int bearing, bool isInsert = false) {
  std::vector<CardHunterPoints> venues;
  const GeoPoint here = Location::Last();
  APIHandler::GetInstance()->GetFeaturePoints(
      float(here.latitude), float(here.longitude),
      {qApp, [&](bool, bool, const std::vector<CardHunterPoints>& list) { venues = list; }});
  if (!hand.WaitUntil([&] { return !venues.empty(); })) return nullptr;
  server.WithDatabase([&](Database& db) {
    db.Run(R"(insert into hunt (user, venue, design, until)
              select ?, ?, card_meta_id, now() + 600 from design
              where album_id = '1' and card_limit = '99999' and kind = ? limit 1)",
           {Me().user_id, venues.front().id, isInsert ? "rare" : "base"});
  });
  RandomNumbers::Set({bearing / 180.0});
  const CardHunterUiManager* scene = CardHunterController::Get()->uimanger;
  scene->map()->LockCard(venues.front());
  hand.WaitUntil([&] { return scene->CaptureView(); });
  RandomNumbers::Set({});
  return scene->CaptureView();
}

#pragma once
#include "tests/api_client.h"

using CardIds = std::vector<Json>;

// A user who plays by sending requests to the server, without using the app.
struct CardOwner : ApiClient {
  CardOwner(GameServer& server, const char* name) : ApiClient{server} {
    PlayAsGuest(name);
    id = Me()["user_id"];
    // Gives the new user three base cards.
    server.WithDatabase([&](Database& db) {
      db.Run(
          "insert into copy (card_meta_id, user, created) values ('4', ?1, now()), ('5', ?1, now()), ('6', "
          "?1, now())",
          {std::stoi(id)});
    });
  }
  std::string id;

  Json Cards(const char* key = "card_ids") {
    Json ids = Json::array();
    for (const Json& design : Data("POST", "/user-cards?p=0&l=60", Json::object())) {
      for (const Json& entry : design[key]) ids.push_back(entry);
    }
    return ids;
  }
  bool Has(const Json& card) {
    const Json cards = Cards();
    return std::find(cards.begin(), cards.end(), card) != cards.end();
  }
  int XP() { return Me()["score"]["xp_points"]; }
  size_t Held() { return Cards("locked_card_ids").size(); }
  Json Trades(const QString& list) { return Data("PUT", "/trades/v5/" + list, Json::object()); }
  Json Sell(const Json& card, int minimumBid, int buyNowPrice, bool isFeatured = false) {
    return Data("POST", "/auctions",
                {{"attributes",
                  {{"auctioned_cards", Json::array({{{"card_id", card}}})},
                   {"b_price", minimumBid},
                   {"sn_price", buyNowPrice},
                   {"is_featured", isFeatured}}}});
  }
  Json Offer(const char* type, const CardIds& offeredCards, const CardIds& wantedCards,
             const Json& extra = Json::object()) {
    Json attributes = {{"trade_type", type},
                       {"offered_cards", offeredCards},
                       {"preferred_cards", wantedCards},
                       {"expiry_time", 24}};
    attributes.update(extra);
    return Data("POST", "/trades/v5/trade", {{"attributes", attributes}});
  }
};

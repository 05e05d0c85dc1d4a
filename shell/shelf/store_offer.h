#pragma once
#include <QStringList>

struct BoxData;
struct PackDetail;

// What is to be known of a pack or a box to sell it, whatever tab it stands on.
struct StoreOffer {
  explicit StoreOffer(const PackDetail& pack);
  explicit StoreOffer(const BoxData& box);
  StoreOffer() = default;

  bool isBox = false, isVIP = false;  // only VIPs may buy what is for them
  QString _id, name, description, long_description;
  QString art, frame;             // addresses of its picture, and of what that stands on
  QString app_bundle_identifier;  // of what is sold for money
  bool isForCoins = true;
  double price = 0;
  int count = 0;            // the cards of a pack, the packs of a box
  int total = 0, sold = 0;  // the stock
  int discount = 0;         // per cent; 0: it isn't on offer
  bool isOneTime = false;   // one for each user
  bool isDynamic = false;   // it follows the user's progress, and never sells out
  QStringList collection_ids, group_ids;
  int no_of_vip_hours = 0;
  float reward_multiplier = 0;
  bool isExpiring = false;
  qint64 expires_at = 0;
  qint64 available_at = 0;  // not before, by the server's clock
  bool is_fotl = false;
  QString pack_type;
  QString box_image_url, box_color;  // what a box is painted with
  bool isHighlight = false;          // the player was sent to it

  int Left() const { return total - sold; }
  bool IsForBattle() const { return pack_type == "pack_wars"; }
  bool IsSoldOut() const { return !isDynamic && sold >= total; }
  bool HasQuantity() const;  // the user chooses how many to buy
  int ShownVIPHours() const { return isForCoins ? 0 : no_of_vip_hours; }
  QString PriceText() const;  // "250", "FREE", or the price as the store of this country writes it
};

#pragma once
#include <QStringList>

struct BoxData;
struct PackDetail;

// A pack or box for sale, with everything the store needs to display and sell it.
struct StoreOffer {
  explicit StoreOffer(const PackDetail& pack);
  explicit StoreOffer(const BoxData& box);
  StoreOffer() = default;

  bool isBox = false, isVIP = false;  // isVIP: only VIP users can buy it
  QString _id, name, description, long_description;
  QString art, frame;             // URLs of the item's picture and of the background behind it
  QString app_bundle_identifier;  // product ID in the app store, if sold for real money
  bool isForCoins = true;
  double price = 0;
  int count = 0;            // number of cards in a pack, or packs in a box
  int total = 0, sold = 0;  // initial stock, and how many items have been sold
  int discount = 0;         // in percent; 0 means no discount
  bool isOneTime = false;   // each user can buy only one
  bool isDynamic = false;   // contents depend on the user's progress; never sells out
  QStringList collection_ids, group_ids;
  int no_of_vip_hours = 0;
  float reward_multiplier = 0;
  bool isExpiring = false;
  qint64 expires_at = 0;
  qint64 available_at = 0;  // when sales start, in server time
  bool is_fotl = false;
  QString pack_type;
  // the picture on the box's lid and the box's color, for the opening animation
  QString box_image_url, box_color;
  bool isHighlight = false;  // the user followed a deep link to this item, so the store highlights it

  int Left() const { return total - sold; }
  bool IsForBattle() const { return pack_type == "pack_wars"; }
  bool IsSoldOut() const { return !isDynamic && sold >= total; }
  bool HasQuantity() const;  // whether the user can choose how many to buy
  int ShownVIPHours() const { return isForCoins ? 0 : no_of_vip_hours; }
  QString PriceText() const;  // for example "250", "FREE" or "$0.99"
};

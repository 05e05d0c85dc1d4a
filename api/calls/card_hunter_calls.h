#pragma once
#include "api/server_calls.h"

struct Card;
struct CardHunterPoints;
struct CardhunterSettings;
struct ClaimCoverResponseData;
struct Combo;

// Cards on the map: where they lie, what they are caught with, and catching them.
class CardHunterCalls : protected ServerCalls {
 public:
  void GetCardHunterSettings(Callback<bool, const CardhunterSettings&> callback);
  void GetUserInstantCardVenu(float latitude, float longitude,
                              Callback<bool, const std::vector<CardHunterPoints>&> callback);
  // After the success, whether a failure was the server's: the network is there then.
  void GetFeaturePoints(float latitude, float longitude,
                        Callback<bool, bool, const std::vector<CardHunterPoints>&> callback);

  void GetCardHunterUserDetails(Callback<bool, const Combo&> callback);
  void ClaimCovers(Callback<bool, const ClaimCoverResponseData&> callback);
  // 0: a base cover, else an insert cover.
  void ReduceCoversToUser(int coverType, Callback<bool> callback = {});
  void PurchaseCover(const QString& comboId, int quantity, Callback<bool> callback);

  // Holds the venue's card for the player.
  void LockCard(const QString& venueId, Callback<bool, const Card&, bool> callback);
  void CaptureCard(const QString& venue, const QString& card, Callback<bool, bool> callback);
};

#pragma once
#include "api/server_calls.h"

struct Card;
struct CardHunterPoints;
struct CardhunterSettings;
struct ClaimCoverResponseData;
struct Combo;

// Calls for the card hunt, in which users find cards on a map and catch them with covers (sleeves or hard
// covers).
class CardHunterCalls : protected ServerCalls {
 public:
  void GetCardHunterSettings(Callback<bool, const CardhunterSettings&> callback);
  void GetUserInstantCardVenu(float latitude, float longitude,
                              Callback<bool, const std::vector<CardHunterPoints>&> callback);
  // The callback's second argument is true if the server reported an error, as opposed to a failed
  // connection.
  void GetFeaturePoints(float latitude, float longitude,
                        Callback<bool, bool, const std::vector<CardHunterPoints>&> callback);

  void GetCardHunterUserDetails(Callback<bool, const Combo&> callback);
  void ClaimCovers(Callback<bool, const ClaimCoverResponseData&> callback);
  // Uses up one cover: a sleeve if `coverType` is 0, otherwise a hard cover.
  void ReduceCoversToUser(int coverType, Callback<bool> callback = {});
  void PurchaseCover(const QString& comboId, int quantity, Callback<bool> callback);

  // Reserves the venue's card for the user.
  void LockCard(const QString& venueId, Callback<bool, const Card&, bool> callback);
  void CaptureCard(const QString& venue, const QString& card, Callback<bool, bool> callback);
};

#pragma once
#include <QStringList>

#include "api/server_calls.h"

struct Card;
struct CardBackDetail;
struct CardBody;
struct FilterBody;
struct MetaCards;
struct PackDetail;
struct UserCardBody;
struct UserCardMetaBody;

// Calls for users' cards, missing cards, wishlists, showcases, vaults and unopened packs. A page has up to 60
// cards.
class CardCalls : protected ServerCalls {
 public:
  using CardList = std::vector<Card>;

  // The callbacks of the next three functions get the cards, the search text, whether there is another page,
  // and whether the call timed out. The first two functions also set options in `filterBody` that the server
  // requires.
  void GetAllUserCardMetas(FilterBody& filterBody, int page,
                           Callback<bool, const QString&, const CardList&, bool, bool> callback);
  void GetFriendAllCards(FilterBody& filterBody, const QString& friend_id, int page,
                         Callback<bool, const CardList&, const QString&, bool, bool> callback);
  void GetAllUserNeedCards(
      const CardBody& cardBody, const QString& timeStamp, const QString& page,
      Callback<bool, const std::vector<MetaCards>&, const QString&, bool, bool> callback);
  // With a UserCardMetaBody, loads a user's copies of a card design; with a UserCardBody, loads a single
  // copy.
  void GetUserCardIDsFromMeta(const UserCardMetaBody& body, const QString& user_id, int limit,
                              Callback<bool, const CardList&, bool> callback);
  void GetUserCardIDsFromMeta(const UserCardBody& body, const QString& user_id, int limit,
                              Callback<bool, const CardList&, bool> callback);
  void GetCardBackDetail(const QString& card_meta_id, Callback<bool, const CardBackDetail&> callback);

  void WishlistUserCard(const QString& card_meta_id, Callback<bool> callback);
  void RemoveWishlistUserCard(const QString& card_meta_id, Callback<bool> callback);
  // The callback's last two arguments say whether there is another page, and whether the call timed out.
  // Pages are numbered from 1.
  void GetAllWishlistCard(int page, const QString& keyword,
                          Callback<bool, const CardList&, bool, bool> callback);
  // The callback also gets the timestamp for requesting the next page.
  void GetFriendAllWishlistCards(const QString& friend_id, const QString& timestamp,
                                 Callback<bool, const CardList&, const QString&> callback);

  void AddKeepSafeUserCard(const QString& card_id, Callback<bool> callback);
  void RemoveKeepSafeUserCard(const QString& card_id, Callback<bool> callback);
  void AddShowcaseUserCard(const QString& card_id, Callback<bool> callback);
  void RemoveShowcaseUserCard(const QString& card_id, Callback<bool> callback);
  // In the next three functions, the callback's last two arguments say whether the call timed out, and
  // whether there is another page.
  void GetAllShowcaseCards(int page, const FilterBody& filterBody,
                           Callback<bool, const CardList&, bool, bool> callback);
  void GetOtherUserShowcaseCards(const QString& user_id, const FilterBody& filterBody,
                                 Callback<bool, const CardList&, bool, bool> callback);
  void GetAllKeepsafeCards(int page, const FilterBody& filterBody,
                           Callback<bool, const CardList&, bool, bool> callback);

  // The callback also gets the total number of unopened packs.
  void GetUserPacks(const QString& timeStamp, int limit,
                    Callback<bool, const std::vector<PackDetail>&, int, bool> callback);
  // Marks packs as opened, and passes their cards to the callback. Set `isQuiet` to suppress error alerts if
  // the app already got the cards when the user bought or won the packs.
  void UpdatePackStatusForPackId(const QStringList& packIds, bool is_fotl,
                                 Callback<bool, const CardList&> callback, bool isQuiet = false);
};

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

// The cards and unopened packs that the user or somebody else has, lacks, wishes for, shows or keeps safe.
// Lists come in pages of 60.
class CardCalls : protected ServerCalls {
 public:
  using CardList = std::vector<Card>;

  // The callbacks get, beside the cards and the time-out flag, the keyword that was searched for and whether
  // another page follows. What the list of the user's cards needs is written into the caller's filter.
  void GetAllUserCardMetas(FilterBody& filterBody, int page,
                           Callback<bool, const QString&, const CardList&, bool, bool> callback);
  void GetFriendAllCards(FilterBody& filterBody, const QString& friend_id, int page,
                         Callback<bool, const CardList&, const QString&, bool, bool> callback);
  void GetAllUserNeedCards(
      const CardBody& cardBody, const QString& timeStamp, const QString& page,
      Callback<bool, const std::vector<MetaCards>&, const QString&, bool, bool> callback);
  // The copies of a card.
  void GetUserCardIDsFromMeta(const UserCardMetaBody& body, const QString& user_id, int limit,
                              Callback<bool, const CardList&, bool> callback);
  void GetUserCardIDsFromMeta(const UserCardBody& body, const QString& user_id, int limit,
                              Callback<bool, const CardList&, bool> callback);
  void GetCardBackDetail(const QString& card_meta_id, Callback<bool, const CardBackDetail&> callback);

  void WishlistUserCard(const QString& card_meta_id, Callback<bool> callback);
  void RemoveWishlistUserCard(const QString& card_meta_id, Callback<bool> callback);
  // Then: whether another page follows, and the time-out flag. Pages count from 1.
  void GetAllWishlistCard(int page, const QString& keyword,
                          Callback<bool, const CardList&, bool, bool> callback);
  // The text is the next page's timestamp.
  void GetFriendAllWishlistCards(const QString& friend_id, const QString& timestamp,
                                 Callback<bool, const CardList&, const QString&> callback);

  void AddKeepSafeUserCard(const QString& card_id, Callback<bool> callback);
  void RemoveKeepSafeUserCard(const QString& card_id, Callback<bool> callback);
  void AddShowcaseUserCard(const QString& card_id, Callback<bool> callback);
  void RemoveShowcaseUserCard(const QString& card_id, Callback<bool> callback);
  // Then: the time-out flag, and whether another page follows.
  void GetAllShowcaseCards(int page, const FilterBody& filterBody,
                           Callback<bool, const CardList&, bool, bool> callback);
  void GetOtherUserShowcaseCards(const QString& user_id, const FilterBody& filterBody,
                                 Callback<bool, const CardList&, bool, bool> callback);
  void GetAllKeepsafeCards(int page, const FilterBody& filterBody,
                           Callback<bool, const CardList&, bool, bool> callback);

  // The number is that of all unopened packs.
  void GetUserPacks(const QString& timeStamp, int limit,
                    Callback<bool, const std::vector<PackDetail>&, int, bool> callback);
  // Opens packs, and brings their cards. Quiet where the cards are seen already.
  void UpdatePackStatusForPackId(const QStringList& packIds, bool is_fotl,
                                 Callback<bool, const CardList&> callback, bool isQuiet = false);
};

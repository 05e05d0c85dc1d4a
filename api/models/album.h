#pragma once
#include <QStringList>

#include "api/models/reward.h"

// An album covers one season. It contains collections, which contain sub-collections ("groups"), which
// contain cards.
struct Album {
  FIELD(QString, _id)
  FIELD(QString, album_name)
  FIELD(QString, created_date_time)
};

struct NewCollection {
  FIELD(QString, _id)
  FIELD(QString, collection_name)
  FIELD(int, order_of_listing)
  FIELD(QString, abs_collection_image_url)
  FIELD(int, no_of_cards)
  FIELD(int, collection_count)  // how many of this collection's cards the user has
  FIELD(int, collection_total_count)
  FIELD(QString, album_id)
  FIELD(QString, album_name)
};

struct CollectionRewards : Reward {
  FIELD(QString, desc)
  FIELD(QString, image_url)
};

// Describes what the user must do to complete a sub-collection, and the rewards for it.
struct CollectionRewardsRules {
  FIELD(int, is_claimed)
  FIELD(int, is_enabled)
  FIELD(qint64, expires_at)
  FIELD(int, is_expires)
  FIELD(int, reward_on_end_date)  // 1: the reward can be claimed from expires_at on; 0: only until then
  FIELD(QString, rule_desc)
  FIELD(QString, rule_desc2)
  FIELD(QString, rule_id)
  FIELD(std::vector<CollectionRewards>, rewards)

  bool CanShowTimer() const { return is_expires == 1; }
};

struct NewGroup {
  FIELD(QString, _id)
  FIELD(QString, group_name)
  FIELD(QString, collection_id)
  FIELD(QString, abs_group_image_url)
  FIELD(int, group_cards_count)
  FIELD(int, ord)
  // IDs of other sub-collections; to unlock this one, the user needs enough cards from any one of them
  FIELD(QStringList, unlck_grps)
  // to unlock this sub-collection, the user must own this percentage of the cards in any one of the
  // sub-collections in `unlck_grps`
  FIELD(int, unlck_pct)
  FIELD(int, is_lcked)
  FIELD(int, user_group_count)
  FIELD(int, user_group_total_count)
  FIELD(std::vector<CollectionRewardsRules>, rules)
};

// The user's progress in a collection. Separate from Collection, because it is loaded more often.
struct CollectionCounter {
  FIELD(QString, _id)
  FIELD(int, cnt)
  FIELD(QString, collection_id)
};

struct GroupCounter {
  FIELD(QString, _id)
  FIELD(int, cnt)
  FIELD(QString, group_id)
  FIELD(QString, collection_id)
  FIELD(int, is_claimed)
  FIELD(int, is_enabled)
  FIELD(QStringList, rule_ids)      // IDs of the CollectionRewardsRules whose rewards can be claimed now
  FIELD(QStringList, com_rule_ids)  // IDs of the CollectionRewardsRules whose rewards have been claimed
};

// A collection, as listed on the collection screens and in the filter panel.
struct Collection {
  FIELD(QString, album_id)
  FIELD(QString, album_name)
  FIELD(QString, collection_id)
  FIELD(QString, collection_name)
  FIELD(int, order_of_listing)
  FIELD(QString, abs_collection_image_url)
  FIELD(int, collection_count)
  FIELD(int, collection_total_count)

  // Returns a fraction from 0 to 1, not a percentage.
  float Percent() const {
    return collection_total_count ? float(collection_count) / collection_total_count : 0;
  }
};

struct CollectionGroup {
  FIELD(QString, _id)
  FIELD(QString, group_name)
  FIELD(int, group_cards_count)
  FIELD(QString, collection_id)
  FIELD(QString, abs_group_image_url)
  FIELD(int, user_group_count)
  FIELD(int, user_group_total_count)
};

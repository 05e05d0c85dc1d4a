#pragma once
#include <QStringList>

#include "api/record.h"

enum class ECardType { Base, LimitedInsert, UnLimitedInsert, BaseLimited };

// Converts a position from the league's data, such as "F-C", to PG, SG, G, SF, PF, C or F.
QString BasicPosition(const QString& position);

// Returns the player's full name, or `cardName` if the first or last name is missing.
QString FullPlayerName(const QString& first, const QString& last, const QString& cardName);

// The reason why a copy of a card is locked.
struct LockCardId {
  FIELD(QString, card_id)
  FIELD(QString, source_type)  // "trade", "auction", "contest" or "bid"
  FIELD(QString, source_id)
};

// Either a single copy that a user owns (card_id is set), or a card design with the IDs of all the user's
// copies (card_ids).
struct Card {
  FIELD(qint64, id)
  FIELD(QString, _id)
  FIELD(QString, card_id)
  FIELD(QString, image_url)
  FIELD(QString, thumb_image_url)
  FIELD(QString, group_id)
  FIELD(QString, collection_id)
  FIELD(QString, group_name)
  FIELD(QString, card_limit)  // print run; "99999" means unlimited
  FIELD(int, player_global_id)
  FIELD(QString, card_meta_id)  // ID of the design, which all copies share
  FIELD(QString, player_position)
  FIELD(QString, card_name)
  FIELD(QString, card_desc)
  FIELD(int, multiplier)
  FIELD(int, team_id)
  FIELD(int, speed)
  FIELD(int, skill)
  FIELD(int, power)
  FIELD(int, hands)
  FIELD(int, strength)
  FIELD(int, card_serial_number)
  FIELD(int, power_rank)
  FIELD(QString, team_name)
  FIELD(int, card_count)
  FIELD(bool, haveIt)
  FIELD(bool, wishIt)
  FIELD(qint64, added_on)
  FIELD(bool, locked)
  FIELD(QString, created_date_time)
  FIELD(bool, bookmarked)
  FIELD(bool, lock_status)
  FIELD(QString, locked_under)
  FIELD(QString, card_type)  // "base" for base cards; any other value means an insert (a special card)
  FIELD(QString, player_first_name)
  FIELD(QString, player_last_name)
  FIELD(QString, user_id)
  FIELD(qint64, exp_origin)
  FIELD(bool, isCardSelected)  // this and the next two fields are set by screens, not by the server
  FIELD(bool, isFullEnergy)
  FIELD(bool, isDummy)  // placeholder cell, such as "BUY PACK"
  FIELD(bool, is_video)
  FIELD(QString, video_url)
  FIELD(int, card_status)  // on other users' cards: 2 if the user doesn't have this card
  FIELD(QString, cardId)   // the value of CardId(), only sent in the request to create an auction
  FIELD(bool, show_case)
  FIELD(bool, keep_safe)
  FIELD(QStringList, card_ids)
  FIELD(QString, updated_date_time)
  FIELD(std::vector<LockCardId>, locked_card_ids)
  FIELD(QStringList, keep_safe_card_ids)
  FIELD(QStringList, show_case_card_ids)

  ECardType CardType() const;
  QString PlayerPosition() const { return BasicPosition(player_position); }
  QString LockedUnder() const;
  int CardCount() const;
  QString CardId() const { return _id.isEmpty() ? card_id : _id; }
  QString ImageURL() const { return image_url.isEmpty() ? thumb_image_url : image_url; }
  QString Card_Full_Name() const;
  QString CardDateTime() const { return updated_date_time.isEmpty() ? created_date_time : updated_date_time; }
  bool IsNeeded() const { return card_status == 2; }
  bool IsShowCased() const { return show_case || !show_case_card_ids.isEmpty(); }
  bool IsKeepSafe() const { return keep_safe || !keep_safe_card_ids.isEmpty(); }
};

class CardsListExtensions {
 public:
  // Returns the IDs of the copies to offer in a trade, without duplicates. A card that stands for any copy
  // adds its design's ID, once for each copy to offer.
  static QStringList GetCardIds(const std::vector<Card>& cards);
  static QStringList GetCardMetaIds(const std::vector<Card>& cards);
};

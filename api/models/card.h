#pragma once
#include <QStringList>

#include "api/record.h"

enum class ECardType { Base, LimitedInsert, UnLimitedInsert, BaseLimited };

// One of PG, SG, G, SF, PF, C and F for any position the league writes, such as "F-C".
QString BasicPosition(const QString& position);

// Of a card without a whole player's name, the card's own.
QString FullPlayerName(const QString& first, const QString& last, const QString& cardName);

// What holds the lock of one owned copy.
struct LockCardId {
  FIELD(QString, card_id)
  FIELD(QString, source_type)  // "trade", "auction", "contest" or "bid"
  FIELD(QString, source_id)
};

// Either one owned copy (card_id is set) or a card design with all copies that the user has (card_ids).
struct Card {
  FIELD(qint64, id)
  FIELD(QString, _id)
  FIELD(QString, card_id)
  FIELD(QString, image_url)
  FIELD(QString, thumb_image_url)
  FIELD(QString, group_id)
  FIELD(QString, collection_id)
  FIELD(QString, group_name)
  FIELD(QString, card_limit)  // the print run; "99999" is unlimited
  FIELD(int, player_global_id)
  FIELD(QString, card_meta_id)  // the design, shared by all copies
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
  FIELD(QString, card_type)  // "base", or any other word for an insert
  FIELD(QString, player_first_name)
  FIELD(QString, player_last_name)
  FIELD(QString, user_id)
  FIELD(qint64, exp_origin)
  FIELD(bool, isCardSelected)  // this and the next two are set by the screens that show the card
  FIELD(bool, isFullEnergy)
  FIELD(bool, isDummy)  // a placeholder cell, such as "BUY PACK"
  FIELD(bool, is_video)
  FIELD(QString, video_url)
  FIELD(int, card_status)  // 2: who looks at it in a trade or auction needs it
  FIELD(QString, cardId)   // what CardId() gives, for who reads the record elsewhere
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
  bool IsShowCased() const { return show_case || !show_case_card_ids.isEmpty(); }
  bool IsKeepSafe() const { return keep_safe || !keep_safe_card_ids.isEmpty(); }
};

class CardsListExtensions {
 public:
  // The copies that an offer of these cards names, each once.
  static QStringList GetCardIds(const std::vector<Card>& cards);
  static QStringList GetCardMetaIds(const std::vector<Card>& cards);
};

#pragma once
#include "api/models/user.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"

// Base class for rows that show another user, their favorite team, and how many cards they have.
class CollectorCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, picture)
  PART(Picture, teamLogo)
  Q_PROPERTY(QString username MEMBER username NOTIFY changed)  // escaped
  Q_PROPERTY(QString playerCards MEMBER playerCards NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;

 protected:
  void Show(const BaseUserDetails& user, const QString& teamId, int cards);

 private:
  QString username, playerCards;
  QString userId_;
};

#pragma once
#include "engine/picture.h"

// The face of a user, round. Rows are used again while faces are on their way, so only the one that was
// asked for last is ever shown. Those seen lately are kept as they are drawn, for long lists are full of
// them.
class UserPicture : public Picture {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit UserPicture(QQuickItem* parent = nullptr);
  void Load(const QString& url, const QString& nickName);

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  QString url_, nickName_;
  QString shown_;  // whose face, and how large
};

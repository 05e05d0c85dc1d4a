#pragma once
#include "engine/picture.h"

// A user's profile picture, cropped to a circle. List rows are reused while pictures are still loading, so
// only the picture that was requested last is shown. Recent pictures are cached at their final size, so that
// long lists scroll smoothly.
class UserPicture : public Picture {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit UserPicture(QQuickItem* parent = nullptr);
  void Load(const QString& url, const QString& nickName);

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;

 private:
  QString url_, nickName_;
  QString shownKey_;  // cache key of the current picture: size, URL and, for the user's own, the nickname
};

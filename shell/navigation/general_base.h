#pragma once
#include <QColor>

#include "shell/navigation/base_view.h"

// A screen that changes its look with the user's VIP status, and is made in the right one. Its template lists
// what changes.
class GeneralBase : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isVIPEnabled READ IsVIPEnabled NOTIFY vipChanged)
  PARTS(QQuickItem, vipImages)      // shown to a VIP
  PARTS(QQuickItem, regularImages)  // shown to everybody else
  PARTS(QQuickItem, vipText)
  PARTS(QQuickItem, chatVipText)
  PARTS(QQuickItem, replaceImages)  // each takes its picture from one of these two
  PARTS(QQuickItem, vipTextures)
  PARTS(QQuickItem, regularTextures)
  Q_PROPERTY(double speed MEMBER speed)
  Q_PROPERTY(QColor vipColor MEMBER vipColor)
  Q_PROPERTY(QColor regColor MEMBER regColor)
  Q_PROPERTY(QColor chatVipColor MEMBER chatVipColor)
  Q_PROPERTY(QColor chatRegColor MEMBER chatRegColor)

 public:
  double speed = 0.2;  // of the fade from one look to the other, in whole fades a second
  QColor vipColor{249, 157, 48}, regColor{255, 255, 255};
  QColor chatVipColor{0, 255, 255}, chatRegColor{30, 30, 30};

  bool IsVIPEnabled() const { return isVIPEnabled_; }
  void ConvertToVIP(bool enable, bool playAnimation);
  virtual void OnVIPStatusChanged(bool /*isVIPEnabled*/) {}

 signals:
  void vipChanged();

 protected:
  void componentComplete() override;

 private:
  void SetVIPShare(double share);
  void FadeUpdate(bool enable);
  bool isVIPEnabled_ = false;
  Frames::Id fade_ = 0;
};

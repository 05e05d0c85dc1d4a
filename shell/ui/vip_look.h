#pragma once
#include <QObject>
#include <QPointer>
#include <QQmlEngine>

// Whether all screens wear the golden look of a VIP; the theme's colours follow it.
class VIPLook : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(bool isWorn READ IsWorn NOTIFY changed)

 public:
  VIPLook() { look_ = this; }
  static void Wear(bool isVIP) {
    if (std::exchange(isWorn_, isVIP) != isVIP && look_) emit look_->changed();
  }
  bool IsWorn() const { return isWorn_; }

 signals:
  void changed();

 private:
  inline static bool isWorn_ = false;
  inline static QPointer<VIPLook> look_;  // made by the templates' engine
};

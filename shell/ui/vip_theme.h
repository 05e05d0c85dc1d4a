#pragma once
#include <QObject>
#include <QPointer>
#include <QQmlEngine>

// Tells Theme.qml whether to use the golden VIP colors.
class VIPTheme : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(bool isActive READ IsActive NOTIFY changed)

 public:
  VIPTheme() { instance_ = this; }
  static void SetActive(bool isVIP) {
    if (std::exchange(isActive_, isVIP) != isVIP && instance_) emit instance_->changed();
  }
  bool IsActive() const { return isActive_; }

 signals:
  void changed();

 private:
  inline static bool isActive_ = false;
  inline static QPointer<VIPTheme> instance_;  // created by the QML engine
};

#pragma once
#include <QObject>
#include <QPointer>
#include <QQmlEngine>

// Whether the app uses its golden VIP theme. Theme.qml chooses its colors accordingly.
class VIPTheme : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(bool isWorn READ IsWorn NOTIFY changed)

 public:
  VIPTheme() { look_ = this; }
  static void SetActive(bool isVIP) {
    if (std::exchange(isWorn_, isVIP) != isVIP && look_) emit look_->changed();
  }
  bool IsWorn() const { return isWorn_; }

 signals:
  void changed();

 private:
  inline static bool isWorn_ = false;
  inline static QPointer<VIPTheme> look_;  // created by the QML engine
};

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
  Q_PROPERTY(int fadeTime READ FadeTime NOTIFY fadeTimeChanged)  // in milliseconds

 public:
  VIPTheme() { instance_ = this; }
  static void SetActive(bool isVIP, int fadeTime = 800) {
    if (std::exchange(isActive_, isVIP) == isVIP) return;
    fadeTime_ = fadeTime;
    if (!instance_) return;
    emit instance_->fadeTimeChanged();  // first, because the colors start to fade with the next signal
    emit instance_->changed();
  }
  bool IsActive() const { return isActive_; }
  int FadeTime() const { return fadeTime_; }

 signals:
  void changed();
  void fadeTimeChanged();

 private:
  inline static bool isActive_ = false;
  inline static int fadeTime_ = 800;
  inline static QPointer<VIPTheme> instance_;  // created by the QML engine
};

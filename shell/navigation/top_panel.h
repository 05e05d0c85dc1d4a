#pragma once
#include "shell/navigation/general_base.h"

class BottomMenuView;
class DataHandler;
struct LevelsDetail;

enum class ButtonSide { Left, Right };
enum class TopBarImages { Settings, Next, Back };

// The top bar, with the back button, the level, the coin balance and the notifications.
class TopPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, leftButton)
  PART(QQuickItem, rightButton)
  PART(QQuickItem, levelButton)
  PART(QQuickItem, notificationTrans)  // the notification drawer; its content is created at run time
  Q_PROPERTY(int leftImage READ LeftImage NOTIFY changed)
  Q_PROPERTY(QString coinsText MEMBER coinsText NOTIFY changed)
  Q_PROPERTY(QString levelNumber MEMBER levelNumber NOTIFY changed)
  Q_PROPERTY(QColor levelColor MEMBER levelColor NOTIFY changed)  // color of the level badge
  Q_PROPERTY(QColor fillColor MEMBER fillColor NOTIFY changed)    // color of the XP bar next to the badge
  Q_PROPERTY(double levelFill MEMBER levelFill NOTIFY changed)    // progress to the next level, from 0 to 1
  Q_PROPERTY(bool isNotificationShowing MEMBER isNotificationShowing NOTIFY changed)
  // whether there are unread notifications
  Q_PROPERTY(bool notificationAlert MEMBER notificationAlert NOTIFY changed)
  // whether there are new cards in the album
  Q_PROPERTY(bool redNotificationsIcon MEMBER redNotificationsIcon NOTIFY changed)

 public:
  QString coinsText, levelNumber;
  QColor levelColor{255, 255, 255}, fillColor{255, 255, 255};
  double levelFill = 0;
  bool isNotificationShowing = false, notificationAlert = false;
  bool redNotificationsIcon = false;

  // Called when the user opens the notification drawer (true) or taps the settings or back button (false).
  Callback<bool> buttonPressed;
  Event<> OnCoinsCountCompleted;

  void SetImage(ButtonSide side, TopBarImages image);
  int LeftImage() const { return int(images_[0]); }
  void SetNotificationIcon(int isActive);
  // Raises the bar above pop-ups until the coin balance is up to date, so that the user sees the balance
  // grow.
  void ShowAbovePopUps() { setZ(1); }

  // Updates the coin balance, the level and the XP bar from the user's record.
  void SetView();
  void UpdateCoinsDisplay(int coinsCount);
  void SetLevelFill();
  void SetNoticationCount();
  void SetNotificationScreen();

  Q_INVOKABLE void LeftButtonAction();
  Q_INVOKABLE void RightButtonAction();
  Q_INVOKABLE void OnStoreLoad();
  Q_INVOKABLE void OnLevelAction();
  Q_INVOKABLE void OnTapAction();  // closes the notification drawer after a tap outside it
  // Called by the QML file when the first flying coin has reached the balance.
  Q_INVOKABLE void OnDailyCoinsMoveAnimCompleted();

 signals:
  void sceneStarted();
  void coinsMoved();
  void levelUp(const QColor& color);

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void UpdateLevel(const LevelsDetail& level);
  void SwitchToStore();
  void StartCounting(bool isDeduction);
  Task CountCoins(bool isDeduction);

  TopBarImages images_[2] = {TopBarImages::Settings, TopBarImages::Next};
  // during the coin animation: the displayed balance, and the coins still flying toward it
  int coinsShown_ = 0, coinsInFlight_ = 0;
  int unreadCount_ = -1;         // unread notifications; -1 until the server has responded
  bool areCoinsMoving_ = false;  // true while the displayed balance is being updated
  RunningTask counting_;
  Hold drawerCover_;
};

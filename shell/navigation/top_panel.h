#pragma once
#include "shell/navigation/general_base.h"

class BottomMenuView;
class DataHandler;
struct LevelsDetail;

enum class ButtonSide { Left, Right };
enum class TopBarImages { Settings, Next, Back };

// The bar above every content scene: the way back, the level, the coins and the notifications.
class TopPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, leftButton)
  PART(QQuickItem, rightButton)
  PART(QQuickItem, levelButton)
  PART(QQuickItem, notificationTrans)  // the drawer; its list moves in by itself
  Q_PROPERTY(int leftImage READ LeftImage NOTIFY changed)
  Q_PROPERTY(int rightImage READ RightImage NOTIFY changed)
  Q_PROPERTY(QString coinsText MEMBER coinsText NOTIFY changed)
  Q_PROPERTY(QString levelNumber MEMBER levelNumber NOTIFY changed)
  Q_PROPERTY(QColor levelColor MEMBER levelColor NOTIFY changed)  // of the badge
  Q_PROPERTY(QColor fillColor MEMBER fillColor NOTIFY changed)    // of the bar beside it
  Q_PROPERTY(double levelFill MEMBER levelFill NOTIFY changed)    // 0 to 1
  Q_PROPERTY(bool isNotificationShowing MEMBER isNotificationShowing NOTIFY changed)
  Q_PROPERTY(bool notificationAlert MEMBER notificationAlert NOTIFY changed)        // there are unread ones
  Q_PROPERTY(bool redNotificationsIcon MEMBER redNotificationsIcon NOTIFY changed)  // new cards in the album

 public:
  QString coinsText, levelNumber;
  QColor levelColor{255, 255, 255}, fillColor{255, 255, 255};
  double levelFill = 0;
  bool isNotificationShowing = false, notificationAlert = false;
  bool redNotificationsIcon = false;

  // A screen that leads the user by the hand follows these buttons: true when the drawer opened.
  Callback<bool> buttonPressed;
  Event<> OnCoinsCountCompleted;

  void SetImage(ButtonSide side, TopBarImages image);
  int LeftImage() const { return int(images_[0]); }
  int RightImage() const { return int(images_[1]); }
  void SetNotificationIcon(int isActive);
  // Keeps the coins in sight of a pop-up that adds to them, until they are counted.
  void ShowAbovePopUps() { setZ(1); }

  // Fills the bar with the user's record.
  void SetView();
  void UpdateCoinsDisplay(int coinsCount);
  void SetLevelFill();
  void SetNoticationCount();
  void SetNotificationScreen();

  Q_INVOKABLE void LeftButtonAction();
  Q_INVOKABLE void RightButtonAction();
  Q_INVOKABLE void OnStoreLoad();
  Q_INVOKABLE void OnLevelAction();
  Q_INVOKABLE void OnTapAction();  // beside the open drawer
  // Called by the animation of the flying coins.
  Q_INVOKABLE void OnDailyCoinsMoveAnimCompleted();

 signals:
  void changed();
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
  int coinsShown_ = 0, coinsInFlight_ = 0;  // while they move
  int unread_ = -1;                         // not known yet
  bool areCoinsMoving_ = false;             // from the gain until it is counted
  RunningTask counting_;
  Hold drawerCover_;
};

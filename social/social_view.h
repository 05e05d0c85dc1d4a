#pragma once
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The social screen, with lists of users, private chats and forums.
class SocialView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)  // its tabs must be in the order of the SocialTab enum
  // number of private chats with unread messages
  Q_PROPERTY(int unreadMessageCount MEMBER unreadMessageCount NOTIFY changed)
  // true until the user opens the chat guidelines
  Q_PROPERTY(bool chatguidelinesTutorial MEMBER chatguidelinesTutorial NOTIFY changed)

 public:
  static SocialView* Get();  // returns `nullptr` unless the social screen is open

  // Returns true if the current user has blocked the given user, or vice versa.
  bool IsBlockedUser(const QString& userId) const { return blockedUserIds.contains(userId); }
  void AddBlockedUser(const QString& userId) { blockedUserIds << userId; }

  void UpdateCount();
  Q_INVOKABLE void ShowGuidelines();

  void OnOpened(const QVariantMap& data) override;
  void OnRemoveLastSubView() override;
  bool StepBack() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void ListenToChat();
  void GetBlockedUsers();
  void SelectTab(int tab);

  int currentTab = SocialTab::AllUsers;
  QStringList blockedUserIds;
  int unreadMessageCount = 0;
  bool chatguidelinesTutorial = false;
};

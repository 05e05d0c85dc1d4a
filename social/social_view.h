#pragma once
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The other players: who there is, whom the user knows, and what they talk about.
class SocialView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)                         // as SocialTab
  Q_PROPERTY(int unreadMessageCount MEMBER unreadMessageCount NOTIFY changed)  // partners with something new
  Q_PROPERTY(bool chatguidelinesTutorial MEMBER chatguidelinesTutorial NOTIFY changed)  // not read yet

 public:
  static SocialView* Get();  // none in other scenes

  // Whom the user has blocked, and who has blocked him.
  bool IsBlockedUser(const QString& userId) const { return blockedUserIds.contains(userId); }
  void AddBlockedUser(const QString& userId) { blockedUserIds << userId; }

  void UpdateCount();
  Q_INVOKABLE void ShowGuidelines();

  void OnOpened(const QVariantMap& data) override;
  void OnRemoveLastSubView() override;
  bool StepBack() override;

 signals:
  void changed();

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

#pragma once
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

enum class SocialTab { AllUsers, Friends, Followers, Following, PrivateChat, CommunityChat };

// The other players: who there is, whom the user knows, and what they talk about.
class SocialView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(QQuickItem, basePanel)  // everything but the sub-screens
 public:
  static SocialView* Get();  // none in other scenes
  bool IsBlockedUser(const QString& userId) const { return blockedUserIds.contains(userId); }
  void OnOpened(const QVariantMap& data) override;
  void OnAddSubView() override { basePanel->setVisible(false); }
  void OnRemoveLastSubView() override { basePanel->setVisible(true); }

 private:
  QStringList blockedUserIds;
};

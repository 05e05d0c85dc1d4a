#pragma once
#include "api/models/quest.h"
#include "engine/picture.h"
#include "shell/navigation/pop_up_view.h"

// A pop-up with a quest's description and rewards.
class QuestPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, icon)
  PART(QQuickItem, rewardContent)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)
  Q_PROPERTY(QString detailDescriptionText MEMBER detailDescriptionText NOTIFY changed)

 public:
  static void Open(const QuestData& quest, const Sprite& activity);

 private:
  void SetValues(const QuestData& quest);
  QString titleText, descriptionText, detailDescriptionText;
};

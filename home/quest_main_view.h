#pragma once
#include "home/quest_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"

// The quests of the day.
class QuestMainView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, questTable)
  PART(QQuickItem, noQuest)

 public:
  void Claim(const QuestData& quest);
  void Renew();  // the time of one is over, and so is that of most others

 protected:
  void OnFirstActive() override;

 private:
  void MarkClaimed(const QString& questId);
  GridAdapter<QuestData, QuestCell> quests;
};

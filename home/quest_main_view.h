#pragma once
#include "home/quest_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"

// The screen with the daily quests.
class QuestMainView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, questTable)
  PART(QQuickItem, noQuest)

 public:
  void Claim(const QuestData& quest);
  void
  ReloadQuests();  // reloads all quests when one has expired, because most of them expire at the same time

 protected:
  void OnFirstActive() override;

 private:
  void MarkClaimed(const QString& questId);
  GridAdapter<QuestData, QuestCell> quests;
};

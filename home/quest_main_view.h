#pragma once
#include "home/quest_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"

// The screen with the daily quests.
class QuestMainView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, questTable)

 public:
  void Claim(const QuestData& quest);
  // Reloads all quests when one expires, because most expire at the same time.
  void ReloadQuests();

 protected:
  void OnFirstActive() override;

 private:
  void MarkClaimed(const QString& questId);
  GridAdapter<QuestData, QuestCell> quests;
};

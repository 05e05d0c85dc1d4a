#pragma once
#include "api/models/quest.h"
#include "engine/picture.h"
#include "shell/countdown.h"
#include "shell/ui/table_view_cell.h"

class QuestMainView;

// A quest in the list, with its rewards, the user's progress and the time left. Its button opens the screen
// where the quest can be completed, or claims the rewards.
class QuestCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, icon)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)
  Q_PROPERTY(QString countText MEMBER countText NOTIFY changed)
  Q_PROPERTY(int steps MEMBER steps NOTIFY changed)
  Q_PROPERTY(Place place MEMBER place NOTIFY changed)  // where the quest can be completed
  Q_PROPERTY(QString prizeText MEMBER prizeText NOTIFY changed)
  Q_PROPERTY(QString otherRewardsText MEMBER otherRewardsText NOTIFY changed)
  // "coins" or "pack"; empty for other prizes, which `icon` shows
  Q_PROPERTY(QString prizeKind MEMBER prizeKind NOTIFY changed)
  Q_PROPERTY(double progress MEMBER progress NOTIFY changed)  // 0 to 1
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
  Q_PROPERTY(State state MEMBER state NOTIFY changed)
  Q_PROPERTY(bool isGoButtonActive MEMBER isGoButtonActive NOTIFY changed)

 public:
  enum State { Running, Completed, Claimed, Expired };
  Q_ENUM(State)
  enum Place { Trading, PackWars, Contests, CardHunter, MysteryBox, PrizeWheel, Album, Auctions, Store };
  Q_ENUM(Place)

  void SetView(const QuestData& quest, QuestMainView* view);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void ClaimButtonAction();
  Q_INVOKABLE void ShowInfoPopUp();

 private:
  void ShowPrize();
  void SetValues();

  QuestData quest_data;
  QuestMainView* questMainView = nullptr;  // outlives this cell
  QString titleText, descriptionText, countText, timerText, prizeText, otherRewardsText, prizeKind;
  int steps = 0;
  double progress = 0;
  State state = Running;
  Place place = Store;
  bool isGoButtonActive = true;
  Countdown countdown;
};

#pragma once
#include "api/models/quest.h"
#include "engine/picture.h"
#include "shell/countdown.h"
#include "shell/ui/table_view_cell.h"

class QuestMainView;

// One quest: how far the user has come, how long it lasts, and the way to what it asks for or to what it
// brings.
class QuestCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, icon)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)
  Q_PROPERTY(QString countText MEMBER countText NOTIFY changed)
  Q_PROPERTY(int steps MEMBER steps NOTIFY changed)
  Q_PROPERTY(QString placeText MEMBER placeText NOTIFY changed)  // where it is fulfilled
  Q_PROPERTY(QString prizeText MEMBER prizeText NOTIFY changed)
  Q_PROPERTY(QString moreText MEMBER moreText NOTIFY changed)    // what comes beside the prize
  Q_PROPERTY(QString prizeKind MEMBER prizeKind NOTIFY changed)  // "coins", "pack" or none: the icon shows it
  Q_PROPERTY(double progress MEMBER progress NOTIFY changed)     // 0 to 1
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
  Q_PROPERTY(State state MEMBER state NOTIFY changed)
  Q_PROPERTY(bool isGoButtonActive MEMBER isGoButtonActive NOTIFY changed)

 public:
  enum State { Running, Completed, Claimed, Expired };
  Q_ENUM(State)

  void SetView(const QuestData& quest, QuestMainView* view);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void ClaimButtonAction();
  Q_INVOKABLE void ShowInfoPopUp();

 signals:
  void changed();

 private:
  void ShowPrize();
  void SetValues();

  QuestData quest_data;
  QuestMainView* questMainView = nullptr;  // its list lives no longer than it does
  QString titleText, descriptionText, countText, timerText, placeText, prizeText, moreText, prizeKind;
  int steps = 0;
  double progress = 0;
  State state = Running;
  bool isGoButtonActive = true;
  Countdown countdown;
};

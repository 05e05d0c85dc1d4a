#pragma once
#include "api/models/contest.h"
#include "contests/contest_cards_table_view.h"
#include "contests/contest_position_scroll.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"

// The team builder, with nine positions and the user's cards that fit them. It creates a new team or edits a
// saved one. It stays open below the captain screen, so that the user can return to it.
class ContestTeamCreation : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(ContestCardsTableView, haveCardsTableView)
  PART(ContestPositionScroll, m_PositionScroll)
  PART(QQuickItem, budgetPanel)
  PART(QQuickItem, nextArrow)
  Q_PROPERTY(LineUp* lineUp MEMBER lineUp CONSTANT)
  Q_PROPERTY(QString gamesCountText MEMBER gamesCountText NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
  Q_PROPERTY(bool isTimeShort MEMBER isTimeShort NOTIFY changed)

 public:
  static void Open(const ContestData& contest, const TeamBody* saved = nullptr);
  // Returns the question to ask before discarding an unfinished team. The captain screen uses it, too.
  static LeaveQuestion AskToQuit(BarPart part);
  LeaveQuestion AskBeforeLeaving(BarPart part) override { return AskToQuit(part); }

  Q_INVOKABLE void CreateTeam();
  Q_INVOKABLE void ShowGamesInfo();
  Q_INVOKABLE void ShowContestInfo();

 protected:
  void OnFirstActive() override;

 private:
  void SetData(const ContestData& contest, const TeamBody* saved);
  void RestoreCards(int place);
  void PlaceCards(const Card& card, SmallCardCell* cell);
  void RemoveCard(int place);
  void CountDown(qint64 left);
  void OnTimeOver();

  LineUp* const lineUp = new LineUp(this);
  ContestData contestData;
  QString gamesCountText, timerText;
  bool isTimeShort = false, isTimeOver = false;
  Countdown countdown_;
};

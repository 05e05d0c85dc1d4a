#pragma once
#include "contests/contest_standing.h"
#include "shell/countdown.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// A contest in a list, with its entry fee, its prizes and the time left to join. Once the games have begun,
// the user's best team is shown instead. Some contests also have a banner picture, which is hidden until the
// user taps the arrow at the edge of the cell.
//
// The header of the contest details uses this class, too, but shows neither the team nor the banner.
class MultiContestCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(ContestStanding, standing)
  PART(RemoteImageBehaviour, prizePack)
  OPTIONAL_PART(RemoteImageBehaviour, banner_icon)
  PART(Picture, team_icon)  // logo of the user's team; visible only if the contest is for that team's fans
  Q_PROPERTY(QString name READ Name NOTIFY changed)
  Q_PROPERTY(QString games READ Games NOTIFY changed)
  // taken and total seats, such as "12/50"; empty if there is no limit
  Q_PROPERTY(QString seats READ Seats NOTIFY changed)
  Q_PROPERTY(QString fee READ Fee NOTIFY changed)
  Q_PROPERTY(bool isForCoins READ IsForCoins NOTIFY changed)
  Q_PROPERTY(bool isFull READ IsFull NOTIFY changed)
  Q_PROPERTY(QString prize READ Prize NOTIFY changed)  // first prize
  Q_PROPERTY(bool hasPack READ HasPack NOTIFY changed)
  Q_PROPERTY(bool hasBanner READ HasBanner NOTIFY changed)
  Q_PROPERTY(bool isBannerShown MEMBER isBannerShown NOTIFY changed)
  Q_PROPERTY(bool isJoined READ IsJoined NOTIFY changed)
  Q_PROPERTY(bool hasPaidSeat READ HasPaidSeat NOTIFY changed)
  Q_PROPERTY(bool hasChat READ HasChat NOTIFY changed)
  Q_PROPERTY(Style style READ GetStyle NOTIFY changed)
  // time left to join or, after that, a status such as "LIVE"
  Q_PROPERTY(QString time MEMBER time_ NOTIFY timeChanged)
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY timeChanged)  // whether teams can still enter
  Q_PROPERTY(bool isUrgent MEMBER isUrgent_ NOTIFY timeChanged)

 public:
  // the contest's color: silver if it's only for one team's fans, gold if it's only for VIPs, green if the
  // entry fee is real money, otherwise blue
  enum Style { Silver, Gold, Green, Blue };
  Q_ENUM(Style)

  void Load(const ContestData& contest, const std::shared_ptr<Standing>& savedStanding = {});
  // Opens the contest's details if the user has joined it. Otherwise, opens the team builder, or tells the
  // user why they can't join.
  static void Enter(const ContestData& contest);

  Q_INVOKABLE void EnterContest() { Enter(data); }
  // Opens the team builder, even if the user has already entered another team.
  Q_INVOKABLE void CreateTeam();
  Q_INVOKABLE void RewardButtonAction();
  Q_INVOKABLE void OnGamesButtonAction();
  Q_INVOKABLE void OnChatButtonAction();
  Q_INVOKABLE void SlideBanner();

  Callback<> onBegin;  // called when the games begin while this cell shows the contest

 signals:
  void timeChanged();

 private:
  QString Name() const;
  QString Games() const;
  QString Seats() const;
  QString Fee() const;
  bool IsFull() const { return data.IsFull(); }
  QString Prize() const;
  bool HasPack() const;
  bool HasBanner() const { return !data.banner_image.isEmpty(); }
  bool IsForCoins() const { return data.entry_mode == QLatin1String("COINS"); }
  bool IsJoined() const { return data.joined; }
  bool HasPaidSeat() const { return data.paid_seat; }
  bool HasChat() const;
  Style GetStyle() const;
  bool IsOpen() const { return isOpen_; }
  void UpdateTimeRemaining(qint64 left);

  ContestData data;
  Countdown countdown_;
  QString time_;
  bool isOpen_ = false, isUrgent_ = false, isBannerShown = false;
};

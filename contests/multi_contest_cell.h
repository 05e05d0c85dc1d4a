#pragma once
#include "contests/contest_standing.h"
#include "shell/countdown.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// One contest: what it costs, when it begins, and what can be won; for who is in it and sees its games, how
// his team stands. On its back there may be a picture. Without these two it stands over its details.
class MultiContestCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(ContestStanding, standing)
  PART(RemoteImageBehaviour, prizePack)
  OPTIONAL_PART(RemoteImageBehaviour, banner_icon)
  PART(Picture, team_icon)  // of the fans' team
  Q_PROPERTY(QString name READ Name NOTIFY filled)
  Q_PROPERTY(QString games READ Games NOTIFY filled)
  Q_PROPERTY(QString seats READ Seats NOTIFY filled)  // none: for any number
  Q_PROPERTY(QString fee READ Fee NOTIFY filled)
  Q_PROPERTY(bool isForCoins READ IsForCoins NOTIFY filled)
  Q_PROPERTY(bool isFull READ IsFull NOTIFY filled)
  Q_PROPERTY(QString prize READ Prize NOTIFY filled)  // of the first rank
  Q_PROPERTY(bool hasPack READ HasPack NOTIFY filled)
  Q_PROPERTY(bool hasBanner READ HasBanner NOTIFY filled)
  Q_PROPERTY(bool isBannerShown MEMBER isBannerShown NOTIFY filled)
  Q_PROPERTY(bool isJoined READ IsJoined NOTIFY filled)
  Q_PROPERTY(bool hasChat READ HasChat NOTIFY filled)
  Q_PROPERTY(Style style READ GetStyle NOTIFY filled)
  Q_PROPERTY(QString time MEMBER time_ NOTIFY timeChanged)  // that is left to join, or how far it is
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY timeChanged)    // teams are taken
  Q_PROPERTY(bool isUrgent MEMBER isUrgent_ NOTIFY timeChanged)

 public:
  enum Style { Silver, Gold, Green, Blue };  // for a team's fans, for VIPs, for money, for everybody
  Q_ENUM(Style)

  void Load(const ContestData& contest, const std::shared_ptr<Standing>& known = {});
  // To the user's teams, or to a new one; or he is told why not.
  static void Enter(const ContestData& contest);

  Q_INVOKABLE void EnterContest() { Enter(data); }
  Q_INVOKABLE void RewardButtonAction();
  Q_INVOKABLE void OnGamesButtonAction();
  Q_INVOKABLE void OnChatButtonAction();
  Q_INVOKABLE void SlideBanner();

  Callback<> onBegin;  // for the list: its time to join is over, and it was seen to end

 signals:
  void filled();
  void timeChanged();

 private:
  QString Name() const;
  QString Games() const;
  QString Seats() const;
  QString Fee() const;
  bool IsFull() const { return data.t_slots > 0 && data.f_slots >= data.t_slots; }
  QString Prize() const;
  bool HasPack() const;
  bool HasBanner() const { return !data.banner_image.isEmpty(); }
  bool IsForCoins() const { return data.entry_mode == QLatin1String("COINS"); }
  bool IsJoined() const { return data.joined; }
  bool HasChat() const;
  Style GetStyle() const;
  bool IsOpen() const { return isOpen_; }
  void UpdateTimeRemaining(qint64 left);

  ContestData data;
  Countdown countdown_;
  QString time_;
  bool isOpen_ = false, isUrgent_ = false, isBannerShown = false;
};

#pragma once
#include <optional>

#include "api/record.h"
#include "engine/frames.h"
#include "shell/navigation/pop_up_view.h"

// An ad that earns the user coins: an offer to complete, or a video to watch to the end.
struct Ad {
  FIELD(QString, id)
  FIELD(QString, name)
  FIELD(QString, text)
  FIELD(int, coins)
  FIELD(int, seconds)  // length of the video in seconds; 0 if the ad isn't a video
};

// Simulates an ad network's SDK. Each object represents one ad slot in the app and holds its current ad. The
// simulated network signs each reward that it reports to the game server, so that the server can reject
// forged ones.
class AdPlacement : public QObject {
 public:
  AdPlacement(const QString& name, QObject* parent) : QObject(parent), name_(name) {}

  // Sets the ID of the user who earns the rewards, and requests an ad for them. If the ID is empty, no ads
  // are loaded.
  void SetUser(const QString& user);
  // Discards the current ad and requests a new one. Calls `answered` with true if an ad was loaded.
  // Otherwise, calls it with false and retries later.
  void RequestContent(Callback<bool> answered = {});
  bool IsContentAvailable() const { return ad_.has_value(); }
  // Returns true if the user has seen all of today's ads.
  bool IsUsedUp() const { return isUsedUp_; }
  // Shows the current ad. Call this only if IsContentAvailable() returns true. Requests the next ad when the
  // user closes this one.
  void ShowContent();
  Event<> OnEarned;  // the user has earned a reward; the game server may not know about it yet

 private:
  void OnAdFinished(const Ad& ad);
  void ReportReward(const QByteArray& proof);

  const QString name_;
  QString user_;
  std::optional<Ad> ad_;
  bool isUsedUp_ = false;
  int request_ = 0;  // number of the latest request; replies to older ones are ignored
  Frames::Id retry_ = 0;
};

// Shows an ad. Stands in for the ad network's own screen.
class AdView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(QString text MEMBER text_ NOTIFY changed)
  Q_PROPERTY(int coins MEMBER coins_ NOTIFY changed)
  Q_PROPERTY(bool isVideo MEMBER isVideo_ NOTIFY changed)
  Q_PROPERTY(double progress MEMBER progress_ NOTIFY changed)  // progress of the video, from 0 to 1
  Q_PROPERTY(bool isEarned MEMBER isEarned_ NOTIFY changed)
 public:
  void Show(const Ad& ad);
  Q_INVOKABLE void Finish();
  Event<> earned, closed;

 protected:
  void OnDestroyed() override { closed(); }

 private:
  QString name_, text_;
  int coins_ = 0;
  double progress_ = 0;
  Frames::Id playback_ = 0;
  bool isVideo_ = false, isEarned_ = false;
};

#pragma once
#include <optional>

#include "api/record.h"
#include "engine/frames.h"
#include "shell/navigation/pop_up_view.h"

// Something that somebody pays the player for: an offer, or a film that is watched to its end.
struct Ad {
  FIELD(QString, id)
  FIELD(QString, name)
  FIELD(QString, text)
  FIELD(int, coins)
  FIELD(int, seconds)  // that the film lasts
};

// Stands in for the service of offers and films that pay: one place in the app, and what fills it. What the
// player has earned the service itself tells the game server, under its seal; the app has no say in it.
class AdPlacement : public QObject {
 public:
  AdPlacement(const QString& name, QObject* parent) : QObject(parent), name_(name) {}

  // Asks for the first content; nobody has none.
  void SetUser(const QString& user);
  // Whether there was any. While there is none, it is asked for again and again.
  void RequestContent(Callback<bool> answered = {});
  bool IsContentAvailable() const { return ad_.has_value(); }
  // He has had all that there is today.
  bool IsUsedUp() const { return isUsedUp_; }
  // Once; the next content is requested when this one has been closed.
  void ShowContent();
  Event<> OnEarned;  // he has finished one; the game server hears of it soon after

 private:
  void Earned(const Ad& ad);
  void Tell(const QByteArray& proof);

  const QString name_;
  QString user_;
  std::optional<Ad> ad_;
  bool isUsedUp_ = false;
  int request_ = 0;  // the last one counts
  Frames::Id pause_ = 0;
};

// The service's own screen.
class AdView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(QString text MEMBER text_ NOTIFY changed)
  Q_PROPERTY(int coins MEMBER coins_ NOTIFY changed)
  Q_PROPERTY(bool isFilm MEMBER isFilm_ NOTIFY changed)
  Q_PROPERTY(double watched MEMBER watched_ NOTIFY changed)  // 0 to 1
  Q_PROPERTY(bool isEarned MEMBER isEarned_ NOTIFY changed)
 public:
  void Show(const Ad& ad);
  Q_INVOKABLE void Finish();
  Event<> earned, closed;

 signals:
  void changed();

 protected:
  void OnDestroyed() override { closed(); }

 private:
  QString name_, text_;
  int coins_ = 0;
  double watched_ = 0;
  Frames::Id film_ = 0;
  bool isFilm_ = false, isEarned_ = false;
};

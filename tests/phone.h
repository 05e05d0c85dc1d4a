#pragma once
#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <map>
#include <memory>

#include "app/app.h"
#include "app/hand.h"
#include "gameserver/game_server.h"

// The device that a test plays on: the whole app beside its server, on storage of its own. What a player does
// waits until he could do it, and fails the test when he never can.
//
//   Phone phone;
//   phone.PlayAsGuest();
//   phone.Tap("STORE").Tap("ROOKIE PACK").Tap("PROCEED").Sees("24,100");
class Phone {
 public:
  // With the app started, unless told otherwise.
  explicit Phone(bool start = true);
  ~Phone();

  Phone& Start();
  Phone& Quit();  // the storage stays
  Phone& Restart() { return Quit().Start(); }
  // Puts the device aside and takes up another one beside the same server: the one of that name as its player
  // left it, or a fresh one. The first of all has no name.
  Phone& Take(const QString& device = {});

  // With a second text in the row, or the part of the screen, that shows that one too: Tap("heart", "Jamal
  // Reed").
  Phone& Tap(const QString& text, const QString& row = {});
  Phone& Swipe(const QString& text, QPointF way);  // from there, by so many units
  Phone& ScrollTo(const QString& text);            // down a list, until it can be tapped
  Phone& Type(const QString& field, const QString& text);
  Phone& Press(Qt::Key key, double seconds = 0.05);
  Phone& Back();
  Phone& Wait(double seconds);
  // A text may span labels: Sees("3 Jamal Reed 120") tells rank and points apart.
  Phone& Sees(const QString& text);
  Phone& DoesNotSee(const QString& text);  // now
  bool IsSeeing(const QString& text) const { return hand_.Sees(text); }
  // Waits until the condition holds. If it doesn't within that time, the test fails with all texts on screen.
  bool Until(const std::function<bool()>& condition, const QString& what, double seconds = 20);
  // Saves a screenshot in build/pictures. Only those of failed tests are kept, unless KEEP_PICTURES is set.
  Phone& Picture(const QString& name);
  static QString PictureFile(const QString& name);

  // From the landing screen to the home scene, past its tour.
  Phone& PlayAsGuest();
  Phone& EndTour();  // for a newcomer who has just come home
  // One who has been here for a while, with cards, coins and friends.
  Phone& PlayAsDemo();
  // One of the league's other collectors, or, if nobody bears that name, somebody who has just signed up.
  Phone& PlayAs(const QString& nickname);
  // His e-mail address; the password is "secret7".
  QString Register(const QString& nickname);
  // Up to the tap on LOGIN, which may fail.
  Phone& SignIn(const QString& email, const QString& password);

  GameServer& Server() { return *server_; }
  Hand& GetHand() { return hand_; }
  QString Storage() const { return device_->path(); }

 private:
  Hand hand_;
  std::map<QString, QTemporaryDir> devices_;
  QTemporaryDir* device_ = &devices_[QString()];
  std::unique_ptr<GameServer> server_;
  std::unique_ptr<App> app_;
};

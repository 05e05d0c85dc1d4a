#pragma once
#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <map>
#include <memory>

#include "app/app.h"
#include "app/hand.h"
#include "tests/test_server.h"

// The device that a test plays on. It runs the whole app together with its server, and has its own storage.
// Each action waits until a user could perform it, and fails the test if that takes too long.
//
//   Phone phone;
//   phone.PlayAsGuest();
//   phone.Tap("STORE").Tap("ROOKIE PACK").Tap("PROCEED").Sees("24,100");
class Phone {
 public:
  // Also starts the app, unless `start` is false.
  explicit Phone(bool start = true);
  ~Phone();

  Phone& Start();
  Phone& Quit();  // keeps the device's stored data
  Phone& Restart() { return Quit().Start(); }
  // Quits the app and starts it on the device with this name, using the same server. Each device keeps its
  // own stored data. The first device's name is empty.
  Phone& Take(const QString& device = {});

  // If `row` is set, taps `text` only in the row or screen area that also contains the text `row`, as in
  // Tap("heart", "Jamal Reed").
  Phone& Tap(const QString& text, const QString& row = {});
  Phone& Swipe(const QString& text, QPointF distance);  // starts on `text`; `distance` is in canvas units
  Phone& ScrollTo(const QString& text);                 // scrolls down until the text can be tapped
  Phone& Type(const QString& field, const QString& text);
  Phone& Press(Qt::Key key, double seconds = 0.05);
  Phone& Back();
  Phone& Wait(double seconds);
  // Waits until the text is visible. It may span several labels in a row, as in Sees("3 Jamal Reed 120").
  Phone& Sees(const QString& text);
  Phone& DoesNotSee(const QString& text);  // checks immediately, without waiting
  bool IsSeeing(const QString& text) const { return hand_.Sees(text); }
  // Waits until `condition` returns true. If that takes more than `seconds`, fails the test with the message
  // "never " + `what`, and lists all text on the screen.
  bool Until(const std::function<bool()>& condition, const QString& what, double seconds = 20);
  // Saves a screenshot in build/pictures. It is deleted if the test passes, unless KEEP_PICTURES is set.
  Phone& Picture(const QString& name);
  static QString PictureFile(const QString& name);

  // Starts a new game as a guest from the landing screen, and skips the home screen's tour.
  Phone& PlayAsGuest();
  Phone& EndTour();  // skips the home screen's tour for new users
  // Signs in as the demo user, who has played for a while and has cards, coins and friends.
  Phone& PlayAsDemo();
  // Signs in as the user with this nickname, who may be a collector (a user simulated by the server). Creates
  // the user if necessary.
  Phone& PlayAs(const QString& nickname);
  // Fills in the login form and taps LOGIN, but doesn't check whether that succeeds.
  Phone& SignIn(const QString& email, const QString& password);

  TestServer& Server() { return *server_; }
  // Returns a number from the server's database. In `sql`, the first placeholder stands for the signed-in
  // user's ID, and the others for `values`.
  int Count(const char* sql, const QVariantList& values = {}) const;
  Hand& GetHand() { return hand_; }
  QString Storage() const { return device_->path(); }

 private:
  Hand hand_;
  std::map<QString, QTemporaryDir> devices_;
  QTemporaryDir* device_ = &devices_[QString()];
  std::unique_ptr<TestServer> server_;
  std::unique_ptr<App> app_;
};

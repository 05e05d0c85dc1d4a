#pragma once
#include <gtest/gtest.h>

#include <QTemporaryDir>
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
  // A fresh device beside the same server.
  Phone& TakeAnother();

  Phone& Tap(const QString& text);
  Phone& Type(const QString& field, const QString& text);
  Phone& Back();
  Phone& Wait(double seconds);
  Phone& Sees(const QString& text);
  Phone& DoesNotSee(const QString& text);  // now
  bool IsSeeing(const QString& text) const { return hand_.Sees(text); }
  Phone& Picture(const QString& name);  // into build/pictures, for people to look at

  // From the first start to the home scene.
  Phone& PlayAsGuest();

  GameServer& Server() { return *server_; }
  Hand& GetHand() { return hand_; }
  QString Storage() const { return device_->path(); }

 private:
  bool Until(const std::function<bool()>& condition, const char* what, const QString& text);

  Hand hand_;
  std::unique_ptr<QTemporaryDir> device_;
  std::unique_ptr<GameServer> server_;
  std::unique_ptr<App> app_;
};

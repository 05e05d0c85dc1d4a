#pragma once
#include <optional>
#include <vector>

#include "api/models/chat.h"
#include "api/models/user.h"
#include "engine/callback.h"

// A message as it came, for it is compared byte for byte, and what it says.
struct Said {
  explicit Said(const QString& text);
  QString text;
  ChatModel message;
  bool isMessage = false;  // or whoever wrote it isn't using this app
};

// What is said in one place: by everybody in a forum or about a contest, by two people, or by the two who
// make a trade. It knows where that is kept, what of it belongs to it, and how far the user has read it.
// Whoever wants to show a talk names it:
//
//   Talk{.channel = "tolmGroup"}    Talk{.partner = user}    Talk{.partner = user, .trade = "17"}
struct Talk {
  QString channel;
  BaseUserDetails partner;
  QString trade;
  std::optional<Said> comment;  // with which its maker offered the trade

  QString Place() const;          // the name of its history; talks beside trades share their partners'
  std::vector<Said> All() const;  // that is known
  bool Has(const ChatModel& message) const;

  bool IsLoaded() const;  // nothing is missing, and what is new comes by itself
  void Load(Callback<bool> ended) const;
  void LoadOnce() const;  // unless somebody has asked for it already
  void Forget(const QString& text) const;

  int CountNew() const;  // messages that he hasn't read
  void MarkRead() const;

  bool Say(const QString& text) const;  // false: there is no line now, and nothing was sent

 private:
  QString Marker() const;
};

#pragma once
#include <map>

#include "api/json.h"
#include "engine/line.h"
#include "shell/chat/talk.h"

// What is known of what was said in a forum, about a contest, or between two people.
struct ChatHistory {
  std::vector<Said> said;
  bool isLoaded = false;  // all of it, and the line brings what follows
  bool isAsked = false;   // since the line stands
  int heard = 0;          // how much has come over the line
};

// The user's line to the chat, and what was said on it.
class ChatController : public QObject {
 public:
  explicit ChatController(QObject* parent);

  bool IsOfUser() const;  // false: somebody else has signed in since
  void Leave();           // it ends once all that he has said has got through

  void Subscribe(const QStringList& channels);  // to hear what is said there
  bool IsConnected() const { return isConnected_; }

  // False: there is no line now. What is on its way when the line breaks is said again once it stands; it
  // arrives once.
  bool SendGroupMessage(const QString& channel, const QString& text);
  bool SendPrivateMessage(const QString& userId, const QString& text);

  qint64 lastSaidAt = 0;  // by the user

  Event<> OnChange;  // more is known of what was said; told once for all that comes in a frame
  Event<const QString&, const ChatModel&> privateMessgeRecived;  // who says it; one's own come back, too
  Event<bool> OnConnection;                                      // the line stands, or there is none

  // With whom the user has talked, the last one first. Their conversations are loaded when there is something
  // new in them, and when they are opened.
  QStringList recentchat;
  bool isRecentKnown = false;
  void GetFriendsList(Callback<bool> ended = {});

  std::map<QString, ChatHistory> histories;  // by their talks' place
  const ChatHistory* Find(const Talk& talk) const;
  void Load(const Talk& talk, Callback<bool> ended);
  void Forget(const Talk& talk, const QString& text);                 // it was reported
  void Deleteuser(const QString& userId, Callback<bool> ended = {});  // what the two have said
  void Change();

  static ChatModel GetChatModel(const QString& text) { return Said(text).message; }

 private:
  void Hear(const QString& text);
  void HearMessage(const Json& said);
  bool Send(const Json& text);
  void Say(const Json& what) { line_.Send(QString::fromUtf8(JsonText(what))); }
  void LoadNextNews();

  const QString userId_;
  Line line_;
  QStringList channels_, withNews_;
  bool isConnected_ = false, isLeaving_ = false;
  int lines_ = 0;  // that stood so far
  Frames::Id change_ = 0;
};

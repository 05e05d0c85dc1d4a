#pragma once
#include <QScopedValueRollback>

#include "api/app_config.h"
#include "api/json.h"
#include "api/models/response.h"
#include "engine/background.h"
#include "engine/callback.h"
#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/web.h"

enum class EHeaderType { None = 0, Login = 2, Generic = 3, Basic = 4 };

// What came of a call, with the reply's own fields: a whole reply record, or the "data" of a common one.
// After a failure all is empty but status and message.
template <class T, bool = std::is_base_of_v<BaseResponse, T>>
struct Answered : T {
  bool success = false;
  bool timedOut = false;  // no reply, or none that can be read
  QByteArray text;        // all of it, as it came
};
template <class T>
struct Answered<T, false> : BaseResponse {
  T data{};
  bool success = false;
  bool timedOut = false;
  QByteArray text;
};

// One request to the game server, and how its reply is judged. As a rule: status 200 moves the server clock
// and is a success; any other status raises a "Warning" alert; no reply, or one that can't be read, is a
// failure with the time-out flag. A call says only where it differs:
//
//   Get(Config().remoteConfigURLForStaging, "/levels").Answer(callback);
//   Post(Config().remoteConfigURLForAuction, "/{}/bid",
//   auction_id).Text(body).SetsClockLast().Answer(callback);
//
// The callback runs exactly once, unless its owner is gone. Without a session nothing is sent and the
// callback gets a plain failure in the next frame. A call remembers whose session it speaks for: what comes
// after he has left is a plain failure, too, and says nothing to whoever is there now.
//
// After silence nobody knows whether the server has acted. A call that gives or takes something insists:
//
//   Post(…, "/buy").Body(body).Insists(callback).Answer(callback);
//
// The player is asked, and after RELOAD the very same request goes out again; what it has changed already is
// not done twice, for the server gives its first answer again. So the callback hears only how it ended, as if
// the line had been slow, and a failure needs no word more: the server has said why, or the player has given
// up, which is what the time-out flag tells then. Its owner must be whoever wants to know: what is bought
// belongs to the app, not to a screen.
class [[nodiscard]] Call {
 public:
  using Fields = std::vector<std::pair<QString, QString>>;

  Call(const char* verb, const QString& address) : verb_(verb), address_(address), changes_(verb_ != "GET") {}

  template <class Record>
  Call& Body(const Record& record) {
    return Text(ToJson(record));
  }
  Call& Body(const Json& json) { return Text(JsonText(json)); }
  Call& Text(const QByteArray& body) { return Set(&Call::body_, body); }
  Call& Text(const QString& body) { return Text(body.toUtf8()); }
  Call& Form(const Fields& fields);
  // The text that the signature covers, where it isn't the body.
  Call& Signs(const Json& json) { return Set(&Call::signed_, JsonText(json)); }

  Call& Headers(EHeaderType type) { return Set(&Call::headers_, type); }
  Call& NoHeaders() { return Set(&Call::headers_, std::nullopt); }
  // For somebody who hasn't entered yet; without a token it is for who is signed in.
  Call& SpeaksFor(const QString& token) { return Set(&Call::newcomer_, token); }
  // A GET that changes something all the same, and any other that doesn't: a list with a long question.
  Call& Changes() { return Set(&Call::changes_, true); }
  Call& Reads() { return Set(&Call::changes_, false); }
  template <class... Args>
  Call& Insists(const Callback<Args...>& callback) {
    return Set(&Call::insistent_, callback.Owner());
  }

  // Seconds of silence after which it counts as unanswered; 60 unless it says otherwise.
  Call& Patience(double seconds) { return Set(&Call::patience_, seconds); }

  // After silence the very same request goes out again by itself, until so many seconds have passed.
  Call& Persists(double seconds) { return Set(&Call::persistence_, seconds); }

  Call& KeepsClock() { return Set(&Call::clock_, Never); }
  Call& AlwaysSetsClock() { return Set(&Call::clock_, AnyStatus); }  // after a refusal too
  Call& SetsClockLast() { return Set(&Call::clock_, AfterCallback); }

  Call& Quiet() {
    return AlertsFor([](int) { return false; });
  }
  Call& QuietFor(int status) {
    return AlertsFor([status](int other) { return other != status; });
  }
  Call& AlertsFor(std::function<bool(int status)> alerts) { return Set(&Call::alerts_, std::move(alerts)); }
  Call& AlertTitle(const QString& title) { return Set(&Call::title_, title); }
  Call& OffersNoUpdate() { return Set(&Call::offersUpdate_, false); }
  // What else a failure sets off, before its alert; all is empty when no reply came.
  Call& OnFailure(std::function<void(const BaseResponse&)> then) {
    return Set(&Call::onFailure_, std::move(then));
  }

  Call& KeepsRefusedReply() { return Set(&Call::keepsRefused_, true); }
  // For replies so large that reading them would hold up a frame.
  Call& ReadsInBackground() { return Set(&Call::inBackground_, true); }

  void Answer(Callback<bool> callback) {
    Answer<BaseResponse>([callback](auto& reply) { callback(reply.success); });
  }
  void Answer(Callback<bool, bool> callback) {
    Answer<BaseResponse>([callback](auto& reply) { callback(reply.success, reply.timedOut); });
  }
  template <class T>
  void Answer(Callback<bool, T> callback) {
    Answer<std::decay_t<T>>([callback](auto& reply) { callback(reply.success, Payload<T>(reply)); });
  }
  template <class T>
  void Answer(Callback<bool, T, bool> callback) {
    Answer<std::decay_t<T>>(
        [callback](auto& reply) { callback(reply.success, Payload<T>(reply), reply.timedOut); });
  }
  // For callbacks of any other shape: the function gets a const Answered<T>& and makes the call.
  template <class T, class Function>
  void Answer(Function answer) {
    Prepare();
    Send([call = *this, answer](const WebReply& reply) {
      const QByteArray text = reply.body;
      const bool sent = WasSent(reply);
      const auto finish = [call, answer, text, sent,
                           arrived = reply.arrived](std::optional<Answered<T>> reply) {
        Answered<T> result;
        if (call.HasLeft()) return call.Tell([&] { answer(std::as_const(result)); });
        if (!reply && sent && Clock::Running() < call.persistsUntil_)
          return void(Frames::After(qApp, 0.5, [call, answer] { Call(call).template Answer<T>(answer); }));
        const bool success = call.Judge(reply ? &*reply : nullptr, text, arrived);
        if (!reply && sent && call.insistent_)
          return call.AskPlayer([call, answer](bool again) {
            if (again && !call.HasLeft()) return Call(call).Repeats().template Answer<T>(answer);
            Answered<T> none;
            none.timedOut = !call.HasLeft();
            call.Tell([&] { answer(std::as_const(none)); });
            call.AfterRepeat();
          });
        if (reply && (success || call.keepsRefused_)) {
          result = std::move(*reply);
        } else if (reply) {
          result.status = reply->status;
          result.message = reply->message;
        }
        result.success = success;
        result.timedOut = !reply && sent;
        result.text = text;
        call.Tell([&] {
          const QScopedValueRollback silence(isUnanswered_, result.timedOut);
          answer(std::as_const(result));
        });
        if (call.isRepeat_) call.AfterRepeat();
        if (success) call.MoveClock(AfterCallback, result);
      };
      if (call.inBackground_)
        InBackground(
            qApp, [text] { return Read<T>(text); }, finish);
      else
        finish(Read<T>(text));
    });
  }
  // The reply as it came, for calls with a judgement of their own. Nobody need listen.
  void Send(std::function<void(const WebReply&)> answer = [](const WebReply&) {});
  static bool WasSent(const WebReply& reply) { return reply.status != kNotSent; }
  // The callback that runs right now hears of silence, or of a reply that can't be read.
  static bool IsUnanswered() { return isUnanswered_; }

 private:
  static constexpr int kNotSent = -1;
  enum Clocking { OnSuccess, AnyStatus, AfterCallback, Never };

  template <class Field, class Value>
  Call& Set(Field Call::*field, Value&& value) {
    this->*field = std::forward<Value>(value);
    return *this;
  }

  template <class T>
  static const std::decay_t<T>& Payload(const Answered<std::decay_t<T>>& reply) {
    if constexpr (std::is_base_of_v<BaseResponse, std::decay_t<T>>)
      return reply;
    else
      return reply.data;
  }

  // A success that lacks the part it should bring can't be read; a list may be missing when it is empty.
  template <class T>
  static std::optional<Answered<T>> Read(const QByteArray& text) {
    constexpr bool isWhole = std::is_base_of_v<BaseResponse, T>;
    using Wire = std::conditional_t<isWhole, T, DataResponse<T>>;
    std::optional<Wire> wire = FromJson<Wire>(text);
    if (!wire) return std::nullopt;
    if constexpr (requires { wire->data.has_value(); })
      if (wire->status == 200 && !wire->data && WireTypeOf<T>::value.kind != WireType::List)
        return std::nullopt;
    Answered<T> reply;
    if constexpr (isWhole) {
      static_cast<T&>(reply) = std::move(*wire);
    } else {
      static_cast<BaseResponse&>(reply) = *wire;
      if (wire->data) reply.data = std::move(*wire->data);
    }
    return reply;
  }

  // Signs the request, once: a repeat is the same to the letter. Without a session there is none.
  void Prepare();
  // Whoever has asked isn't signed in any more.
  bool HasLeft() const;
  void AskPlayer(std::function<void(bool again)> then) const;
  Call& Repeats() { return Set(&Call::isRepeat_, true); }
  void AfterRepeat() const;
  // Moves the clock and raises the alerts; true for a success.
  bool Judge(const BaseResponse* reply, const QByteArray& text, bool hasArrived) const;
  void MoveClock(Clocking now, const BaseResponse& reply) const;
  void Tell(const std::function<void()>& callback) const;

  QByteArray verb_;
  QString address_;
  QByteArray body_, contentType_ = "application/json";
  std::optional<QByteArray> signed_;
  std::optional<EHeaderType> headers_ = EHeaderType::Generic;
  bool changes_, offersUpdate_ = true, keepsRefused_ = false, inBackground_ = false, isRepeat_ = false;
  double patience_ = WebRequest().patience, persistence_ = 0;
  qint64 persistsUntil_ = 0;
  Clocking clock_ = OnSuccess;
  std::function<bool(int)> alerts_;
  std::function<void(const BaseResponse&)> onFailure_;
  QString title_ = "Warning";
  QPointer<QObject> insistent_;  // who wants to know how it ended
  std::optional<WebRequest> request_;
  QString newcomer_, session_;
  inline static bool isUnanswered_ = false;
};

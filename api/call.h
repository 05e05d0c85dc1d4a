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

// The result of a call. If T derives from BaseResponse, this struct has all fields of T. Otherwise, T is the
// type of the reply's "data" field, which is stored in `data`. After a failure, only `status` and `message`
// are set from the reply.
template <class T, bool = std::is_base_of_v<BaseResponse, T>>
struct CallResult : T {
  bool success = false;
  bool timedOut = false;  // there was no reply, or it was unreadable
  QByteArray text;        // the raw reply
};
template <class T>
struct CallResult<T, false> : BaseResponse {
  T data{};
  bool success = false;
  bool timedOut = false;
  QByteArray text;
};

// A request to the game server, and how to handle its reply. By default, status 200 is a success and updates
// ServerClock. Any other status is a failure and shows a "Warning" alert. A missing or unreadable reply is a
// failure with the `timedOut` flag. A call only specifies exceptions to these defaults:
//
//   Get(Config().remoteConfigURLForStaging, "/levels").Answer(callback);
//   Post(Config().remoteConfigURLForTrade, "v5/trade").Body(body).AlwaysSetsClock().Answer(callback);
//
// The callback runs exactly once, unless its owner has been destroyed. Without a session, nothing is sent,
// and the callback gets a failure in the next frame. If the user signs out or switches accounts before the
// reply arrives, the callback gets a failure, too, and no alert is shown.
//
// After a timeout, the app can't know whether the server has processed the request. For most calls that
// change the user's cards, coins or other items, it therefore asks the user whether to retry:
//
//   Post(…, "/buy").Body(body).OffersRetry(callback).Answer(callback);
//
// An alert asks the user whether to retry. RELOAD sends the identical request again. If the server has
// already processed the request, it only repeats its reply, so nothing is bought twice. The callback runs
// once the outcome is final. After a failure, the callback needn't show a message: either the server's
// message has been shown, or the user has declined to retry, in which case `timedOut` is set. The callback's
// owner must live long enough to handle the outcome. For a purchase, use an object that lives as long as the
// app, not a screen. If an alert would interrupt a game, use RetriesFor() instead.
class [[nodiscard]] Call {
 public:
  using Fields = std::vector<std::pair<QString, QString>>;

  Call(const char* verb, const QString& url) : verb_(verb), url_(url), changes_(verb_ != "GET") {}

  template <class Record>
  Call& Body(const Record& record) {
    return Text(ToJson(record));
  }
  Call& Body(const Json& json) { return Text(JsonText(json)); }
  Call& Text(const QByteArray& body) { return Set(&Call::body_, body); }
  Call& Text(const QString& body) { return Text(body.toUtf8()); }
  Call& Form(const Fields& fields);
  // Computes the request's signature from `json` instead of from the body.
  Call& Signs(const Json& json) { return Set(&Call::signed_, JsonText(json)); }

  Call& Headers(EHeaderType type) { return Set(&Call::headers_, type); }
  Call& NoHeaders() { return Set(&Call::headers_, std::nullopt); }
  // Sends the request with the session token of an account that the user hasn't finished signing in to. With
  // an empty token, the current session is used.
  Call& WithToken(const QString& token) { return Set(&Call::token_, token); }
  // By default, GET requests count as read-only, and all others as changing data on the server. Changes() and
  // Reads() override that, for example for a search that is sent as a POST request.
  Call& Changes() { return Set(&Call::changes_, true); }
  Call& Reads() { return Set(&Call::changes_, false); }
  template <class... Args>
  Call& OffersRetry(const Callback<Args...>& callback) {
    return Set(&Call::retryOwner_, callback.Owner());
  }

  // Sets the timeout in seconds. The default is 60.
  Call& Timeout(double seconds) { return Set(&Call::timeout_, seconds); }

  // After a timeout, resends the identical request without asking the user, for up to `seconds` after the
  // first attempt.
  Call& RetriesFor(double seconds) { return Set(&Call::retrySeconds_, seconds); }

  Call& NeverSetsClock() { return Set(&Call::clockPolicy_, Never); }
  // updates ServerClock even if the call fails
  Call& AlwaysSetsClock() { return Set(&Call::clockPolicy_, AnyStatus); }
  Call& SetsClockAfterCallback() { return Set(&Call::clockPolicy_, AfterCallback); }

  Call& WithoutAlerts() {
    return AlertsFor([](int) { return false; });
  }
  Call& WithoutAlertFor(int status) {
    return AlertsFor([status](int other) { return other != status; });
  }
  Call& AlertsFor(std::function<bool(int status)> alerts) { return Set(&Call::alerts_, std::move(alerts)); }
  Call& AlertTitle(const QString& title) { return Set(&Call::title_, title); }
  Call& OffersNoUpdate() { return Set(&Call::offersUpdate_, false); }
  // Sets a handler for failures, which runs before an alert is shown. If there was no reply, the handler gets
  // an empty response.
  Call& OnFailure(std::function<void(const BaseResponse&)> then) {
    return Set(&Call::onFailure_, std::move(then));
  }

  Call& KeepsDataOnError() { return Set(&Call::keepsDataOnError_, true); }
  // Parses the reply on a background thread, for replies so large that parsing them would delay a frame.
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
  // For callbacks that the overloads above don't support: `answer` gets a const CallResult<T>& and must run
  // the callback itself.
  template <class T, class Function>
  void Answer(Function answer) {
    Prepare();
    Send([call = *this, answer](const WebReply& raw) {
      const auto finish = [call, answer, raw](std::optional<CallResult<T>> reply) {
        call.Finish(answer, raw, std::move(reply));
      };
      if (call.inBackground_)
        RunInBackground(
            qApp, [text = raw.body] { return Read<T>(text); }, finish);
      else
        finish(Read<T>(raw.body));
    });
  }
  // Sends the request and passes the raw reply to `answer`, for calls that parse it themselves.
  void Send(std::function<void(const WebReply&)> answer = [](const WebReply&) {});
  static bool WasSent(const WebReply& reply) { return reply.status != kNotSent; }
  // For use in callbacks: returns true if the call has timed out or got an unreadable reply.
  static bool HasTimedOut() { return hasTimedOut_; }

 private:
  static constexpr int kNotSent = -1;
  enum ClockPolicy { OnSuccess, AnyStatus, AfterCallback, Never };

  template <class Field, class Value>
  Call& Set(Field Call::*field, Value&& value) {
    this->*field = std::forward<Value>(value);
    return *this;
  }

  template <class T>
  static const std::decay_t<T>& Payload(const CallResult<std::decay_t<T>>& reply) {
    if constexpr (std::is_base_of_v<BaseResponse, std::decay_t<T>>)
      return reply;
    else
      return reply.data;
  }

  // Parses a reply. Returns nullopt if it is unreadable, or if it reports success but lacks the expected
  // "data". Lists are exempt, because the server may omit empty ones.
  template <class T>
  static std::optional<CallResult<T>> Read(const QByteArray& text) {
    constexpr bool isCompleteReply = std::is_base_of_v<BaseResponse, T>;
    using Wire = std::conditional_t<isCompleteReply, T, DataResponse<T>>;
    std::optional<Wire> wire = FromJson<Wire>(text);
    if (!wire) return std::nullopt;
    if constexpr (requires { wire->data.has_value(); })
      if (wire->status == 200 && !wire->data && WireTypeOf<T>::value.kind != WireType::List)
        return std::nullopt;
    CallResult<T> reply;
    if constexpr (isCompleteReply) {
      static_cast<T&>(reply) = std::move(*wire);
    } else {
      static_cast<BaseResponse&>(reply) = *wire;
      if (wire->data) reply.data = std::move(*wire->data);
    }
    return reply;
  }

  // Completes the call, or retries it after a timeout. `reply` is the parsed reply, or nullopt if there was
  // none, or it was unreadable.
  template <class T, class Function>
  void Finish(const Function& answer, const WebReply& raw, std::optional<CallResult<T>> reply) const {
    if (IsFromOldSession()) return Fail<T>(answer, false);
    const bool timedOut = !reply && WasSent(raw);
    if (timedOut && Clock::SinceStart() < retryUntil_) {
      Frames::After(qApp, 0.5, [call = *this, answer] { Call(call).Answer<T>(answer); });
      return;
    }
    const bool success = CheckReply(reply ? &*reply : nullptr, raw.body, raw.arrived);
    if (timedOut && retryOwner_) return OfferRetry<T>(answer);

    CallResult<T> result;
    if (reply && (success || keepsDataOnError_)) {
      result = std::move(*reply);
    } else if (reply) {
      result.status = reply->status;
      result.message = reply->message;
    }
    result.success = success;
    result.timedOut = timedOut;
    result.text = raw.body;
    RunCallback([&] {
      const QScopedValueRollback rollback(hasTimedOut_, timedOut);
      answer(std::as_const(result));
    });
    if (isRetry_) NotifyRetried();
    if (success) UpdateServerClock(AfterCallback, result);
  }

  // Asks the user whether to retry after a timeout. If they decline, the call fails.
  template <class T, class Function>
  void OfferRetry(const Function& answer) const {
    AskUserToRetry([call = *this, answer](bool retry) {
      if (retry && !call.IsFromOldSession()) return Call(call).AsRetry().Answer<T>(answer);
      call.Fail<T>(answer, !call.IsFromOldSession());
      call.NotifyRetried();
    });
  }

  // Passes a failure without a reply to the callback.
  template <class T, class Function>
  void Fail(const Function& answer, bool timedOut) const {
    CallResult<T> failure;
    failure.timedOut = timedOut;
    RunCallback([&] { answer(std::as_const(failure)); });
  }

  // Builds and signs the request. Does nothing on a retry, so that the identical request is sent. Without a
  // session, `request_` stays empty.
  void Prepare();
  // Returns true if the user has signed out or switched accounts since the request was sent.
  bool IsFromOldSession() const;
  void AskUserToRetry(std::function<void(bool retry)> then) const;
  Call& AsRetry() { return Set(&Call::isRetry_, true); }
  void NotifyRetried() const;
  // Updates ServerClock. If the call failed, runs the failure handler and shows an alert, depending on the
  // call's options. Returns true if the call succeeded.
  bool CheckReply(const BaseResponse* reply, const QByteArray& text, bool hasArrived) const;
  void UpdateServerClock(ClockPolicy policy, const BaseResponse& reply) const;
  void RunCallback(const std::function<void()>& callback) const;

  QByteArray verb_;
  QString url_;
  QByteArray body_, contentType_ = "application/json";
  std::optional<QByteArray> signed_;
  std::optional<EHeaderType> headers_ = EHeaderType::Generic;
  bool changes_, offersUpdate_ = true, keepsDataOnError_ = false, inBackground_ = false, isRetry_ = false;
  double timeout_ = WebRequest().timeout, retrySeconds_ = 0;
  qint64 retryUntil_ = 0;
  ClockPolicy clockPolicy_ = OnSuccess;
  std::function<bool(int)> alerts_;
  std::function<void(const BaseResponse&)> onFailure_;
  QString title_ = "Warning";
  QPointer<QObject> retryOwner_;  // the callback's owner; only set if the call offers a retry
  std::optional<WebRequest> request_;
  QString token_, session_;
  inline static bool hasTimedOut_ = false;
};

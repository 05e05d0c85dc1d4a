#include "api/call.h"

#include "api/api_handler.h"
#include "api/hooks.h"
#include "engine/clock.h"
#include "engine/crash_reporter.h"

Call& Call::Form(const Fields& fields) {
  constexpr qint64 kTicksUntil1970 = 621'355'968'000'000'000;
  const QDateTime now = Clock::Local();
  const qint64 ticks = (now.toMSecsSinceEpoch() + now.offsetFromUtc() * 1000) * 10'000 + kTicksUntil1970;
  const QByteArray boundary = QByteArray(27, '-') + QByteArray::number(ticks, 16);
  Json signedFields = Json::object();
  body_.clear();
  for (const auto& [name, value] : fields) {
    if (name.isEmpty()) continue;
    body_ += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + name.toUtf8() + "\"\r\n\r\n" +
             value.toUtf8() + "\r\n";
    signedFields[name.toStdString()] = value;
  }
  body_ += "--" + boundary + "--";
  contentType_ = "multipart/form-data; boundary=" + boundary;
  return Signs(signedFields);
}

void Call::Prepare() {
  if (request_) return;
  retryUntil_ = Clock::SinceStart() + qint64(retrySeconds_ * 1000);
  APIHandler* api = APIHandler::GetInstance();
  session_ = token_.isEmpty() ? api->GetAuthToken() : token_;
  if (headers_ == EHeaderType::Generic && session_.isEmpty()) return;
  request_ = {.verb = verb_, .url = url_, .body = body_, .changes = changes_, .timeout = timeout_};
  if (verb_ != "GET") request_->headers.emplace_back("Content-Type", contentType_);
  if (headers_) request_->headers += api->GetHeaders(*headers_, signed_.value_or(body_), session_);
}

void Call::Send(std::function<void(const WebReply&)> answer) {
  Prepare();
  const auto deliver = [call = *this, answer = std::move(answer)](const WebReply& reply) {
    call.RunCallback([&] { answer(reply); });
  };
  if (request_) return Web::Send(*request_, deliver);
  Frames::Next(APIHandler::GetInstance(), [deliver] { deliver({.status = kNotSent}); });
}

bool Call::IsFromOldSession() const {
  return headers_ == EHeaderType::Generic && token_.isEmpty() &&
         session_ != APIHandler::GetInstance()->GetAuthToken();
}

void Call::AskUserToRetry(std::function<void(bool)> then) const {
  AskToRetry({retryOwner_, std::move(then)});
}

void Call::NotifyRetried() const { APIHandler::GetInstance()->OnRetried(); }

bool Call::CheckReply(const BaseResponse* reply, const QByteArray& text, bool hasArrived) const {
  if (!reply) {
    if (hasArrived)
      CrashReporter::Log(url_.section('?', 0, 0), text.isEmpty() ? "empty reply" : "unreadable reply");
    if (text.isEmpty() && onFailure_) onFailure_({});
    return false;
  }
  const bool success = reply->status == 200;
  UpdateServerClock(AnyStatus, *reply);
  if (success) {
    UpdateServerClock(OnSuccess, *reply);
    return true;
  }
  if (onFailure_) onFailure_(*reply);
  if (!alerts_ || alerts_(reply->status))
    APIHandler::GetInstance()->CreateAlert(title_, reply->message, reply->status,
                                           offersUpdate_ ? text : QByteArray(), session_);
  return false;
}

void Call::UpdateServerClock(ClockPolicy policy, const BaseResponse& reply) const {
  if (clockPolicy_ == policy) ServerClock::Set(reply.timestamp.toLongLong());
}

void Call::RunCallback(const std::function<void()>& callback) const {
  CrashReporter::Guard("callback of " + url_.section('?', 0, 0), callback);
}

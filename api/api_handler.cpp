#include "api/api_handler.h"

#include <QCryptographicHash>
#include <QUuid>

#include "api/device_info.h"
#include "api/file_encryptor.h"
#include "api/hooks.h"
#include "api/me.h"
#include "api/settings.h"
#include "engine/browser.h"
#include "engine/clock.h"

namespace {

APIHandler* theHandler = nullptr;

struct ForceUpdateData {
  FIELD(QString, url)
};

// Returns the app update's URL from a reply with status 426, or an empty string if there is none.
QString UpdateUrl(const QByteArray& reply) {
  const auto update = FromJson<DataResponse<std::vector<ForceUpdateData>>>(reply);
  return update && update->data && !update->data->empty() ? update->data->front().url : QString();
}

}  // namespace

APIHandler::APIHandler(QObject* parent) : QObject(parent) {
  theHandler = this;
  TrimDownloads();
}

APIHandler::~APIHandler() {
  if (theHandler == this) theHandler = nullptr;
}

APIHandler* APIHandler::GetInstance() { return theHandler; }

APIHandler::HeaderSet APIHandler::GetHeaders(EHeaderType type, const QByteArray& body, const QString& token) {
  const bool isSigned = type == EHeaderType::Login || type == EHeaderType::Generic;
  HeaderSet headers;
  QByteArray authorization;
  if (type == EHeaderType::Login) headers.emplace_back("X-Requested-With", "XMLHttpRequest");
  if (type == EHeaderType::Generic) {
    authorization = "Bearer " + token.toUtf8();
    headers.emplace_back("Authorization", authorization);
  }
  if (type != EHeaderType::None) {
    headers.emplace_back("appVersion", DeviceInfo::AppVersion().toUtf8());
    headers.emplace_back("osVersion", DeviceInfo::OsVersion().toUtf8());
    headers.emplace_back("osType", "Android");
  }
  if (isSigned) {
    const QByteArray nonce = GetNonce();
    headers.emplace_back("signature",
                         CalculateMD5Hash(authorization + Settings::AppSecret().toUtf8() + nonce + body));
    headers.emplace_back("nonce", nonce);
  }
  headers.emplace_back("appid", Settings::AppId().toUtf8());
  return headers;
}

QByteArray APIHandler::CalculateMD5Hash(const QByteArray& input) {
  return QCryptographicHash::hash(input, QCryptographicHash::Md5).toHex();
}

QByteArray APIHandler::GetNonce() {
  QDateTime now = Clock::Local();
  now.setTimeSpec(Qt::UTC);  // keeps the local time, so that the seconds since 1970 are local, too
  return QUuid::createUuid().toByteArray(QUuid::WithoutBraces) + QByteArray::number(now.toSecsSinceEpoch());
}

void APIHandler::CreateAlert(const QString& title, const QString& message, int status,
                             const QByteArray& reply, const QString& session) {
  if (status == 401 && session == GetAuthToken() && RenewGuestSession()) return;
  const bool isSessionOver = status == 401 || status == 410;
  const QString update = status == 426 ? UpdateUrl(reply) : QString();
  ShowAlert(title, message, {this, [=, this] {
                               if (isSessionOver && session == GetAuthToken()) OnSignOut();
                               if (!update.isEmpty()) OpenInBrowser(update);
                             }});
}

QString APIHandler::GetAuthToken() {
  if (authToken_.isEmpty()) authToken_ = MySession().value_or(TokenModel()).token;
  return authToken_;
}

void APIHandler::WriteToken(const TokenModel& token) {
  authToken_ = token.token;
  FileEncryptor::Write(AppConfig::Instance().TokenPath(), ToJson(token));
}

void APIHandler::GetServerTimeStamp(Callback<bool, qint64> callback) {
  Get(AppConfig::Instance().remoteConfigURLFortimeStamp)
      .WithoutAlerts()
      .Answer<BaseResponse>([callback](auto& reply) {
        callback(reply.success, reply.success ? reply.timestamp.toLongLong() : 0);
      });
}

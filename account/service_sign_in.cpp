#include "account/service_sign_in.h"

#include <QCryptographicHash>
#include <QDesktopServices>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QOAuth2AuthorizationCodeFlow>
#include <QOAuthHttpServerReplyHandler>
#include <QRandomGenerator>

#include "api/app_config.h"
#include "api/json.h"
#include "api/settings.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

std::function<bool(const QUrl&)> ServiceSignIn::openInBrowser = &QDesktopServices::openUrl;

namespace {

constexpr auto kUrlSafe = QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals;

// Returns a random secret for this sign-in (PKCE). Without it, an intercepted authorization code is useless.
QByteArray MakeVerifier() {
  quint32 random[8];
  QRandomGenerator::system()->fillRange(random);
  return QByteArray(reinterpret_cast<const char*>(random), sizeof random).toBase64(kUrlSafe);
}

}  // namespace

QString ServiceSignIn::Grant::Claim(const char* name) const {
  const QByteArray claims = QByteArray::fromBase64(idToken.section('.', 1, 1).toLatin1(), kUrlSafe);
  const Json json = Json::parse(claims.toStdString(), nullptr, false);
  return json.is_object() ? json.value(name, QString()) : QString();
}

void ServiceSignIn::Ask(QQuickItem* panel, const Service& service, Answer answer) {
  auto* dialog = Templates::Create<ServiceSignIn>(
      "Prefabs/Login/ServiceSignIn", UIManager::Instance()->UINatigationController->topCanvasTrans);
  dialog->answer = std::move(answer);
  connect(panel, &QObject::destroyed, dialog, &ServiceSignIn::CancelButtonAction);
  dialog->Start(service);
}

void ServiceSignIn::Start(const Service& requested) {
  service = requested.name;
  emit changed();
  const QString serviceUrl = AppConfig::FillPlaceholders(Settings::ServiceUrl(requested.name));
  auto* network = new QNetworkAccessManager(this);
  network->setTransferTimeout(60000);
  auto* flow =
      new QOAuth2AuthorizationCodeFlow(Settings::ServiceKey(requested.name), QUrl(serviceUrl + "/authorize"),
                                       QUrl(serviceUrl + "/token"), network, this);
  auto* replyHandler = new QOAuthHttpServerReplyHandler(QHostAddress::LocalHost, 0, this);
  replyHandler->setCallbackText("<h1>You can go back to the app now.</h1>");
  // Connect this handler before setReplyHandler() connects the flow's handler. Handlers run in the order in
  // which they were connected, so this one can keep the flow from requesting tokens.
  connect(replyHandler, &QAbstractOAuthReplyHandler::callbackReceived, this,
          [=, this](const QVariantMap& values) {
            if (values.value("state") != flow->state()) return;  // the reply belongs to another request
            Stage::Get()->Window()->requestActivate();
            grant.code = values.value("code").toString();
            grant.idToken = values.value("id_token").toString();
            if (!grant.code.isEmpty() && requested.hasToken) return;
            disconnect(replyHandler, nullptr, flow, nullptr);
            Finish(grant.code.isEmpty() ? nullptr : &grant);
          });
  flow->setReplyHandler(replyHandler);
  flow->setScope(requested.scope);
  // Replaces the parameters instead of adding them, because newer versions of Qt have already added their own
  // PKCE challenge.
  flow->setModifyParametersFunction(
      [verifier = MakeVerifier()](QAbstractOAuth::Stage stage, auto* parameters) {
        if (stage == QAbstractOAuth::Stage::RequestingAuthorization) {
          parameters->replace("code_challenge_method", "S256");
          parameters->replace(
              "code_challenge",
              QString::fromLatin1(
                  QCryptographicHash::hash(verifier, QCryptographicHash::Sha256).toBase64(kUrlSafe)));
        } else if (stage == QAbstractOAuth::Stage::RequestingAccessToken) {
          parameters->replace("code_verifier", QString::fromLatin1(verifier));
        }
      });

  connect(replyHandler, &QAbstractOAuthReplyHandler::tokensReceived, this, [this](const QVariantMap& tokens) {
    grant.accessToken = tokens.value("access_token").toString();
    grant.idToken = tokens.value("id_token").toString();
  });
  // Queued, so that this runs after the tokens have been read from the reply.
  connect(
      network, &QNetworkAccessManager::finished, this,
      [this] { Finish(grant.accessToken.isEmpty() ? nullptr : &grant); }, Qt::QueuedConnection);
  connect(flow, &QAbstractOAuth::authorizeWithBrowser, this, [this](const QUrl& url) {
    page = url;
    OpenPage();
  });
  flow->grant();
}

void ServiceSignIn::OpenPage() {
  isPageOpen = openInBrowser(page);
  emit changed();
}

void ServiceSignIn::Finish(const Grant* grant) {
  const Answer callback = std::exchange(answer, {});
  if (!callback) return;
  callback(grant);
  Destroy(this);
}

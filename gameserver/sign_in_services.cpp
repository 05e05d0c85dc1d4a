#include "gameserver/sign_in_services.h"

#include <QCryptographicHash>
#include <QMessageAuthenticationCode>
#include <QRandomGenerator>
#include <QUrlQuery>

#include "api/settings.h"

namespace {

constexpr auto kUrlSafe = QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals;

struct Person {
  const char *service, *provider, *id, *firstName, *lastName, *email;
};
constexpr Person kPeople[] = {
    {"Facebook", "Facebook", "1000451", "Alex", "Rivers", "alex.rivers@example.com"},
    {"Google", "GooglePlus", "2000738", "Sam", "Hollis", "sam.hollis@example.com"},
    {"Apple", "Apple", "3000112", "Kim", "Dorsey", "kim.dorsey@example.com"},
};

Person UserOf(const QString& service) {
  for (const Person& person : kPeople)
    if (service == person.service) return person;
  Refuse("Service not found.", 404);
}

QString Hash(const QByteArray& secret) {
  return QCryptographicHash::hash(secret, QCryptographicHash::Sha256).toBase64(kUrlSafe);
}

// Creates an authorization code or token for signing in with an external service. Stores only its hash.
QByteArray IssueCredential(ServerCall& call, const Person& person, const QString& kind,
                           const QString& challenge = {}, const QByteArray& prefix = {}) {
  quint32 random[8];
  QRandomGenerator::system()->fillRange(random);
  const QByteArray value =
      prefix + QByteArray(reinterpret_cast<const char*>(random), sizeof random).toBase64(kUrlSafe);
  call.db.Run("insert into consent (value, service, kind, challenge) values (?, ?, ?, ?)",
              {Hash(value), person.service, kind, challenge});
  return value;
}

QByteArray IdentityToken(ServerCall& call, const Person& person) {
  const Json claims = {{"sub", person.id},
                       {"given_name", person.firstName},
                       {"family_name", person.lastName},
                       {"email", person.email}};
  const QByteArray head = QByteArray(R"({"typ":"JWT"})").toBase64(kUrlSafe);
  return IssueCredential(call, person, "identity", {},
                         head + '.' + JsonText(claims).toBase64(kUrlSafe) + '.');
}

constexpr auto kPage =
    R"(<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>%1</title><style>
body{background:#0b1020;color:#fff;font:18px Roboto,sans-serif;display:grid;place-items:center;min-height:95vh}
main{background:#16213f;border:1px solid #2c3a66;border-radius:20px;padding:40px;max-width:420px;text-align:center}
a{display:block;margin:14px;padding:16px;border-radius:12px;text-decoration:none;color:#fff;background:#22305c}
a.yes{background:#f99d30;color:#1b1206;font-weight:bold}a.small{background:none;color:#8fa0cc;font-size:14px}
</style><main><h1>%1</h1><p>This page is a stand-in for %1.</p>
<p>%2, do you want to share your name, email address, and picture with ZKL?</p>
<a class="yes" id="agree" href="%3">Allow</a><a id="refuse" href="%4">Don't allow</a>
<a class="small" id="fail" href="%5">Simulate an error</a></main>)";

// The consent page that the browser shows. Each of its buttons leads back to the app.
Reply ShowConsentPage(ServerCall& call) {
  const Person person = UserOf(call.PathParameter("service"));
  const QUrl appUrl(call.Query("redirect_uri"));
  if (call.Query("client_id") != Settings::ServiceKey(person.service) || appUrl.scheme() != "http" ||
      !QStringList{"127.0.0.1", "localhost"}.contains(appUrl.host()))
    Refuse("This app isn't registered.", 403);
  const auto redirectUrl = [&](const QList<std::pair<QString, QString>>& values) {
    QUrlQuery query{{"state", call.Query("state")}};
    for (const auto& [key, value] : values) query.addQueryItem(key, value);
    QUrl url = appUrl;
    url.setQuery(query);
    return QString::fromLatin1(url.toEncoded()).toHtmlEscaped();
  };
  QList<std::pair<QString, QString>> consent = {
      {"code", IssueCredential(call, person, "code", call.Query("code_challenge"))}};
  if (call.PathParameter("service") == "Apple") consent.append({"id_token", IdentityToken(call, person)});
  return Reply::File(
      QString(kPage)
          .arg(person.service, person.firstName, redirectUrl(consent),
               redirectUrl({{"error", "access_denied"}}), redirectUrl({{"error", "server_error"}}))
          .toUtf8(),
      "text/html; charset=utf-8");
}

// Exchanges an authorization code for tokens. The code verifier proves that the same app requested the code.
Reply ExchangeCode(ServerCall& call) {
  const Person person = UserOf(call.PathParameter("service"));
  const bool isCodeValid = call.db.Run(
      "delete from consent where value = ? and service = ? and kind = 'code' and challenge = ?",
      {Hash(call.Query("code").toUtf8()), person.service, Hash(call.Query("code_verifier").toUtf8())});
  if (!isCodeValid) Refuse("invalid_grant");
  return Reply()
      .With("access_token", IssueCredential(call, person, "access").toStdString())
      .With("id_token", IdentityToken(call, person).toStdString())
      .With("token_type", "bearer");
}

Person UserOfProfile(ServerCall& call) {
  const Person person = UserOf("Facebook");
  const QByteArray token = call.authorization.mid(int(strlen("Bearer ")));
  const QByteArray proof =
      QMessageAuthenticationCode::hash(token, Settings::ServiceKey("FacebookSecret").toUtf8(),
                                       QCryptographicHash::Sha256)
          .toHex();
  if (!IsCredentialValid(call.db, person.provider, person.id, token) ||
      call.Query("appsecret_proof") != proof)
    Refuse("The access token isn't valid.", 401);
  return person;
}

}  // namespace

bool IsCredentialValid(Database& db, const QString& provider, const QString& user,
                       const QString& credential) {
  for (const Person& person : kPeople)
    if (provider == person.provider && user == person.id)
      return db.Number("select count(*) from consent where value = ? and service = ?",
                       {Hash(credential.toUtf8()), person.service});
  return false;
}

void AddSignInServices(Calls& calls) {
  calls.db.CreateTables(
      "create table if not exists consent (value text primary key, service text, kind text, challenge text)");
  calls.Get("/services/:service/authorize", ShowConsentPage, Auth::None);
  calls.Post("/services/:service/token", ExchangeCode, Auth::None);
  calls.Get(
      "/services/Apple/credential-state",
      [](ServerCall& call) {
        return Reply().With("state", call.Query("user") == UserOf("Apple").id ? "authorized" : "notFound");
      },
      Auth::None);
  calls.Get(
      "/services/Facebook/me",
      [](ServerCall& call) {
        const Person person = UserOfProfile(call);
        return Reply()
            .With("id", person.id)
            .With("first_name", person.firstName)
            .With("last_name", person.lastName)
            .With("email", person.email);
      },
      Auth::None);
  calls.Get(
      "/services/Facebook/me/picture",
      [](ServerCall& call) -> Reply {
        UserOfProfile(call);
        return Json{{"url", "{elsewhere}/pictures/avatar_7.png"}};
      },
      Auth::None);
}

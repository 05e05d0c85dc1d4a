#pragma once
#include <curl/curl.h>

#include <QCryptographicHash>
#include <QTemporaryDir>
#include <QUuid>
#include <map>

#include "engine/clock.h"
#include "gameserver/core/database.h"
#include "gameserver/game_server.h"

// Returns a nonce in the app's format. The same `name` always gives the same nonce.
inline QByteArray Nonce(const QByteArray& name = QUuid::createUuid().toByteArray()) {
  return QUuid::createUuidV5(QUuid(), name).toByteArray(QUuid::WithoutBraces) + "1800000000";
}

// A minimal API client that signs its requests and parses the replies.
struct ApiClient {
  GameServer& server;
  std::string token = {};
  QByteArray secret = "secret", appId = "app", nonce = {}, signature = {};
  std::string text = {};         // the raw text of the last reply
  std::string contentType = {};  // the Content-Type header of the last reply
  CURLcode outcome = CURLE_OK;

  Json Ask(const char* verb, const QString& path, const Json& body = {}) {
    return Send(verb, path, body.is_null() ? QByteArray() : QByteArray::fromStdString(body.dump()));
  }

  Json Data(const char* verb, const QString& path, const Json& body = {}) {
    return Ask(verb, path, body)["data"];
  }

  // Returns only the reply's status. `attributes` are the values for the request.
  int Status(const char* verb, const QString& path, const Json& attributes = nullptr) {
    return Ask(verb, path, attributes.is_null() ? Json() : Json{{"attributes", attributes}})["status"];
  }

  Json Send(const char* verb, const QString& path, const QByteArray& body, QByteArray signedText = {},
            const QByteArray& type = "application/json") {
    if (signedText.isNull()) signedText = body;
    const QByteArray authorization = token.empty() ? "" : "Bearer " + QByteArray::fromStdString(token);
    const QByteArray requestNonce = nonce.isNull() ? Nonce() : nonce;
    const QByteArray requestSignature =
        signature.isNull() ? QCryptographicHash::hash(authorization + secret + requestNonce + signedText,
                                                      QCryptographicHash::Md5)
                                 .toHex()
                           : signature;
    curl_slist* headers = nullptr;
    for (const QByteArray& header :
         {"Authorization: " + authorization, "nonce: " + requestNonce, "signature: " + requestSignature,
          "appid: " + appId, "Content-Type: " + type}) {
      headers = curl_slist_append(headers, header.constData());
    }
    CURL* curl = curl_easy_init();
    const QByteArray url = (server.Address() + path).toUtf8();
    text.clear();
    curl_easy_setopt(curl, CURLOPT_URL, url.constData());
    curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, verb);
    if (strcmp(verb, "GET") != 0) {
      curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, long(body.size()));
      curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.constData());
    }
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &text);
    curl_easy_setopt(
        curl, CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* output) {
          static_cast<std::string*>(output)->append(data, size * count);
          return size * count;
        });
    outcome = curl_easy_perform(curl);
    const char* replyType = nullptr;
    curl_easy_getinfo(curl, CURLINFO_CONTENT_TYPE, &replyType);
    contentType = replyType ? replyType : "";
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
    return Json::parse(text, nullptr, false);
  }

  // Updates the user's profile with a multipart form, as the app does.
  Json Tell(const Json& attributes) {
    const std::string value = attributes.dump();
    const QByteArray form = "--xx\r\nContent-Disposition: form-data; name=\"attributes\"\r\n\r\n" +
                            QByteArray::fromStdString(value) + "\r\n--xx--";
    return Send("PUT", "/user/v5/user", form, QByteArray::fromStdString(Json{{"attributes", value}}.dump()),
                "multipart/form-data; boundary=xx");
  }

  ApiClient& PlayAsGuest(const char* id = "guest-1") {
    token.clear();
    token =
        Ask("POST", "/sign-in/login", {{"loginType", "guest"}, {"guestId", id}})["data"].value("token", "");
    return *this;
  }
  // Signs in as the demo user, who has played for a while and has cards and friends.
  ApiClient& PlayAsDemo() {
    token.clear();
    token = Ask("POST", "/sign-in/login",
                {{"loginType", "byUserName"},
                 {"username", "demo@example.com"},
                 {"password", "demo"}})["data"]["token"];
    return *this;
  }
  Json Me() { return Ask("GET", "/user/v4/user")["data"]; }
  int Coins() { return Me()["score"]["coins"]; }
  // Buys a pack or a box with coins. Returns the whole reply.
  Json Buy(const Json& item, int quantity = 1, const char* type = "pack") {
    return Ask("POST", "/inventory/v3/buy/with/coin",
               {{"attributes", {{"item_id", item}, {"type", type}, {"quantity", quantity}}}});
  }
  void BuyRookiePack() { Buy("5001"); }
  Json BuyBattlePack(const char* offer = "5902") { return Buy(offer)["data"]["pack_info"]; }

  // Returns how much of each reward type the user owns. Only unopened packs count, and VIP time is in whole
  // hours.
  std::map<std::string, qint64> Belongings() {
    const std::string id = Me()["user_id"];
    std::map<std::string, qint64> owned;
    server.WithDatabase([&](Database& db) {
      const Json row = db.Row(
          R"(select coins, b_cvrs as sleeves, i_cvrs as hard_covers, spins as free_spin, xp, boxes,
               packs + (select count(*) from pack where user = u.id and not opened) as packs,
               (max(0, vip_until - now()) + 60) / 3600 as vip from user u where id = ?)",
          {std::stoi(id)});
      for (const auto& [name, count] : row.items()) owned[name] = count;
    });
    return owned;
  }
};

// A request, and the status that the server should reply with.
struct StatusCase {
  const char* what;
  int status;
  ApiClient& user;
  const char* verb;
  QString path;
  Json attributes;
};

inline QString Id(const Json& text) { return QString::fromStdString(text.get<std::string>()); }

// Options for a server that saves nothing on disk. Also stops the clock at noon, unless the test has already
// set it, so that only Advance() moves the server's time.
inline GameServer::Options InMemory() {
  if (!Clock::IsSimulated())
    Clock::Simulate(QDateTime(QDate(2026, 12, 28), QTime(12, 0)).toMSecsSinceEpoch());
  return {.folder = {}, .appSecret = "secret", .appId = "app"};
}

// The same, but the server saves its database in `folder`.
inline GameServer::Options OnDisk(const QTemporaryDir& folder) {
  GameServer::Options options = InMemory();
  options.folder = folder.path();
  return options;
}

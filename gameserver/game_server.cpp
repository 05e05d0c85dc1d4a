#include "gameserver/game_server.h"

#include <QCryptographicHash>
#include <QLoggingCategory>
#include <QRegularExpression>
#include <functional>
#include <mutex>

#include "api/json.h"
#include "gameserver/account.h"
#include "gameserver/activities.h"
#include "gameserver/ad_service.h"
#include "gameserver/auctions.h"
#include "gameserver/battle_room.h"
#include "gameserver/card_hunter.h"
#include "gameserver/chat_service.h"
#include "gameserver/collection.h"
#include "gameserver/collector_trades.h"
#include "gameserver/collectors.h"
#include "gameserver/contests.h"
#include "gameserver/core/backups.h"
#include "gameserver/core/calls.h"
#include "gameserver/core/reply_store.h"
#include "gameserver/core/server_time.h"
#include "gameserver/core/web_socket_server.h"
#include "gameserver/demo_account.h"
#include "gameserver/home.h"
#include "gameserver/league/league.h"
#include "gameserver/league/news.h"
#include "gameserver/mini_games.h"
#include "gameserver/pack_wars.h"
#include "gameserver/pictures.h"
#include "gameserver/purchases.h"
#include "gameserver/sign_in_services.h"
#include "gameserver/small_talk.h"
#include "gameserver/social.h"
#include "gameserver/store.h"
#include "gameserver/town.h"
#include "gameserver/trading.h"

Q_DECLARE_LOGGING_CATEGORY(serverLog)

struct GameServer::State {
  explicit State(const Options& options);

  // These functions process a request, in this order.
  HttpReply Answer(const HttpRequest& request);
  Reply ProcessCall(const HttpRequest& request);
  std::unique_lock<std::mutex> Lock();
  QByteArray CheckSignature(const HttpRequest& request, Auth auth, const Json& body);
  void FindUser(Auth auth, ServerCall& call);
  void RunScheduledTasks(ServerCall& call);
  HttpReply Write(int status, const QString& message, const Json& data, const Json& extraFields) const;

  // Processes a WebSocket message like all other calls, in a transaction.
  void ProcessMessage(int user, const std::function<void(ServerCall&)>& act);

  qint64 Now() const { return time.Now(); }

  const Options options;
  ServerTime time;
  Restored restored;
  QString backupError;  // see GameServer::BackupError()
  Database db = OpenDatabase(
      options.folder, [this] { return Now() / 1000; }, restored);
  Calls calls{db, options.appSecret, options.mail};
  ReplyStore replies{db};
  std::mutex databaseMutex;
  bool hasCollectors = false;

  Pictures pictures{[this](const std::function<void(Database&)>& look) {
                      const auto lock = Lock();
                      look(db);
                    },
                    options.pictures};
  WebSocketServer webSockets{UserOfToken, std::bind_front(&State::ProcessMessage, this)};

  // Declared last, so that its threads end before the members they use are destroyed.
  std::unique_ptr<HttpServer> httpServer;
};

GameServer::State::State(const Options& options) : options(options) {
  Transaction transaction(db);
  time.Load(db);  // first, so that upgrades can use the time
  GenerateLeague(db);
  // The scheduled tasks of all features run in this order.
  AddAccount(calls);
  AddSignInServices(calls);
  AddCollection(calls);
  AddStore(calls);
  AddPurchases(calls);
  AddAdService(calls);
  AddActivities(calls);
  AddHome(calls);
  AddSocial(calls, EndTradesWith);
  AddSmallTalk(calls);
  AddNews(calls);
  AddCollectorAnswers(calls);
  AddTrading(calls);
  AddDemoAccount(calls);
  AddCollectorTrades(calls);
  AddAuctions(calls);
  AddContests(calls);
  AddPackWars(calls);
  AddMiniGames(calls);
  AddCardHunter(calls);
  AddConversations(calls);
  AddChatService(webSockets);
  AddBattleRooms(webSockets, calls);
  calls.Get(
      "{remoteConfigURLFortimeStamp}", [this](ServerCall&) { return Reply().With("timestamp", Now()); },
      Auth::None);
  replies.CreateTable();
  replies.DeleteOld(Now() / 1000);
  transaction.Commit();
  const QString error = BackUp(db, restored.backupTime.isValid());
  if (!error.isEmpty() && LacksRecentBackup(db)) backupError = error;
}

HttpReply GameServer::State::Answer(const HttpRequest& request) {
  qCDebug(serverLog, "%s %s", request.verb.constData(), qPrintable(request.path));
  try {
    if (request.path.startsWith("/pictures/")) {
      const QByteArray picture = pictures.Get(request.path.mid(10));
      const QByteArray type = request.path.endsWith(".zip")   ? "application/zip"
                              : request.path.endsWith(".avi") ? "video/x-msvideo"
                                                              : "image/png";
      return picture.isEmpty() ? HttpReply{404, "text/plain", "No such picture"}
                               : HttpReply{200, type, picture};
    }
    if (request.path == "/services/Map/maps/api/staticmap") return Town::Answer(request.query);
    const Reply reply = ProcessCall(request);
    if (reply.type.isEmpty()) return Write(200, reply.message, reply.data, reply.extraFields);
    return {.type = reply.type, .body = PlaceholderToServerUrl(reply.file, httpServer->Port())};
  } catch (const Refusal& refusal) {
    return Write(refusal.status, refusal.message, {}, refusal.extraFields);
  } catch (const FileError& error) {
    return Write(500, error.what(), {}, Json::object());
  } catch (const std::exception& error) {
    qCWarning(serverLog, "%s %s: %s", request.verb.constData(), qPrintable(request.path), error.what());
    return Write(500, "Something went wrong. Please try again.", {}, Json::object());
  }
}

static Json ReadBody(const HttpRequest& request) {
  const QString text = request.isForm ? request.form.value("attributes") : QString::fromUtf8(request.body);
  if (text.isEmpty()) return Json::object();
  Json body = ReadJson(ServerUrlToPlaceholder(text));
  if (!body.is_object()) Refuse("The request couldn't be read.");
  return body;
}

Reply GameServer::State::ProcessCall(const HttpRequest& request) {
  ServerCall call{
      .db = db, .now = 0, .query = request.query, .authorization = request.headers.value("authorization")};
  const Calls::Route* route = calls.Find(request.verb, request.path, call.pathParameters);
  if (!route) Refuse("There's nothing here.", 404);
  call.body = ReadBody(request);
  const auto lock = Lock();
  call.now = Now() / 1000;
  const QByteArray nonce = CheckSignature(request, route->auth, call.body);
  // Look for a stored reply before checking the session: this may be a repeated request, and the first
  // attempt may have ended the session.
  if (std::optional<Reply> first = replies.Find(request, nonce)) return *std::move(first);
  FindUser(route->auth, call);
  RunScheduledTasks(call);
  Transaction transaction(db);
  const qint64 changesBefore = db.Changes();
  Reply reply = route->action(call);
  if (!nonce.isEmpty() && db.Changes() != changesBefore) replies.Add(call, nonce, reply);
  transaction.Commit(call.durability != Durability::Normal);
  if (call.durability == Durability::BackedUp) BackUp(db, true);
  return reply;
}

// Locks the database for a call. Calls run one at a time, each in a transaction. The first call also creates
// the collectors (simulated users), because doing so at startup would delay the app's window.
std::unique_lock<std::mutex> GameServer::State::Lock() {
  std::unique_lock lock(databaseMutex);
  time.FollowDeviceClock();
  if (hasCollectors) return lock;
  Transaction transaction(db);
  CreateCollectors(db);
  CreateCompletionRewards(db);
  transaction.Commit();
  hasCollectors = true;
  return lock;
}

static QByteArray SignedText(const HttpRequest& request, Auth auth, const Json& body) {
  if (request.isForm) {
    Json form = Json::object();
    for (auto it = request.form.begin(); it != request.form.end(); ++it) {
      form[it.key().toStdString()] = it.value();
    }
    return JsonText(form);
  }
  if (auth == Auth::Ticket) return JsonText(Json{{"attributes", body}});
  return request.body;
}

// Checks that a request comes from the app. Returns its nonce, or an empty string for calls without a
// signature.
QByteArray GameServer::State::CheckSignature(const HttpRequest& request, Auth auth, const Json& body) {
  if (auth == Auth::None) return {};
  if (request.headers.value("appid") != options.appId.toUtf8()) Refuse("This app isn't registered.", 403);
  if (auth == Auth::App) return {};

  const QByteArray authorization =
      auth == Auth::Anonymous ? QByteArray() : request.headers.value("authorization");
  // The signature covers several strings, joined without a separator. To keep anyone from moving the start of
  // the body into the nonce, only nonces in the app's own format are accepted: a UUID followed by the time in
  // seconds, which is negative if the device's clock is set to a date before 1970.
  static const QRegularExpression form(
      QRegularExpression::anchoredPattern("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}-?[0-9]{1,12}"));
  const QByteArray nonce = request.headers.value("nonce");
  const QByteArray signedText =
      authorization + options.appSecret.toUtf8() + nonce + SignedText(request, auth, body);
  const QByteArray expected = QCryptographicHash::hash(signedText, QCryptographicHash::Md5).toHex();
  if (!form.match(QString::fromLatin1(nonce)).hasMatch() || request.headers.value("signature") != expected)
    Refuse("Invalid signature.", 403);
  return nonce;
}

void GameServer::State::FindUser(Auth auth, ServerCall& call) {
  if (auth != Auth::User && auth != Auth::Ticket) return;
  call.user = call.authorization.startsWith("Bearer ") ? UserOfToken(db, call.authorization.mid(7)) : 0;
  if (!call.user) Refuse("Your session has ended. Please sign in again.", 401);
  if (call.pathParameters.contains("me")) call.RequireSelf(call.PathParameter("me"));
}

// Runs the scheduled tasks. Once a minute, also saves the server time, deletes old replies, and makes a
// backup if one is due. If the disk is full, undoes the changes and returns, so that users can still look at
// their cards.
void GameServer::State::RunScheduledTasks(ServerCall& call) {
  const bool isSaveDue = time.IsSaveDue();
  if (!call.user && !isSaveDue) return;
  Transaction transaction(db);
  try {
    if (isSaveDue) {
      time.Save(db);
      replies.DeleteOld(call.now);
    }
    if (call.user) calls.RunScheduledTasks(call);
    transaction.Commit();
  } catch (const FileError& error) {
    if (error.isDamaged) throw;
    qCWarning(serverLog, "%s", error.what());
    return;
  }
  if (isSaveDue) BackUp(db);
}

HttpReply GameServer::State::Write(int status, const QString& message, const Json& data,
                                   const Json& extraFields) const {
  // The app expects the timestamp in seconds. Only the call for the server time returns milliseconds.
  Json envelope = {{"status", status}, {"message", message}, {"timestamp", Now() / 1000}};
  if (!data.is_null()) envelope["data"] = data;
  envelope.update(extraFields);
  QByteArray text = PlaceholderToServerUrl(JsonText(envelope), httpServer->Port());
  text.replace("{elsewhere}", "http://localhost:" + QByteArray::number(httpServer->Port()));
  return {.status = status, .body = text};
}

void GameServer::State::ProcessMessage(int user, const std::function<void(ServerCall&)>& act) {
  const auto lock = Lock();
  ServerCall call{.db = db, .now = Now() / 1000, .user = user};
  RunScheduledTasks(call);
  Transaction transaction(db);
  act(call);
  transaction.Commit();
}

GameServer::GameServer(const Options& options, const Middleware& middleware)
    : state(std::make_unique<State>(options)) {
  state->httpServer = std::make_unique<HttpServer>(
      middleware([state = state.get()](const HttpRequest& request) { return state->Answer(request); }),
      HttpServer::WebSocketHandover{state->webSockets.Paths(), [state = state.get()](qintptr socket) {
                                      state->webSockets.Take(socket);
                                    }});
}

GameServer::~GameServer() {
  const std::lock_guard lock(state->databaseMutex);
  try {
    state->time.Save(state->db);
    state->replies.DeleteOld(state->Now() / 1000);
  } catch (const std::exception& error) {
    qCWarning(serverLog, "%s", error.what());
  }
}

QString GameServer::DamagedFilePath() const { return state->restored.damagedFile; }
QDateTime GameServer::RestoredBackupTime() const { return state->restored.backupTime; }
QString GameServer::BackupError() const { return state->backupError; }
int GameServer::Port() const { return state->httpServer->Port(); }
qint64 GameServer::Now() const { return state->Now(); }
void GameServer::Advance(qint64 milliseconds) { state->time.Advance(milliseconds); }
WebSocketServer& GameServer::WebSockets() { return state->webSockets; }
std::unique_lock<std::mutex> GameServer::LockDatabase() { return state->Lock(); }
Database& GameServer::GetDatabase() { return state->db; }

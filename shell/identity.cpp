#include "shell/identity.h"

#include <QFile>
#include <QUuid>

#include "api/api_handler.h"
#include "api/file_encryptor.h"

NextStep NextStepOf(const std::optional<TokenModel>& session,
                    const std::optional<UserDetailsResponseModel>& user) {
  if (!session || !user) return NextStep::Unknown;
  const bool isUnnamed = user->source == SourceTypes::GUEST_SOURCE;
  const bool isGuest = isUnnamed && !session->guestId.isEmpty();
  if (!isGuest && (isUnnamed || user->nick_name.isEmpty())) return NextStep::Name;
  // Users who have started or finished the tutorial don't have to choose a team again.
  const bool hasStartedTutorial = user->HasFinishedTour() || user->on_boarding_step_count_v2 != 0;
  if (!hasStartedTutorial && user->fav_team.isEmpty() && user->team_id.isEmpty()) return NextStep::Team;
  return isGuest ? NextStep::SignUp : NextStep::Home;
}

NextStep MyNextStep() { return NextStepOf(MySession(), MyRecord()); }

SceneType SceneOf(NextStep step) {
  return step == NextStep::SignUp || step == NextStep::Home ? SceneType::HomeScene : SceneType::LoginScene;
}

QString GuestKey() {
  std::optional<TokenModel> guest = MySession();
  if (!guest) guest = FileEncryptor::ReadRecord<TokenModel>(AppConfig::Instance().LinkTokenPath());
  return guest ? guest->guestId : QString();
}

void SignInAsGuest(Callback<bool> callback) {
  APIHandler* api = APIHandler::GetInstance();
  QString key = GuestKey();
  if (key.isEmpty()) key = QUuid::createUuid().toString(QUuid::WithoutBraces);
  const auto answered = [=](bool success, const TokenModel& reply) {
    if (success) {
      TokenModel session = reply;
      session.isLoggedIn = true;
      session.guestId = key;
      session.isSignedUp = session.isGuestGameSession = false;
      session.eSocialNetworkType = ESocialNetworkType::None;
      session.eLoginType = ELoginType::Guest;
      api->WriteToken(session);
      FileEncryptor::Write(AppConfig::Instance().LinkTokenPath(), ToJson(session));
    }
    callback(success);
  };
  api->UserLogin(GuestLoginModel{.loginType = APIHandler::GUEST_LOGIN_TYPE, .guestId = key},
                 {callback.Owner(), answered});
}

void SaveMemberSession(const TokenModel& session) {
  APIHandler::GetInstance()->WriteToken(session);
  QFile::remove(AppConfig::Instance().LinkTokenPath());
}

#include "shell/time_stamps.h"

#include <QFile>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/file_encryptor.h"
#include "api/models/team.h"
#include "engine/archive.h"
#include "engine/files.h"
#include "shell/game_manager.h"

namespace {

struct Stored {
  FIELD(QString, teams, "-1")
  FIELD(QString, loginBanners)
};

}  // namespace

void TimeStamps::GetLatestTimeStamps() {
  IsLaunchDownloadFinished = false;
  const QString path = AppConfig::Instance().TeamsInfoPath();
  auto& allTeams = GameManager::GetInstance()->allTeams;
  // Until the server replies, or if it doesn't, use the list of teams saved by an earlier run.
  if (allTeams.empty())
    allTeams = FileEncryptor::ReadRecord<TeamsZipModel>(path, true).value_or(TeamsZipModel()).list;
  const auto answered = [=, this](bool success, const TeamsZipModel& teams) {
    if (!success) return Finish();
    FileEncryptor::Write(path, ToJson(teams), true);
    GameManager::GetInstance()->allTeams = teams.list;
    teams.zip_url.isEmpty() ? Finish() : LoadPictures(teams);
  };
  APIHandler::GetInstance()->GetTeamsList({this, answered});
}

void TimeStamps::LoadPictures(const TeamsZipModel& teams) {
  const AppConfig& config = AppConfig::Instance();
  auto stored = FileEncryptor::ReadRecord<Stored>(config.TimeStampsPath(), true).value_or(Stored());
  stored.teams = teams.zip_last_modified_time;
  FileEncryptor::Write(config.TimeStampsPath(), ToJson(stored), true);

  const QString name = config.LOGO_IMAGES_FOLDER + ".zip", archive = Files::Cache() + "/" + name;
  QFile::remove(archive);
  const auto unpack = [this, archive](bool success) {
    if (!success) return Finish();
    Archive::Unpack(archive, AppConfig::Instance().LogoImagesPath(), {this, [this] { Finish(); }});
  };
  GameManager::GetInstance()->DownloadZipFile(teams.zip_url, Files::Cache(), name, {this, unpack});
}

void TimeStamps::Finish() {
  OnSingleLaunchAPIFinished(5);
  IsLaunchDownloadFinished = true;
  OnLaunchDownloadsFinished();
}

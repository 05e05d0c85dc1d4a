#include "api/app_config.h"

#include <QFile>

#include "api/settings.h"
#include "engine/files.h"

namespace {

std::optional<AppConfig> instance;
QString server;

}  // namespace

const AppConfig& AppConfig::Instance() {
  if (!instance) {
    QFile file(":/Configuration/AppConfig_ZKL_Production_V2.json");
    if (file.open(QIODevice::ReadOnly))
      instance = FromJson<AppConfig>(FillPlaceholders(QString::fromUtf8(file.readAll())).toUtf8());
    if (!instance) qFatal("A configuration file is missing. Please reinstall the app.");
  }
  return *instance;
}

void AppConfig::UseServer(const QString& url) {
  server = url;
  instance.reset();
}

QString AppConfig::FillPlaceholders(QString url) {
  return url.replace("{server}", server.isEmpty() ? Settings::Server() : server)
      .replace("{suffix}", Settings::FileSuffix());
}

QString AppConfig::TokenPath() const { return Files::Persistent() + TOKEN_DATA_PATH; }
QString AppConfig::LinkTokenPath() const { return Files::Persistent() + LINK_TOKEN_PATH; }
QString AppConfig::TimeStampsPath() const { return Files::Persistent() + TIMESTAMP_PATH; }
QString AppConfig::TeamsInfoPath() const { return Files::Persistent() + TEAMS_INFO_PATH; }
QString AppConfig::LogoImagesPath() const { return Files::Persistent() + LOGO_IMAGES_PATH; }
QString AppConfig::ProfilePicsPath() const { return Files::Persistent() + PROFILEIMAGES_PATH; }
QString AppConfig::SocialImagesPath() const { return Files::Cache() + SOCIAL_DATA_PATH; }
QString AppConfig::DownloadsPath() { return Files::Cache() + "/VEDaderi"; }

#include "shell/image_files.h"

#include <QCache>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QUrl>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/models/account.h"
#include "api/settings.h"
#include "engine/archive.h"
#include "engine/files.h"
#include "engine/node.h"
#include "engine/preferences.h"
#include "engine/web.h"
#include "shell/busy_indicator.h"

namespace {

// Preference key of the avatars' base URL. The URL is saved with a placeholder for the server, because the
// built-in server's port changes.
constexpr auto kAvatarsUrl = "avatarAddress";
constexpr auto kFacebookPictureUrl = "FB_PROFILE_IMAGE_URL", kFacebookBaseUrl = "FB_PROFILE_IMAGE_BASE_URL";

// Returns the scheme, host and port of a URL.
QString OriginOf(const QString& url) {
  return QUrl(url).toString(QUrl::RemoveUserInfo | QUrl::RemovePath | QUrl::RemoveQuery |
                            QUrl::RemoveFragment);
}

Sprite Placeholder() { return Sprite::FromResource("Images/Social/dummypic"); }

// Like Sprite::FromFile(), but keeps the last two images in memory, because the home screen shows the user's
// picture and their team's logo at every visit.
Sprite LoadOrReuse(const QString& path) {
  static QCache<QString, Sprite> recent(2);
  const QFileInfo file(path);
  const QString key =
      QString("%1 %2 %3").arg(file.lastModified().toMSecsSinceEpoch()).arg(file.size()).arg(path);
  if (const Sprite* found = recent.object(key)) return *found;
  const Sprite sprite = Sprite::FromFile(path);
  if (!sprite.IsNull()) recent.insert(key, new Sprite(sprite));
  return sprite;
}

Callback<const Sprite&> OrPlaceholder(const Callback<const Sprite&>& callback) {
  return {callback.Owner(),
          [callback](const Sprite& sprite) { callback(sprite.IsNull() ? Placeholder() : sprite); }};
}

// Rejects URLs that point to this machine, except those of the game's server. Users choose their own picture
// URLs, and could otherwise make other users' apps send requests to local services.
bool IsAllowedPictureUrl(const QString& pictureUrl) {
  const QUrl picture(pictureUrl, QUrl::TolerantMode), server(AppConfig::FillPlaceholders("{server}"));
  if (picture.scheme() == server.scheme() && picture.host() == server.host() &&
      picture.port() == server.port())
    return true;
  return picture.scheme() == "https" && !Web::IsLoopback(pictureUrl);
}

}  // namespace

void ImageFiles::DownloadFile(const QString& url, const QString& folder, const QString& fileName,
                              QQuickItem* spinnerParent, Callback<const Sprite&> callback) {
  const QString name = Files::SafeName(fileName);
  const bool isSaved = QFileInfo(folder + "/" + name).isFile();
  if (url.isEmpty() || (!isSaved && !Web::IsReachable(url))) return callback({});
  const auto spinner = std::make_shared<BusyIndicator>(isSaved ? nullptr : spinnerParent, spinnerParent);
  const auto show = [=](const QImage& image) {
    callback(image.isNull() ? Sprite() : Sprite(image, name));
    spinner->End();
  };
  APIHandler* api = APIHandler::GetInstance();
  api->DownloadImage(url, folder, name, {api, show});
}

void ImageFiles::DownloadZipFile(const QString& url, const QString& folder, const QString& fileName,
                                 Callback<bool> callback) {
  const QString path = folder + "/" + Files::SafeName(fileName);
  if (url.isEmpty()) return callback(false);
  if (QFileInfo(path).isFile()) return callback(true);
  if (!Web::IsReachable(url)) return callback(false);
  APIHandler::GetInstance()->DownloadZipTask(url, path, callback);
}

void ImageFiles::DownloadAvatarImages(Callback<> callback) {
  if (avatars_ == Done) return callback();
  if (callback) onAvatars_.Listen(callback);
  if (avatars_ == Loading) return;
  avatars_ = Loading;

  APIHandler* api = APIHandler::GetInstance();
  const QString name = "avatarimages.zip", archive = Files::Cache() + "/" + name;
  const auto load = [=, this](const AvatarDataResponseModel& avatars) {
    // Delete an outdated archive. Otherwise, the new one wouldn't be downloaded, because it has the same file
    // name.
    if (Preferences::Text("avatarTimestamp") != avatars.updated_date_time) QFile::remove(archive);
    const auto unpack = [=, this](bool success) {
      if (!success) return FinishAvatars(false);
      Preferences::Set("avatarTimestamp", avatars.updated_date_time);
      const auto finish = [=, this](bool isUnpacked) {
        QString baseUrl = avatars.profile_bucket_cloud_url;
        if (isUnpacked)
          Preferences::Set(kAvatarsUrl, baseUrl.replace(AppConfig::FillPlaceholders("{server}"), "{server}"));
        else
          QFile::remove(archive);
        FinishAvatars(isUnpacked);
      };
      Archive::Unpack(archive, AppConfig::Instance().ProfilePicsPath(), {api, finish});
    };
    DownloadZipFile(avatars.avatar_cloud_url, Files::Cache(), name, {api, unpack});
  };
  api->GetProfilePics({api, [=, this](bool success, const std::vector<AvatarDataResponseModel>& avatars) {
                         success && !avatars.empty() ? load(avatars[0]) : FinishAvatars(false);
                       }});
}

// After a failure, the next DownloadAvatarImages() tries again.
void ImageFiles::FinishAvatars(bool success) {
  avatars_ = success ? Done : NotYet;
  std::exchange(onAvatars_, {})();
}

void ImageFiles::DeleteProfilePics() {
  const QString folder = AppConfig::Instance().ProfilePicsPath();
  if (avatars_ == Done) avatars_ = NotYet;
  if (Preferences::Has("AccountDeactivated")) {
    QFile::remove(folder + "/" + FB_PROFILE_IMAGE_NAME);
    return;
  }
  QDir(folder).removeRecursively();
  Preferences::Delete(kAvatarsUrl);
}

QString ImageFiles::GetOnlyProfilePicFileName(const QString& url) { return Files::FileNameFromUrl(url); }

void ImageFiles::GetProfilePic(const QString& url, bool isMyAccount, const QString& nickName,
                               Callback<const Sprite&> callback) {
  const QString name = GetOnlyProfilePicFileName(url);
  const AppConfig& config = AppConfig::Instance();
  if (name.isEmpty() || (!isMyAccount && name.contains(FB_PROFILE_IMAGE_NAME)))
    return callback(Placeholder());
  const QString path = config.ProfilePicsPath() + "/" + name;
  const Sprite saved = !QFileInfo(path).isFile() ? Sprite()
                       : isMyAccount             ? LoadOrReuse(path)
                                                 : Sprite::FromFile(path);
  if (!saved.IsNull()) return callback(saved);
  if (!IsAllowedPictureUrl(url)) return callback(Placeholder());
  // The user's own picture belongs in the folder that is deleted when they sign out.
  if (isMyAccount) return DownloadFile(url, config.ProfilePicsPath(), name, nullptr, OrPlaceholder(callback));
  // The local file name includes the file name from the URL, so that a user's new picture isn't mistaken for
  // the old one.
  DownloadFile(url, config.SocialImagesPath(), nickName + "_" + name, nullptr, OrPlaceholder(callback));
}

void ImageFiles::SetProfilePic(const QString& url, ESocialNetworkType provider,
                               Callback<const Sprite&> callback) {
  const QString folder = AppConfig::Instance().ProfilePicsPath();
  const QString name =
      provider == ESocialNetworkType::Facebook ? FB_PROFILE_IMAGE_NAME : GetOnlyProfilePicFileName(url);
  if (QFileInfo(folder + "/" + name).isFile()) return callback(CreateSprite(folder, name));
  DownloadFile(url, folder, name, nullptr, OrPlaceholder(callback));
}

void ImageFiles::SetFacebookPicture(const QString& url) {
  Preferences::Set(kFacebookPictureUrl, url);
  Preferences::Set(kFacebookBaseUrl, OriginOf(url));
}

bool ImageFiles::IsFromFacebook(const QString& url) {
  const QString service = AppConfig::FillPlaceholders(Settings::ServiceUrl("Facebook"));
  return url.contains(Preferences::Text(kFacebookBaseUrl, OriginOf(service)));
}

QString ImageFiles::AvatarBaseUrl() {
  const QString url = Preferences::Text(kAvatarsUrl);
  return url.isEmpty() ? url : AppConfig::FillPlaceholders(url) + "/";
}

QString ImageFiles::PictureUrlForServer(const QString& picture) {
  return picture.contains(FB_PROFILE_IMAGE_NAME) ? Preferences::Text(kFacebookPictureUrl) : picture;
}

void ImageFiles::GetTeam(const QString& teamId, const char* kind, const Callback<const Sprite&>& callback) {
  if (teamId.isEmpty()) return callback({});
  const QString folder = AppConfig::Instance().LogoImagesPath(),
                name = Files::SafeName(teamId + kind + ".png");
  if (QFileInfo(folder + "/" + name).isFile()) callback(CreateSprite(folder, name));
}

QString ImageFiles::GetTeamName(int teamId) const {
  for (const TeamDetailsModel& team : allTeams)
    if (team.id == teamId) return team.FullTeamName();
  return {};
}

Sprite ImageFiles::CreateSprite(const QString& folder, const QString& fileName) {
  const Sprite sprite = LoadOrReuse(folder + "/" + fileName);
  return sprite.IsNull() ? Placeholder() : sprite;
}

#pragma once
#include <vector>

#include "api/models/sign_in.h"
#include "api/models/team.h"
#include "engine/callback.h"
#include "engine/sprite.h"

class QQuickItem;

// Downloads images and keeps them as files: team logos, avatars, profile pictures, and anything else a screen
// shows.
class ImageFiles {
 public:
  // Downloads an image, unless it is already saved. If the download fails, the callback gets a null sprite. A
  // spinner covers `spinnerParent` during the download.
  void DownloadFile(const QString& url, const QString& folder, const QString& fileName,
                    QQuickItem* spinnerParent = nullptr, Callback<const Sprite&> callback = {});
  void DownloadZipFile(const QString& url, const QString& folder, const QString& fileName,
                       Callback<bool> callback);

  // Downloads and unpacks the avatars, unless this has already succeeded since the app started.
  void DownloadAvatarImages(Callback<> callback = {});
  static QString AvatarBaseUrl();  // base URL of the avatars; empty if they haven't been downloaded
  // Called when the user signs out. Deletes all profile pictures, including the avatars, which are downloaded
  // again for the next user.
  void DeleteProfilePics();

  // Loads a user's profile picture. If there is none or it can't be loaded, the callback gets a placeholder.
  void GetProfilePic(const QString& url, bool isMyAccount, const QString& nickName,
                     Callback<const Sprite&> callback);
  void SetProfilePic(const QString& url, ESocialNetworkType provider, Callback<const Sprite&> callback);
  static QString GetOnlyProfilePicFileName(const QString& url);

  // These functions don't call back if the team's image isn't saved on this device. The caller then keeps the
  // image that it already shows.
  void GetTeamLogo(const QString& teamId, Callback<const Sprite&> callback) {
    GetTeam(teamId, "_logo", callback);
  }
  void GetTeamIcon(const QString& teamId, Callback<const Sprite&> callback) {
    GetTeam(teamId, "_icon", callback);
  }
  void GetTeamHelmet(const QString& teamId, Callback<const Sprite&> callback) {
    GetTeam(teamId, "_helmet", callback);
  }
  QString GetTeamName(int teamId) const;
  std::vector<TeamDetailsModel> allTeams;

  // Returns a placeholder if the file can't be read.
  static Sprite CreateSprite(const QString& folder, const QString& fileName);

  // File name under which the signed-in user's Facebook picture is saved.
  static constexpr auto FB_PROFILE_IMAGE_NAME = "fbpic";
  // The app refers to the user's Facebook picture as FB_PROFILE_IMAGE_NAME, but the server needs its original
  // URL. SetFacebookPicture() saves this URL, and PictureUrlForServer() returns it.
  static void SetFacebookPicture(const QString& url);
  static bool IsFromFacebook(const QString& url);
  static QString PictureUrlForServer(const QString& picture);

 private:
  void GetTeam(const QString& teamId, const char* kind, const Callback<const Sprite&>& callback);
  void FinishAvatars(bool success);

  enum { NotYet, Loading, Done } avatars_ = NotYet;
  Event<> onAvatars_;
};

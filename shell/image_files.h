#pragma once
#include <vector>

#include "api/models/sign_in.h"
#include "api/models/team.h"
#include "engine/callback.h"
#include "engine/sprite.h"

class QQuickItem;

// Pictures that are fetched once and then kept as files: teams, avatars, users, and whatever a screen shows.
class ImageFiles {
 public:
  // None arrives when there is neither a file nor a network. The spinner turns below its parent until then.
  void DownloadFile(const QString& url, const QString& folder, const QString& fileName,
                    QQuickItem* spinnerParent = nullptr, Callback<const Sprite&> callback = {});
  void DownloadZipFile(const QString& url, const QString& folder, const QString& fileName,
                       Callback<bool> callback);

  // Once a run; whoever asks later is answered at once.
  void DownloadAvatarImages(Callback<> callback = {});
  static QString AddressOfAvatars();  // where the server has them; empty while none lie here
  // The user who signs out takes the pictures along; the next one needs the avatars again.
  void DeleteProfilePics();

  // A user's picture, or the placeholder.
  void GetProfilePic(const QString& url, bool isMyAccount, const QString& nickName,
                     Callback<const Sprite&> callback);
  void SetProfilePic(const QString& url, ESocialNetworkType provider, Callback<const Sprite&> callback);
  static QString GetOnlyProfilePicFileName(const QString& url);

  // Nothing is called back while there is no such file: the caller keeps what it shows.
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

  // The placeholder when the file can't be read.
  static Sprite CreateSprite(const QString& folder, const QString& fileName);

  // The name of the user's picture from Facebook, which is nobody else's to see.
  static constexpr auto FB_PROFILE_IMAGE_NAME = "fbpic";
  // It lies here under that name; the server knows it by its address there.
  static void SetFacebookPicture(const QString& url);
  static bool IsFromFacebook(const QString& url);
  static QString AddressOfPicture(const QString& picture);

 private:
  void GetTeam(const QString& teamId, const char* kind, const Callback<const Sprite&>& callback);
  void FinishAvatars(bool success);

  enum { NotYet, Loading, Done } avatars_ = NotYet;
  Event<> onAvatars_;
};

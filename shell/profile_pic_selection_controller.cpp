#include "shell/profile_pic_selection_controller.h"

#include <QDir>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/me.h"
#include "api/models/account.h"
#include "engine/files.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"

void ProfilePicView::OnLoad(const QString& url, ProfilePicSelectionController* picker) {
  imageUrl = url;
  controller = picker;
  GameManager* game = GameManager::GetInstance();
  game->GetProfilePic(url, true, Me().nick_name,
                      {this, [this](const Sprite& sprite) { avatarPic->SetSprite(sprite); }});
}

void ProfilePicView::Mark(bool select) {
  isSelected = select;
  emit changed();
}

void ProfilePicView::OnTapAction() { controller->OnSelectCell(this); }

// On the landing screen, the picker covers a sign-in panel. It needs the same priority as that panel, or the
// back key would close the panel first.
ProfilePicSelectionController::ProfilePicSelectionController()
    : BackHandler(SceneController::Get()->CurrentScene() == SceneType::LoginScene ? BackPriority::SignIn
                                                                                  : BackPriority::Picker) {}

void ProfilePicSelectionController::SetDefaultProfilePic(const QString& picture,
                                                         Callback<const QString&> onSelect) {
  currentSelectedPic = picture;
  OnSelectPic = std::move(onSelect);
}

void ProfilePicSelectionController::OnFirstActive() {
  BaseView::OnFirstActive();
  AnalyticsManager::FirePage("AVATAR");
  Load();
}

void ProfilePicSelectionController::Load() {
  GameManager::GetInstance()->DownloadAvatarImages(WithSpinner(this, [this] { SetProfileImages(); }));
}

// Shows the avatars stored on this device. If the latest download failed, they are from an earlier run.
void ProfilePicSelectionController::SetProfileImages() {
  const QString base = GameManager::AvatarBaseUrl();
  const QStringList files = QDir(AppConfig::Instance().ProfilePicsPath()).entryList(QDir::Files, QDir::Name);
  isMissing = base.isEmpty();
  emit changed();
  if (isMissing) return;
  // The user's profile data contains the Facebook URL of their picture, but the downloaded file has a fixed
  // name. Use that name, so that the picture is marked as selected.
  if (files.contains(GameManager::FB_PROFILE_IMAGE_NAME) &&
      (currentSelectedPic.isEmpty() || GameManager::IsFromFacebook(currentSelectedPic)))
    currentSelectedPic = base + GameManager::FB_PROFILE_IMAGE_NAME;
  const QString selected = Files::FileNameFromUrl(currentSelectedPic);
  for (const QString& file : files) {
    auto* cell = Templates::Create<ProfilePicView>("Prefabs/Login/AvatarCell", content);
    cell->setObjectName(file);
    cell->OnLoad(base + file, this);
    cell->Mark(file == selected);
    if (file == selected) currentSelectedPic = cell->imageUrl;
  }
}

void ProfilePicSelectionController::OnSelectCell(ProfilePicView* cell) {
  currentSelectedPic = cell->imageUrl;
  for (QQuickItem* other : content->childItems())
    if (auto* view = qobject_cast<ProfilePicView*>(other)) view->Mark(view == cell);
}

void ProfilePicSelectionController::OnSaveButtonAction() {
  if (OnSelectPic) {
    OnSelectPic(currentSelectedPic);
    SaveProfilePic();
  }
  Destroy(this);
}

void ProfilePicSelectionController::OnCancelButtonAction() { Destroy(this); }

void ProfilePicSelectionController::SaveProfilePic() {
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  UserDetailsResponseModel& user = Me();
  const QString previous = user.profile_picture;
  const QString chosen = GameManager::PictureUrlForServer(currentSelectedPic);
  if (chosen == previous) return;
  user.profile_picture = chosen;
  if (isSavedByCaller) return;
  const Json attributes = {{"profile_picture", chosen}, {"source", user.source}};
  const auto answered = [=, onSelect = OnSelectPic](bool success) {
    // If the server didn't save the new picture, restore the old one, so that the user can try again.
    QString& current = Me().profile_picture;
    if (success || current != chosen) return;
    current = previous;
    onSelect(previous);
  };
  APIHandler::GetInstance()->UpdateUserDetails({{"attributes", JsonText(attributes)}},
                                               WithScreenBlocked(data, answered));
}

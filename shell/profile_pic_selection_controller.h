#pragma once
#include "engine/picture.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"

class ProfilePicSelectionController;

// A selectable picture in the profile picture picker.
class ProfilePicView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, avatarPic)
  Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY changed)

 public:
  void OnLoad(const QString& url, ProfilePicSelectionController* picker);
  void Mark(bool select);
  Q_INVOKABLE void OnTapAction();

  QString imageUrl;

 private:
  bool isSelected = false;
  QPointer<ProfilePicSelectionController> controller;
};

// The picker for profile pictures. Offers the server's avatars, and the user's picture from Facebook if there
// is one.
class ProfilePicSelectionController : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, content)
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)  // true if there are no pictures to choose from

 public:
  ProfilePicSelectionController();
  void OnBack() override { OnCancelButtonAction(); }

  // `picture` is the user's current picture. `onSelect` receives the new one.
  void SetDefaultProfilePic(const QString& picture, Callback<const QString&> onSelect);
  void OnSelectCell(ProfilePicView* cell);
  // true if the caller saves the selected picture on the server, so that the picker doesn't have to
  bool isSavedByCaller = false;

  Q_INVOKABLE void Load();
  Q_INVOKABLE void OnSaveButtonAction();
  Q_INVOKABLE void OnCancelButtonAction();

 protected:
  void OnFirstActive() override;

 private:
  void SetProfileImages();
  void SaveProfilePic();

  bool isMissing = false;
  QString currentSelectedPic;
  Callback<const QString&> OnSelectPic;
};

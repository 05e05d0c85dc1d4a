#pragma once
#include <QPointer>
#include <QStringList>

#include "engine/callback.h"
#include "engine/picture.h"
#include "shell/navigation/hold.h"

enum class AlertType { NoInternet, Information, Confirmation };

// A message that waits for the user's answer.
struct AlertModel {
  QString title, description;
  QStringList buttonTitles;     // Confirmation: left and right; Information: the only one
  Callback<bool> buttonTapped;  // false: left; true: right, or the only one
  AlertType alertType = AlertType::NoInternet;
  QString path = QStringLiteral("Prefabs/Alerts/AlertView");
  bool isImageRequired = false;  // the coins image
  QString imagePath;             // the address of a picture to show, …
  Sprite picture;                // … or that itself
  QString sign;                  // an icon to show, by name
  QPointer<Picture> thing;       // on the screen below: what it is about
  int count = 1;                 // so many of them
  bool isTeamSelection = false;  // large letters
  bool isAlignedLeft = false;
  bool isLeftDefault = false;  // the enter key leaves everything as it is
  Hold cover;                  // what stands still until it is gone, answered or not
  // The back key takes an alert away without a word to `buttonTapped`. What must go on in any case listens
  // here: once, when the alert has gone, however it went. True: by its right, or only, button.
  Callback<bool> gone;
};

// For whoever asked, to take it back.
using AlertHandle = std::weak_ptr<const AlertModel>;

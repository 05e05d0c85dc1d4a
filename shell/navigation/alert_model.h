#pragma once
#include <QPointer>
#include <QStringList>

#include "engine/callback.h"
#include "engine/picture.h"
#include "shell/navigation/hold.h"

enum class AlertType { NoInternet, Information, Confirmation };

// An alert to show: its text and pictures, its buttons, and the callbacks for the user's answer.
struct AlertModel {
  QString title, description;
  QStringList buttonTitles;  // left and right button for a Confirmation, a single button for all other types
  Callback<bool> buttonTapped;  // receives true for the right or only button, false for the left one
  AlertType alertType = AlertType::NoInternet;
  QString path = QStringLiteral("Prefabs/Alerts/AlertView");
  bool isImageRequired = false;  // shows a pile of coins
  QString imagePath;             // URL of a picture to download and show
  Sprite picture;                // picture to show if `imagePath` is empty or still downloading
  QString sign;                  // name of an icon to show
  // The item's picture on the screen behind a purchase dialog. An animation moves it into the dialog.
  QPointer<Picture> subject;
  int count = 1;                 // how many copies of the purchased item to draw
  bool isTeamSelection = false;  // for confirming the user's team; uses a larger font
  bool isAlignedLeft = false;
  bool isLeftDefault = false;  // the Enter key presses the left button
  Hold cover;                  // keeps the screens behind the alert paused until it is closed
  // Called exactly once when the alert is closed, with true for the right or only button. Put cleanup code
  // here: the back key closes an alert without calling `buttonTapped`.
  Callback<bool> closed;
};

// Identifies an alert, for AlertViewController::Withdraw().
using AlertHandle = std::weak_ptr<const AlertModel>;

#pragma once
#include <QStringList>

#include "engine/callback.h"

enum class AlertType { NoInternet, Information, Confirmation };

// A message that waits for the user's answer.
struct AlertModel {
  QString title, description;
  QStringList buttonTitles;     // Confirmation: left and right; Information: the only one
  Callback<bool> buttonTapped;  // false: left; true: right, or the only one
  AlertType alertType = AlertType::NoInternet;
  QString path = QStringLiteral("Prefabs/Alerts/AlertView");
  bool isImageRequired = false;  // the coins image
  QString imagePath;             // the address of a picture to show
  bool isTeamSelection = false;  // large letters
  Callback<> gone;               // it left the screen, answered or not
};

#pragma once
#include <QImage>

#include "engine/callback.h"

// Hands things to other apps on the device. A desktop has no sheet for that: the clipboard takes them, and a
// notice says so. The subject is for mails only.
class SocialShare {
 public:
  static void ShareInfoOnly(const QString& text, const QString& subject);
  // With the whole screen as it is now; `action` follows in any case.
  static void ShareInfoWithScreenShot(const QString& text, const QString& subject, const Callback<>& action);
  // With a link to the app.
  static void ShareInfoWithImage(const QString& text, const QString& subject, const QImage& picture);
};

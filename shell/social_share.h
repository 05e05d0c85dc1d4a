#pragma once
#include <QImage>

#include "engine/callback.h"

// Shares text and pictures with other apps. Desktops have no share sheet, so this copies everything to the
// clipboard and tells the user. `subject` is for emails, and is ignored here.
class SocialShare {
 public:
  static void ShareInfoOnly(const QString& text, const QString& subject);
  // Shares the text with a screenshot of the whole window, then calls `action`.
  static void ShareInfoWithScreenShot(const QString& text, const QString& subject, const Callback<>& action);
  // Adds a download link for the app to the text.
  static void ShareInfoWithImage(const QString& text, const QString& subject, const QImage& picture);
};

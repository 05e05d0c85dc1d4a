#pragma once
#include <QImage>

#include "engine/callback.h"

// Copies text and pictures to the clipboard, and asks the user to paste them into a chat. `subject` is meant
// for emails, and is ignored.
class SocialShare {
 public:
  static void ShareInfoOnly(const QString& text, const QString& subject);
  // Shares the text with a screenshot of the whole window, then calls `action`.
  static void ShareInfoWithScreenShot(const QString& text, const QString& subject, const Callback<>& action);
  // Adds a download link for the app to the text.
  static void ShareInfoWithImage(const QString& text, const QString& subject, const QImage& picture);
};

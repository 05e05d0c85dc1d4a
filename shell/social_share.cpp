/*
 * Puts text, and a picture if there is one, on the clipboard, then tells the user to paste it.
 * Both calls that share a picture go through one helper, which also writes a PNG file.
 */
#include "shell/social_share.h"

#include <QBuffer>
#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>

#include "api/settings.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "shell/navigation/alert_view_controller.h"

// Copies the text and the picture to the clipboard. Also saves the picture in the cache folder, for apps that
// accept only files.
static void ShareWithPicture(const QString& text, const QImage& picture) {
  QBuffer png;
  // RGB888 has no alpha channel, so the file loses any transparency; the clipboard gets the
  // picture unconverted.
  picture.convertToFormat(QImage::Format_RGB888).save(&png, "PNG");
  Files::Write(Files::Cache() + "/SharedImage.png", png.data());
  auto* message = new QMimeData;
  message->setText(text);
  message->setImageData(picture);
  // The clipboard takes ownership of `message`, so it must not be deleted here.
  QGuiApplication::clipboard()->setMimeData(message);
  Inform("READY TO SHARE", "Message and picture copied. Paste them into a chat with your friends.");
}

void SocialShare::ShareInfoOnly(const QString& text, const QString& /*subject*/) {
  QGuiApplication::clipboard()->setText(text);
  Inform("READY TO SHARE", "Message copied. Paste it into a chat with your friends.");
}

void SocialShare::ShareInfoWithScreenShot(const QString& text, const QString& /*subject*/,
                                          const Callback<>& action) {
  // The window is grabbed before the helper runs, so its alert isn't in the screenshot.
  ShareWithPicture(text, Stage::Get()->Window()->grabWindow());
  action();
}

void SocialShare::ShareInfoWithImage(const QString& text, const QString& /*subject*/, const QImage& picture) {
  ShareWithPicture(text + "\nDownload Vornic’s ZKL Tolm app\n" + Settings::StorePage("googlePlay"), picture);
}

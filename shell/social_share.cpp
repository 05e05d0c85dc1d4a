#include "shell/social_share.h"

#include <QBuffer>
#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>

#include "api/settings.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "shell/navigation/alert_view_controller.h"

// The picture also lies in the cache, for apps that take files only.
static void ShareWithPicture(const QString& text, const QImage& picture) {
  QBuffer png;
  picture.convertToFormat(QImage::Format_RGB888).save(&png, "PNG");
  Files::Write(Files::Cache() + "/SharedImage.png", png.data());
  auto* message = new QMimeData;
  message->setText(text);
  message->setImageData(picture);
  QGuiApplication::clipboard()->setMimeData(message);
  Inform("READY TO SHARE",
         "Your message and its picture are copied. Paste them wherever you write to your friends.");
}

void SocialShare::ShareInfoOnly(const QString& text, const QString& /*subject*/) {
  QGuiApplication::clipboard()->setText(text);
  Inform("READY TO SHARE", "Your message is copied. Paste it wherever you write to your friends.");
}

void SocialShare::ShareInfoWithScreenShot(const QString& text, const QString& /*subject*/,
                                          const Callback<>& action) {
  ShareWithPicture(text, Stage::Get()->Window()->grabWindow());
  action();
}

void SocialShare::ShareInfoWithImage(const QString& text, const QString& /*subject*/, const QImage& picture) {
  ShareWithPicture(text + "\nDownload Vornic’s ZKL Tolm app\n" + Settings::StorePage("googlePlay"), picture);
}

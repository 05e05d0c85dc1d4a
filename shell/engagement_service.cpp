#include "shell/engagement_service.h"

#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/clock.h"
#include "engine/files.h"

namespace {

constexpr qint64 kMaxLogSize = 512 * 1024;

// Masks personal data and tokens. For push notifications, masks everything except their type (`t`).
QVariantMap Masked(const QString& kind, QVariantMap values) {
  for (auto value = values.begin(); value != values.end(); ++value) {
    const QString key = value.key().toLower();
    const bool isPersonal = key.contains("token") || key.contains("mail") || key == "lastname" ||
                            key == "firstname" || key == "username" || key == "latitude" ||
                            key == "longitude";
    if ((isPersonal || (kind == "push" && key != "t")) && !value->toString().isEmpty()) *value = "***";
  }
  return values;
}

}  // namespace

void EngagementService::Send(const QString& kind, const QString& name, const QVariantMap& values) {
  const QString path = Files::Persistent() + "/services.log";
  QDir().mkpath(Files::Persistent());
  QFile log(path);
  if (log.size() > kMaxLogSize) {
    QFile::remove(path + ".old");
    log.rename(path + ".old");
    log.setFileName(path);
  }
  if (!log.open(QIODevice::Append)) return;
  log.write(Clock::Local().toUTC().toString(Qt::ISODate).toUtf8() + ' ' + kind.toUtf8() + ' ' +
            name.toUtf8() + ' ' +
            QJsonDocument(QJsonObject::fromVariantMap(Masked(kind, values))).toJson(QJsonDocument::Compact) +
            '\n');
}

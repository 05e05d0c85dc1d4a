#include "shell/push_service.h"

#include <QUuid>

#include "engine/preferences.h"

QString PushService::GetToken() {
  constexpr auto kKey = "PushToken";
  if (!Preferences::Has(kKey)) Preferences::Set(kKey, QUuid::createUuid().toString(QUuid::WithoutBraces));
  return Preferences::Text(kKey);
}

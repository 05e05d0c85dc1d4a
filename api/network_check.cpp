#include "api/network_check.h"

#include "api/app_config.h"
#include "engine/web.h"
#include "shell/waiting.h"

void NetworkCheck::CheckConnectivity(Callback<bool> callback, bool showLoading) {
  const QString address = AppConfig::Instance().remoteConfigURLFortimeStamp;
  if (!Web::IsReachable(address)) return callback(false);
  std::function<void(const WebReply&)> tell = [callback](const WebReply& reply) { callback(reply.arrived); };
  if (showLoading) tell = Waiting(callback.Owner(), tell);
  Web::Send({.url = address, .patience = 10}, tell);
}

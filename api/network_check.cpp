/*
 * Asks Web whether the URL is reachable before sending a request; if not, the callback runs at
 * once.
 */
#include "api/network_check.h"

#include "api/app_config.h"
#include "engine/web.h"

void NetworkCheck::CheckConnectivity(Callback<bool> callback) {
  const QString url = AppConfig::Instance().remoteConfigURLFortimeStamp;
  if (!Web::IsReachable(url)) return callback(false);
  Web::Send({.url = url, .timeout = 10}, [callback](const WebReply& reply) { callback(reply.arrived); });
}

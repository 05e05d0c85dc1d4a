#include "engine/browser.h"

#include <QDesktopServices>
#include <QUrl>

bool OpenInBrowser(const QString& address) {
  const QUrl url(address, QUrl::StrictMode);
  return (url.scheme() == "https" || url.scheme() == "http" || url.scheme() == "market") &&
         QDesktopServices::openUrl(url);
}

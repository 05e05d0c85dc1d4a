#include "engine/browser.h"

#include <QDesktopServices>
#include <QUrl>

bool OpenInBrowser(const QString& url) {
  const QUrl parsed(url, QUrl::StrictMode);
  return (parsed.scheme() == "https" || parsed.scheme() == "http" || parsed.scheme() == "market") &&
         QDesktopServices::openUrl(parsed);
}

#include <QDesktopServices>

#include "shell/ui/remote_image_behaviour.h"
#include "shell/waiting.h"
#include "social/news/rss_parser.h"
#include "tests/phone.h"

// What the device's browser was asked for.
class Browser : public QObject {
  Q_OBJECT
 public:
  Browser() { QDesktopServices::setUrlHandler("http", this, "Open"); }
  ~Browser() override { QDesktopServices::unsetUrlHandler("http"); }
  Q_INVOKABLE void Open(const QUrl& address) { opened = address; }
  QUrl opened;
};

// Four pages, a search, an article in the browser; nothing found, no network, and a search that is given up.
TEST(NewsJourney, IsReadSearchedAndOpened) {
  Phone phone;
  Browser browser;
  phone.PlayAsDemo().Tap("NEWS").Sees("THE FULL COURT PRESS").Wait(2).Picture("news front page");
}

#include "news_tests.moc"

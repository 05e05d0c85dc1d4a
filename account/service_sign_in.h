#pragma once
#include <QUrl>
#include <functional>

#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

class QOAuth2AuthorizationCodeFlow;

// Asks another service who the user is. The service's own page opens in the browser; what the user answers
// there comes back to a port that only this device can reach. The sheet waits over the panel that asked, ends
// with it, and lets the user change his mind.
class ServiceSignIn : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString service MEMBER service NOTIFY changed)
  Q_PROPERTY(bool isPageOpen MEMBER isPageOpen NOTIFY changed)

 public:
  ServiceSignIn() : BackStop(BackOrder::SignIn) {}
  void OnBack() override { CancelButtonAction(); }

  struct Grant {
    QString code, accessToken, idToken;
    // What the service says of the user in its identity token, by claim.
    QString Claim(const char* name) const;
  };
  // No grant: the user refused or gave up, or the service failed.
  using Answer = Callback<const Grant*>;
  // A service without a token address leaves its code to the game server.
  struct Service {
    QString name, scope;
    bool hasToken = true;
  };
  static void Ask(QQuickItem* panel, const Service& service, Answer answer);

  Q_INVOKABLE void OpenPage();
  Q_INVOKABLE void CancelButtonAction() { Finish(nullptr); }

  // The system's browser.
  static std::function<bool(const QUrl&)> openInBrowser;

 signals:
  void changed();

 private:
  void Start(const Service& asked);
  void Finish(const Grant* grant);

  QString service;
  bool isPageOpen = true;
  Answer answer;
  QUrl page;
  Grant grant;
};

#pragma once
#include <QUrl>
#include <functional>

#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"

class QOAuth2AuthorizationCodeFlow;

// Signs the user in with another service, such as Google. Opens the service's sign-in page in the browser,
// and receives the result on a local port. In the meantime, this dialog lets the user cancel. It closes with
// the panel that opened it.
class ServiceSignIn : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString service MEMBER service NOTIFY changed)
  Q_PROPERTY(bool isPageOpen MEMBER isPageOpen NOTIFY changed)

 public:
  ServiceSignIn() : BackHandler(BackPriority::SignIn) {}
  void OnBack() override { CancelButtonAction(); }

  struct Grant {
    QString code, accessToken, idToken;
    // Returns a claim from the ID token, such as "email", or an empty string if it is missing.
    QString Claim(const char* name) const;
  };
  // The callback gets nullptr if the user canceled or denied access, or if the service failed.
  using Answer = Callback<const Grant*>;
  // Set `hasToken` to false if the game server exchanges the authorization code itself. The app then requests
  // no tokens.
  struct Service {
    QString name, scope;
    bool hasToken = true;
  };
  static void Ask(QQuickItem* panel, const Service& service, Answer answer);

  Q_INVOKABLE void OpenPage();
  Q_INVOKABLE void CancelButtonAction() { Finish(nullptr); }

  // Opens a page in the system's browser. Tests replace this function.
  static std::function<bool(const QUrl&)> openInBrowser;

 private:
  void Start(const Service& requested);
  void Finish(const Grant* grant);

  QString service;
  bool isPageOpen = true;
  Answer answer;
  QUrl page;
  Grant grant;
};

#include "shell/navigation/ui_manager.h"

#include "api/hooks.h"
#include "shell/navigation/android_back.h"
#include "shell/navigation/network_problem.h"

static UIManager* theManager = nullptr;

UIManager::UIManager(QObject* parent)
    : QObject(parent),
      UINatigationController(new NavigationController(this)),
      alertViewController(new AlertViewController(this)) {
  theManager = this;
  new AndroidBack(this);
  AskToRetry = [](const Callback<bool>& retry) { theManager ? ShowRetryAlert(retry) : retry(false); };
  ShowAlert = [](const QString& title, const QString& message, const Callback<>& ok) {
    if (theManager && !theManager->alertViewController->HasAlert(title, message))
      Inform(title, message, {.buttonTapped = {ok.Owner(), ok}});
  };
}
UIManager::~UIManager() { theManager = nullptr; }
UIManager* UIManager::Instance() { return theManager; }

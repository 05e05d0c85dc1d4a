#include "shell/navigation/ui_manager.h"

#include "shell/navigation/android_back.h"

static UIManager* theManager = nullptr;

UIManager::UIManager(QObject* parent)
    : QObject(parent),
      UINatigationController(new NavigationController(this)),
      alertViewController(new AlertViewController(this)) {
  theManager = this;
  new AndroidBack(this);
}
UIManager::~UIManager() { theManager = nullptr; }
UIManager* UIManager::Instance() { return theManager; }

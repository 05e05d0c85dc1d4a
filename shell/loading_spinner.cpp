#include "shell/loading_spinner.h"

#include "engine/node.h"
#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

static constexpr auto kName = "Loading";

void LoadingSpinner::StartLoadingSpinner(QQuickItem* parent) {
  if (!parent) parent = UIManager::Instance()->UINatigationController->topCanvasTrans;
  if (!loader_ && parent) loader_ = Create(parent);
}

void LoadingSpinner::StopLoadingSpinner() {
  if (!loader_) return;
  loader_->setVisible(false);
  Destroy(loader_);
  loader_ = nullptr;
}

QQuickItem* LoadingSpinner::Create(QQuickItem* parent) {
  QQuickItem* spinner = Templates::Create("Prefabs/Common/Loading", parent);
  if (spinner) {
    spinner->setObjectName(kName);
    Fill(spinner, parent);
  }
  return spinner;
}

bool LoadingSpinner::IsBelow(QQuickItem* parent) {
  const auto children = parent->childItems();
  return std::any_of(children.begin(), children.end(),
                     [](const QQuickItem* child) { return child->objectName() == QLatin1String(kName); });
}

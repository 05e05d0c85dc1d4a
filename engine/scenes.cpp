#include "engine/scenes.h"

#include "engine/frames.h"
#include "engine/node.h"
#include "engine/stage.h"
#include "engine/templates.h"

static Scenes* theScenes = nullptr;

Scenes::Scenes(QObject* parent) : QObject(parent) { theScenes = this; }
Scenes::~Scenes() { theScenes = nullptr; }
Scenes* Scenes::Get() { return theScenes; }

void Scenes::Load(int number) {
  Frames::Next(this, [this, number] {
    const QObjectList pendingLoads = children();
    qDeleteAll(pendingLoads);
    for (int old : loaded_.keys()) Unload(old);
    Enter(number);
  });
}

SceneLoad* Scenes::LoadAdditional(int number) {
  auto* load = new SceneLoad(this, number);
  Frames::Next(load, [load] {
    load->isReady_ = true;
    load->Activate();
  });
  return load;
}

void Scenes::Unload(int number) {
  DestroyNow(loaded_.take(number));
  if (active_ == number) active_ = loaded_.isEmpty() ? -1 : loaded_.keys().constFirst();
}

void Scenes::Enter(int number) {
  DestroyNow(loaded_.take(number));
  active_ = number;
  if (!templates_.contains(number)) return;  // no template is registered, so the scene stays empty
  QQuickItem* canvas = Stage::Get()->Canvas();
  QQuickItem* root = Templates::Create(templates_.value(number), canvas);
  if (!root) return;
  // lower numbers are in front, so that the transition scene (2) covers scenes while they load
  root->setZ(-number);
  FillParent(root, canvas);
  loaded_[number] = root;
}

void SceneLoad::AllowActivation() {
  isAllowed_ = true;
  Activate();
}

void SceneLoad::Activate() {
  if (!isReady_ || !isAllowed_ || isDone_) return;
  isDone_ = true;
  static_cast<Scenes*>(parent())->Enter(number_);
  deleteLater();
}

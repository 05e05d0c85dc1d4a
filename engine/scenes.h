#pragma once
#include <QHash>
#include <QObject>
#include <QPointer>
#include <QQuickItem>

#include "engine/callback.h"

// A scene that is being loaded. It isn't created until AllowActivation() is called.
class SceneLoad : public QObject {
 public:
  double Progress() const { return isDone_ ? 1 : isReady_ ? 0.9 : 0; }
  bool IsDone() const { return isDone_; }
  void AllowActivation();

 private:
  friend class Scenes;
  SceneLoad(QObject* parent, int number) : QObject(parent), number_(number) {}
  void Activate();
  const int number_;
  bool isReady_ = false, isAllowed_ = false, isDone_ = false;
};

// Loads and unloads the app's scenes, which are identified by numbers. Objects that don't belong to a scene
// aren't affected.
class Scenes : public QObject {
 public:
  explicit Scenes(QObject* parent);
  ~Scenes() override;
  static Scenes* Get();

  // Sets the QML file from which a scene is created.
  void Register(int number, const QString& templatePath) { templates_[number] = templatePath; }

  // Replaces all loaded scenes with this one, in the next frame.
  void Load(int number);
  // Loads a scene without unloading the others. The scene with the lowest `number` is shown in front.
  SceneLoad* LoadAdditional(int number);
  void Unload(int number);

  int Active() const { return active_; }
  QQuickItem* Root(int number) const { return loaded_.value(number); }

 private:
  friend class SceneLoad;
  void Enter(int number);

  QHash<int, QString> templates_;
  QHash<int, QPointer<QQuickItem>> loaded_;
  int active_ = -1;
};

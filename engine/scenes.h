#pragma once
#include <QHash>
#include <QObject>
#include <QPointer>
#include <QQuickItem>

#include "engine/callback.h"

// A scene on its way in: it stays out of sight until it may be activated.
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

// The app's scenes, by number. Plain objects that are no part of a scene survive them all.
class Scenes : public QObject {
 public:
  explicit Scenes(QObject* parent);
  ~Scenes() override;
  static Scenes* Get();

  // The template that a scene is made of.
  void Register(int number, const QString& templatePath) { templates_[number] = templatePath; }

  // In the next frame it replaces every loaded scene.
  void Load(int number);
  // Beside the others, below them, once it is allowed to.
  SceneLoad* LoadBeside(int number);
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

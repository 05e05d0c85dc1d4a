#pragma once
#include <QQmlListProperty>
#include <QQmlParserStatus>

#include "engine/node.h"

// A named animation in a QML file. It can contain ScriptActions that call the screen's functions.
class Clip : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_CLASSINFO("DefaultProperty", "animation")
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString next MEMBER next)  // name of the clip to play afterward
  Q_PROPERTY(bool loops MEMBER loops)   // repeats until another clip is played
  Q_PROPERTY(QObject* animation MEMBER animation)
 public:
  using QObject::QObject;
  QString name, next;
  bool loops = false;
  QObject* animation = nullptr;
};

// Plays one of its clips at a time: `Clips { Clip { name: "End"; SequentialAnimation { … } } }`. An
// interrupted clip first jumps to its end, so that all its ScriptActions run.
class Animator : public QObject, public QQmlParserStatus {
  Q_OBJECT
  Q_INTERFACES(QQmlParserStatus)
  QML_NAMED_ELEMENT(Clips)
  Q_CLASSINFO("DefaultProperty", "clips")
  Q_PROPERTY(QQmlListProperty<Clip> clips READ Clips)
  Q_PROPERTY(QString initial MEMBER initial)  // name of the clip to play when the QML file has loaded
 public:
  using QObject::QObject;
  QQmlListProperty<Clip> Clips() { return {this, &clips_}; }

  // Starts a clip. Its first frame is applied immediately, unless another clip is running: then that clip
  // ends and the new one starts in the next frame. Returns false if there is no such clip.
  Q_INVOKABLE bool Play(const QString& name);
  // Returns the name of the clip that is about to start, or else of the current one. Returns an empty string
  // if there is neither.
  QString Playing() const;
  // Ends the current clip immediately, running its remaining ScriptActions.
  void Finish();

  QString initial;

 protected:
  void classBegin() override {}
  void componentComplete() override;

 private slots:
  void OnFinished();

 private:
  Clip* Find(const QString& name) const;
  bool IsRunning() const;
  void Start(Clip* clip);
  void Request(Clip* clip);
  void Switch();

  QList<Clip*> clips_;
  QPointer<Clip> current_, requested_;
};

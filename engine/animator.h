#pragma once
#include <QQmlListProperty>
#include <QQmlParserStatus>

#include "engine/node.h"

// A named piece of motion: an ordinary animation of the template. Its ScriptActions call the screen's
// operations at their moments.
class Clip : public QObject {
  Q_OBJECT
  QML_ELEMENT
  Q_CLASSINFO("DefaultProperty", "animation")
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(QString next MEMBER next)  // what is played after it
  Q_PROPERTY(bool loops MEMBER loops)   // until another one is played
  Q_PROPERTY(QObject* animation MEMBER animation)
 public:
  using QObject::QObject;
  QString name, next;
  bool loops = false;
  QObject* animation = nullptr;
};

// Plays one of its clips at a time: `Clips { Clip { name: "End"; SequentialAnimation { … } } }`. A clip that
// is interrupted first runs to its end, so that whoever waits for one of its moments hears of it.
class Animator : public QObject, public QQmlParserStatus {
  Q_OBJECT
  Q_INTERFACES(QQmlParserStatus)
  QML_NAMED_ELEMENT(Clips)
  Q_CLASSINFO("DefaultProperty", "clips")
  Q_PROPERTY(QQmlListProperty<Clip> clips READ Clips)
  Q_PROPERTY(QString initial MEMBER initial)  // played from the start
 public:
  using QObject::QObject;
  QQmlListProperty<Clip> Clips() { return {this, &clips_}; }

  // From the next frame on; of several calls in one frame the last one counts. False: no such clip.
  Q_INVOKABLE bool Play(const QString& name);
  // The clip that is played or about to be; empty when all stands still.
  QString Playing() const;
  // Ends what is played at once, with all its moments.
  void Finish();

  QString initial;

 protected:
  void classBegin() override {}
  void componentComplete() override;

 private slots:
  void OnFinished();

 private:
  Clip* Find(const QString& name) const;
  void Plan(Clip* clip);
  void Switch();

  QList<Clip*> clips_;
  QPointer<Clip> current_, wanted_;
};

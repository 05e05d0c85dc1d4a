#pragma once
#include <QQmlListProperty>
#include <QQuickItem>

// What code moves or asks in a template: `PART(Button, claimButton)` in the class, `claimButton: claim` in
// the QML. The log names a part that a template forgets, unless it is optional. PARTS is the same for a list.
// A value that the screen shows is no part: it is a Q_PROPERTY of the class, to which the template binds.
#define PART(Type, name)                      \
  Q_PROPERTY(Type* name MEMBER name REQUIRED) \
 public:                                      \
  Type* name = nullptr;
#define OPTIONAL_PART(Type, name)    \
  Q_PROPERTY(Type* name MEMBER name) \
 public:                             \
  Type* name = nullptr;
#define PARTS(Type, name)                                  \
  Q_PROPERTY(QQmlListProperty<Type> name READ name##Parts) \
 public:                                                   \
  QList<Type*> name;                                       \
  QQmlListProperty<Type> name##Parts() { return {this, &name}; }

// A thing on the screen with a life of its own.
class Node : public QQuickItem {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Node(QQuickItem* parent = nullptr);

  // Showing and hiding never touches the node's tasks and delayed calls; destroying it ends them.
  void SetActive(bool active) { setVisible(active); }
  bool IsActive() const { return isVisible(); }

 protected:
  virtual void OnCreated() {}      // its parts are there; nobody has filled it yet
  virtual void OnFirstActive() {}  // in the frame after it was first seen, when its maker has filled it
  virtual void OnActivated() {}
  virtual void OnDeactivated() {}
  virtual void OnDestroyed() {}  // all that belongs to it still lives

  void componentComplete() override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  friend void DestroyNow(QObject* object);
  void BeFirstActive();
  bool isCreated_ = false, wasActive_ = false, isFirstPlanned_ = false;
};

// Takes effect at the end of the frame; until then the object can still be used. From then on every QPointer
// to it reads as none, and its callbacks, tasks and delayed calls are gone.
void Destroy(QObject* object);
// The same at once, for an object that nobody is just using.
void DestroyNow(QObject* object);

// The first living object of a class, or with a name, below an item; hidden ones don't count.
template <class T>
T* FindBelow(QQuickItem* root) {
  if (!root || !root->isVisible()) return nullptr;
  if (T* found = qobject_cast<T*>(root)) return found;
  for (QQuickItem* child : root->childItems())
    if (T* found = FindBelow<T>(child)) return found;
  return nullptr;
}
QQuickItem* FindNamedBelow(QQuickItem* root, const QString& name);
// What a finger would touch at a point of the window.
QQuickItem* TouchedAt(QQuickItem* root, QPointF onScene);

// Keeps an item as large as the one that it lies in.
void Fill(QQuickItem* item, QQuickItem* parent);

// What has just opened takes no tap for a moment: a second one was meant for what stood there before.
void KeepFingersOff(QQuickItem* opened);

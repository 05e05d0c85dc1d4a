#pragma once
#include <QQmlListProperty>
#include <QQuickItem>

// Gives a C++ class access to an item in its QML file: `PART(Button, claimButton)` in the class,
// `claimButton: claim` in the QML file. If the QML file doesn't set a part, a message is logged, unless it is
// an OPTIONAL_PART. PARTS is for lists of items.
//
// Texts and numbers on screen are properties of the class, which the QML file binds to. Only a class with one
// or two texts and no other changing properties may fill a Label instead. Escape all texts written by users.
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

// Base class of the app's items, with functions that are called when an item is created, shown, hidden or
// destroyed.
class Node : public QQuickItem {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Node(QQuickItem* parent = nullptr);

  // Shows or hides the node. Its tasks and delayed calls continue while it is hidden.
  void SetActive(bool active) { setVisible(active); }
  bool IsActive() const { return isVisible(); }

 signals:
  // Emit this after changing properties, so that the QML file reads them again. A property needs a signal of
  // its own only if it changes much more often than the others, or if something reacts to that change alone.
  //
  // If the first property that uses this signal has a nested type, write the type in full, as in
  // `Box::Content`. Otherwise, the class doesn't compile with newer versions of Qt.
  void changed();

 protected:
  virtual void OnCreated() {}  // called when the node's child items exist, but its data hasn't been set yet
  // called one frame after the node is first shown; its data has been set by then
  virtual void OnFirstActive() {}
  virtual void OnActivated() {}
  virtual void OnDeactivated() {}
  // called when the node is passed to Destroy(), but not when it is destroyed together with its parent
  virtual void OnDismissed() {}
  virtual void OnDestroyed() {}  // called while the child items still exist

  void componentComplete() override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  friend void Destroy(QObject* object);
  friend void DestroyNow(QObject* object);
  void OnShown();
  bool isCreated_ = false, wasActive_ = false, isFirstActiveScheduled_ = false;
};

// Deletes an object and cancels its callbacks, tasks and delayed calls when control returns to the event
// loop. Until then, the object can still be used.
void Destroy(QObject* object);
// Deletes an object immediately. Don't call it while a function of that object may still be running.
void DestroyNow(QObject* object);

// FindBelow() finds an item by class, FindNamedBelow() by object name. Both search `root` and everything
// below it, skipping hidden items, and return nullptr if there is no match.
template <class T>
T* FindBelow(QQuickItem* root) {
  if (!root || !root->isVisible()) return nullptr;
  if (T* found = qobject_cast<T*>(root)) return found;
  for (QQuickItem* child : root->childItems())
    if (T* found = FindBelow<T>(child)) return found;
  return nullptr;
}
QQuickItem* FindNamedBelow(QQuickItem* root, const QString& name);
// Returns the item that would receive a tap at this scene position, or nullptr.
QQuickItem* HitTest(QQuickItem* root, QPointF onScene);

// Keeps an item the same size as its parent.
void FillParent(QQuickItem* item, QQuickItem* parent);

// Makes a newly opened item ignore taps for a moment, in case the user double-tapped what was there before.
void IgnoreTapsBriefly(QQuickItem* opened);

#pragma once
#include <QPointer>
#include <climits>
#include <functional>
#include <map>

#include "engine/node.h"

// Base class for QML items that are returned to a pool and reused instead of destroyed.
class Poolable : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  QString key;  // key of the pool that the object belongs to
  bool isPooled = false;
};

// The app's object pools, one per key. Each pool creates its objects from one QML file. Pooled objects are
// hidden, but keep their last parent and are destroyed with it.
class ObjectPoolController {
 public:
  // Creates a pool that keeps up to `maxCount` unused objects. Returns false and does nothing if there is
  // already a pool for this key.
  static bool AddEntry(const QString& key, const QString& templatePath, int prepopulate, int maxCount);
  static void ClearEntry(const QString& key);
  static void Prepare(const QString& key);  // adds a new object to the pool
  // Hides the object and returns it to its pool, or destroys it if the pool is full.
  static void Enqueue(Poolable* object);
  // Returns a pooled or new object, which the caller must place and show, or `nullptr` if the key is unknown.
  static Poolable* Dequeue(const QString& key);
};

// Takes objects from a pool and tracks them by a number, such as the index of a list entry. Poolers with the
// same key share one pool.
class IntKeyedPooler {
 public:
  IntKeyedPooler() = default;
  Q_DISABLE_COPY_MOVE(IntKeyedPooler)
  ~IntKeyedPooler();

  QString templatePath;
  QString key;  // defaults to templatePath
  int prepopulate = 0;
  int maxCount = INT_MAX;
  std::function<void(Poolable*, int)> didDequeueForKey;
  std::function<void(Poolable*)> willEnqueue;

  void Register();
  void UnRegister();
  void Prepare();  // adds a new object to the pool

  // Returns the object in use for `number`, such as a list index. If there is none, takes one from the pool.
  Poolable* DequeueByKey(int number);
  void EnqueueByKey(int number);
  void Enqueue(Poolable* object);
  void EnqueueAll();

  Poolable* GetItem(int number) const;
  std::map<int, QPointer<Poolable>> Collection;

 private:
  bool isRegistered_ = false;
};

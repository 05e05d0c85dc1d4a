#pragma once
#include <QPointer>
#include <climits>
#include <functional>
#include <map>

#include "engine/node.h"

// A thing that is put aside and used again instead of being made anew: the root of its view template.
class Poolable : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  QString key;  // of the pool it belongs to
  bool isPooled = false;
};

// The things put aside, for the whole app: one pool for each key, filled from one view template. They stay,
// out of sight, where they were last shown, and go with that screen if nobody has taken them by then.
class ObjectPoolController {
 public:
  // False, and without effect, when the key has a pool already.
  static bool AddEntry(const QString& key, const QString& templatePath, int prepopulate, int maxCount);
  static void ClearEntry(const QString& key);
  static void Prepare(const QString& key);  // one more thing
  // What a full pool has no room for is destroyed.
  static void Enqueue(Poolable* object);
  // None for an unknown key. The caller places and shows it.
  static Poolable* Dequeue(const QString& key);
};

// Takes things from a pool and remembers them by number. Several with the same key share their pool.
class IntKeyedPooler {
 public:
  IntKeyedPooler() = default;
  Q_DISABLE_COPY_MOVE(IntKeyedPooler)
  ~IntKeyedPooler();

  QString templatePath;
  QString key;  // empty: the template's path
  int prepopulate = 0;
  int maxCount = INT_MAX;
  std::function<void(Poolable*, int)> didDequeueForKey;
  std::function<void(Poolable*)> willEnqueue;

  void Register();
  void UnRegister();
  void Prepare();  // one more thing

  Poolable* DequeueByKey(int number);  // the same one until it is put back
  void EnqueueByKey(int number);
  void Enqueue(Poolable* object);
  void EnqueueAll();

  Poolable* GetItem(int number) const;
  std::map<int, QPointer<Poolable>> Collection;

 private:
  bool isRegistered_ = false;
};

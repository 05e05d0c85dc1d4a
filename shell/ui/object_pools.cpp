/*
 * Keeps unused QML objects in one program-wide map of pools, keyed by name, and hands them out
 * again. The controller owns the map; each IntKeyedPooler sits on top and remembers which object
 * it uses for which number. Objects leave through Dequeue and come back through Enqueue, which
 * finds the pool by the key stored in the object.
 */
#include "shell/ui/object_pools.h"

#include <QHash>
#include <deque>

#include "engine/templates.h"

namespace {

struct PoolData {
  QString templatePath;
  int maxCount;
  // Holds only unused objects, so `maxCount` doesn't limit how many are in use. The pointers turn
  // null when a parent destroys its children.
  std::deque<QPointer<Poolable>> pool;
};

QHash<QString, PoolData>& Pools() {
  static QHash<QString, PoolData> pools;
  return pools;
}

Poolable* CreateInstance(const QString& key, const QString& templatePath) {
  auto* object = Templates::Create<Poolable>(templatePath, nullptr);
  if (object) object->key = key;
  return object;
}

}  // namespace

bool ObjectPoolController::AddEntry(const QString& key, const QString& templatePath, int prepopulate,
                                    int maxCount) {
  if (Pools().contains(key)) return false;
  // The pool must exist before the loop, because Enqueue looks it up. With a `prepopulate` of 5
  // and a `maxCount` of 2, three of the new objects are destroyed again.
  Pools().insert(key, {templatePath, maxCount, {}});
  for (int i = 0; i < prepopulate; ++i) Enqueue(CreateInstance(key, templatePath));
  return true;
}

void ObjectPoolController::ClearEntry(const QString& key) {
  for (const auto& object : Pools().take(key).pool) DestroyNow(object);
}

void ObjectPoolController::Prepare(const QString& key) {
  const auto entry = Pools().find(key);
  if (entry != Pools().end()) Enqueue(CreateInstance(key, entry->templatePath));
}

void ObjectPoolController::Enqueue(Poolable* object) {
  // Pooling an object twice would later hand it to two users.
  if (!object || object->isPooled) return;
  const auto entry = Pools().find(object->key);
  if (entry == Pools().end()) return;
  // Destroyed objects must not count toward `maxCount`.
  std::erase_if(entry->pool, [](const auto& other) { return !other; });
  object->SetActive(false);
  if (int(entry->pool.size()) >= entry->maxCount) {
    Destroy(object);
    return;
  }
  object->isPooled = true;
  entry->pool.push_back(object);
}

Poolable* ObjectPoolController::Dequeue(const QString& key) {
  const auto entry = Pools().find(key);
  if (entry == Pools().end()) return nullptr;
  while (!entry->pool.empty()) {
    const QPointer<Poolable> object = entry->pool.front();
    entry->pool.pop_front();
    if (!object) continue;  // the object was destroyed with its parent
    object->isPooled = false;
    return object;
  }
  return CreateInstance(key, entry->templatePath);
}

IntKeyedPooler::~IntKeyedPooler() {
  // Must come before UnRegister, since Enqueue registers the pool again if it's missing.
  EnqueueAll();
  UnRegister();
}

void IntKeyedPooler::Register() {
  if (key.isEmpty()) key = templatePath;
  ObjectPoolController::AddEntry(key, templatePath, prepopulate, maxCount);
  isRegistered_ = true;
}

void IntKeyedPooler::UnRegister() {
  if (isRegistered_) ObjectPoolController::ClearEntry(key);
  isRegistered_ = false;
}

void IntKeyedPooler::Prepare() {
  Register();
  ObjectPoolController::Prepare(key);
}

Poolable* IntKeyedPooler::DequeueByKey(int number) {
  if (Poolable* found = GetItem(number)) return found;
  Register();  // another IntKeyedPooler with the same key may have removed the pool
  Poolable* object = ObjectPoolController::Dequeue(key);
  if (!object) return nullptr;
  // Stored before the callback runs, so that GetItem already finds the object there.
  Collection[number] = object;
  if (didDequeueForKey) didDequeueForKey(object, number);
  return object;
}

void IntKeyedPooler::EnqueueByKey(int number) {
  const auto found = Collection.find(number);
  if (found == Collection.end()) return;
  // Copies the pointer because erasing the entry invalidates `found`.
  const QPointer<Poolable> object = found->second;
  Collection.erase(found);
  Enqueue(object);
}

void IntKeyedPooler::Enqueue(Poolable* object) {
  if (!object) return;
  Register();  // creates the pool if it's missing; without a pool, the object would stay visible
  if (willEnqueue) willEnqueue(object);
  ObjectPoolController::Enqueue(object);
}

void IntKeyedPooler::EnqueueAll() {
  while (!Collection.empty()) EnqueueByKey(Collection.begin()->first);
}

Poolable* IntKeyedPooler::GetItem(int number) const {
  const auto found = Collection.find(number);
  return found == Collection.end() ? nullptr : found->second.data();
}

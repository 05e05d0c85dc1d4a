#include "home/newest_album.h"

#include <QSet>
#include <unordered_map>

#include "shell/collection_cache.h"

void NewestAlbum::Count(const CollectionCache& lists, const std::vector<GroupCounter>& counters) {
  if (lists.albums.empty() || lists.allCollections.empty()) {
    percentage = 0;
    return;
  }
  name = lists.albums.front().album_name;
  int total = 0, have = 0;
  QSet<QString> collections;
  for (const NewCollection& collection : lists.allCollections) {
    if (collection.album_name != name) continue;
    collections << collection._id;
    total += collection.no_of_cards;
  }
  std::unordered_map<QString, int> owned;
  for (const GroupCounter& counter : counters) owned.emplace(counter.group_id, counter.cnt);
  for (const NewGroup& group : lists.allgroups)
    if (collections.contains(group.collection_id)) have += owned[group._id];
  // Whoever has a single card has begun.
  if (total > 0) percentage = have > 0 ? qMax(1, int(100LL * have / total)) : 0;
}

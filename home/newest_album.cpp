#include "home/newest_album.h"

#include "shell/collection_cache.h"

void NewestAlbum::Count(const CollectionCache& lists) {
  if (lists.albums.empty() || lists.allCollections.empty()) {
    percentage = 0;
    return;
  }
  name = lists.albums.front().album_name;
  int total = 0, have = 0;
  for (const NewCollection& collection : lists.allCollections) {
    if (collection.album_name != name) continue;
    total += collection.no_of_cards;
    have += collection.collection_count;
  }
  // Shows at least 1% as soon as the user has a card.
  if (total > 0) percentage = have > 0 ? qMax(1, int(100LL * have / total)) : 0;
}

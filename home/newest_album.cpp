#include "home/newest_album.h"

#include "shell/collection_cache.h"

void NewestAlbum::Update(const CollectionCache& cache) {
  if (cache.albums.empty() || cache.allCollections.empty()) {
    percentage = 0;
    return;
  }
  name = cache.albums.front().album_name;
  int total = 0, owned = 0;
  for (const NewCollection& collection : cache.allCollections) {
    if (collection.album_name != name) continue;
    total += collection.no_of_cards;
    owned += collection.collection_count;
  }
  // Shows at least 1% as soon as the user has a card.
  if (total > 0) percentage = owned > 0 ? qMax(1, int(100LL * owned / total)) : 0;
}

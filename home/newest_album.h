#pragma once
#include <QString>

class CollectionCache;

// The name of the newest album, and the percentage of its cards that the user has.
struct NewestAlbum {
  // Updates the name and the percentage from the cached albums and collections. If the album has no cards,
  // the percentage stays the same.
  void Update(const CollectionCache& cache);

  QString name;
  int percentage = 0;
};

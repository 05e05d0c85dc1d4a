#pragma once
#include <QString>

class CollectionCache;

// The newest album, and how far the user has come with it.
struct NewestAlbum {
  // Counted anew from the lists that the app holds; what has no cards yet leaves the share as it was.
  void Count(const CollectionCache& lists);

  QString name;
  int percentage = 0;
};

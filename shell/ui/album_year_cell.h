#pragma once
#include "api/models/album.h"
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"

// An album's name in the horizontal list of albums.
class AlbumYearCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, albumNameText)

 public:
  void SetData(const Album& album);
};

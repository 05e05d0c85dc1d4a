#include "shell/ui/album_year_cell.h"

#include "engine/markup.h"

void AlbumYearCell::SetData(const Album& album) {
  setObjectName(album.album_name);
  albumNameText->SetText(Markup::Escape(album.album_name));
}

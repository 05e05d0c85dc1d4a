#pragma once
#include "collection/collection_group_cell.h"
#include "engine/animator.h"
#include "engine/input_field.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/album_year_cell.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"

// The album screen's first tab, with carousels for albums, collections and sub-collections. Each carousel
// shows the contents of the centered entry in the one above. When the user's cards change, the carousels
// update without scrolling.
class CollectionView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, albumTableView)
  PART(Carousel, collectionTableView)
  PART(Carousel, groupTableView)
  PART(Label, collectionNameText)  // name of the centered collection
  PART(Label, groupNameText)
  PART(InputField, searchField)
  PART(Animator, groupsAnimator)

 public:
  // Loads everything and selects the latest album. Calls back once the albums have loaded or failed to load.
  void Open(Callback<> answered);
  Q_INVOKABLE void OnSearchEnter() { Refresh(); }
  Q_INVOKABLE void ShowGroups();  // replaces the sub-collections with those of the centered collection

 signals:
  void albumChanged();

 protected:
  void OnCreated() override;

 private:
  using Answer = Callback<bool, const std::vector<NewCollection>&, bool>;
  void Load(const Answer& answer);
  void Refresh();
  void OnCollectionsShown();
  void RefreshGroups();
  void ShowNames();
  std::vector<NewCollection> MatchingCollections() const;
  std::vector<NewGroup> SelectedGroups() const;

  GridAdapter<Album, AlbumYearCell> albums;
  GridAdapter<NewCollection, CollectionCell> collections;
  GridAdapter<NewGroup, CollectionGroupCell> groups;
  Callback<> albumsAnswered;
  QString shownAlbum;  // ID of the album shown last; empty until the first one is shown
};

#pragma once
#include "collection/collection_group_cell.h"
#include "engine/animator.h"
#include "engine/input_field.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/album_year_cell.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"

// The player browses his albums: what stands in the middle of one row is what the next row shows. Whatever
// changes is seen at once, and he stays where he is.
class CollectionView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, albumTableView)
  PART(Carousel, collectionTableView)
  PART(Carousel, groupTableView)
  PART(Label, collectionNameText)  // of the one in the middle
  PART(Label, groupNameText)
  PART(InputField, searchField)
  PART(QQuickItem, noCollectionObject)
  PART(QQuickItem, noSubCollection)
  PART(Animator, groupsAnimator)

 public:
  // The latest album is chosen. The callback hears when the albums have come, or can't be had.
  void Open(Callback<> answered);
  Q_INVOKABLE void OnSearchEnter() { Refresh(); }
  Q_INVOKABLE void ShowGroups();  // those that belong there now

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
  std::vector<NewCollection> CollectionsOnShow() const;
  std::vector<NewGroup> GroupsOnShow() const;

  GridAdapter<Album, AlbumYearCell> albums;
  GridAdapter<NewCollection, CollectionCell> collections;
  GridAdapter<NewGroup, CollectionGroupCell> groups;
  Callback<> albumsAnswered;
  QString shownAlbum;  // its id; empty until the first album is shown
};

#pragma once
#include <QHash>

#include "collection/collection_group_cell.h"
#include "engine/input_field.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"

// The player browses his albums: what stands in the middle of one row is what the next row shows.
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

 public:
  using Counters = std::vector<GroupCounter>;

  // The latest is chosen.
  void SetAlbums(const std::vector<Album>& albums);
  // Whatever changes is seen at once, and the player stays where he is.
  void GetCounterForCollectionAndSubCollection() { GetCounters({}); }
  GroupCounter CounterOf(const QString& groupId) const { return groupCounter.value(groupId); }
  void OnCollectionRewardClicked(const NewGroup& group);
  Q_INVOKABLE void OnSearchEnter() { Refresh(); }

 protected:
  void OnCreated() override;

 private:
  void Load();
  void GetCounters(const Hold& loading);
  void Refresh();
  void RefreshGroups();
  void ShowNames();
  void SetGroupCounters(const Counters& counters);
  std::vector<NewCollection> CollectionsOnShow() const;
  std::vector<NewGroup> GroupsOnShow() const;
  NewGroup Counted(NewGroup group) const;
  void CheckForUnlockSubCollection();
  void UnlockSubCollection(const NewGroup& group);

  GridAdapter<Album, AlbumYearCell> albums;
  GridAdapter<NewCollection, CollectionCell> collections;
  GridAdapter<NewGroup, CollectionGroupCell> groups;
  QHash<QString, int> collectionCounter;
  QHash<QString, GroupCounter> groupCounter;
  QHash<QString, int> unlockAskedAt_;  // how many cards of what it needs there were, for each sub-collection
  std::weak_ptr<void> loading_;
  bool hasCounters_ = false;
};

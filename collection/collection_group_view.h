#pragma once
#include "collection/collection_group_cell.h"
#include "engine/input_field.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"

// Lists the sub-collections of one collection, the most complete first.
class CollectionGroupView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, collectionNameText)
  PART(TableView, tableView)
  PART(InputField, searchField)

 public:
  static void Open(const NewCollection& collection);
  void OnViewDidReload(const QVariantMap&) override { UpdateFromCache(); }
  Q_INVOKABLE void OnSearchEnter();

 private:
  void SetData(const NewCollection& collection);
  void UpdateFromCache();
  std::vector<NewGroup> MatchingGroups() const;

  std::vector<NewGroup> items;
  GridAdapter<NewGroup, CollectionGroupCell> rows;
};

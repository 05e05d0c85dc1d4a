#pragma once
#include "api/models/album.h"
#include "api/models/filter_body.h"
#include "collection/card_list.h"
#include "collection/common_filter_and_sort.h"

// The cards that the user has, with a panel to filter and sort them: those of one sub-collection, or all.
class SmallHaveCardView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardList, list)
  Q_PROPERTY(int filterHeight READ FilterHeight CONSTANT)  // what the list leaves free for the closed panel

 public:
  static int FilterHeight() { return CommonFilterAndSort::kHeaderHeight; }
  void SetData(const NewGroup& subCollection);

 protected:
  void Begin(FilterType type, const QString& module = "Collections");
  virtual void Fetch(const CardList::Page& page);
  // With the filter, the search, and the user's level.
  virtual void Ask(FilterBody body, const CardList::Page& page);
  virtual void OnApplyFilter(const FilterBody& body);

  FilterBody filterBody;
  CommonFilterAndSort* handler = nullptr;

 private:
  NewGroup group;
};

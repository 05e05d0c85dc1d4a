#pragma once
#include "api/models/album.h"
#include "collection/card_list.h"

// Lists the cards that the user still needs to complete a sub-collection. If `showsAll` is set, also lists
// the cards that they already own.
class SmallCardView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardList, list)
  Q_PROPERTY(bool showsAll MEMBER showsAll)

 public:
  bool showsAll = false;
  void SetData(const NewGroup& subCollection);

 private:
  void Fetch(const CardList::Page& page);
  void FetchNeeded(const QString& after, Callback<bool, const CardList::Cards&, bool> callback);
  Card BuyPackTile() const;

  NewGroup group;
  struct LoadingState;
  // replaced on every reload, so that late replies can't affect the new list
  std::shared_ptr<LoadingState> loadingState;
};

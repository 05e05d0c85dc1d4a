#pragma once
#include "collection/small_card_cell.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"

// Shows the cards in a user's showcase, in a single row.
class ShowcaseTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, table)
  Q_PROPERTY(ShowcaseType showcaseType MEMBER showcaseType)

 public:
  enum ShowcaseType { EUser, EOtherUser };
  Q_ENUM(ShowcaseType)
  ShowcaseType showcaseType = EUser;

  using Page = GridAdapter<Card, SmallCardCell>::Page;
  void Load(std::function<void(const Page&)> fetch);

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, SmallCardCell> UserCards;
};

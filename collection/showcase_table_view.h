#pragma once
#include "collection/small_card_cell.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"

// The cards that a user is proud of, in one row.
class ShowcaseTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Carousel, table)
  PART(QQuickItem, noCards)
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

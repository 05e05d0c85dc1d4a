#pragma once
#include "account/profile_card_cell.h"
#include "api/models/card.h"
#include "shell/ui/grid_adapter.h"

// The cards that a user is proud of, in one row.
class ShowcaseTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, table)
  PART(QQuickItem, noCards)

 public:
  using Page = GridAdapter<Card, ProfileCardCell>::Page;
  void Load(std::function<void(const Page&)> fetch);

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, ProfileCardCell> UserCards;
};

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
  // Showcased copies of the cards.
  void SetData(const std::vector<Card>& cards);

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Card, ProfileCardCell> UserCards;
};

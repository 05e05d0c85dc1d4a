#pragma once
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

class SmallCardCell;

// The cards that a trade has brought.
class TMNewCards : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, content)
  Q_PROPERTY(int count READ Count NOTIFY filled)

 public:
  static void Open(const std::vector<Card>& received);

 signals:
  void filled();

 private:
  int Count() const { return int(cards.items.size()); }
  GridAdapter<Card, SmallCardCell> cards;
};

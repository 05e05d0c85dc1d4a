#pragma once
#include "shell/ui/object_pools.h"
#include "shell/ui/panel.h"

class TableView;
class TableViewCell;
struct Card;

// What a list in which cards are picked tells its cells, and hears from them.
class ISelectCell {
 public:
  virtual ~ISelectCell() = default;
  virtual bool CanSelectCell(TableViewCell* selectedCell) = 0;
  virtual void OnSelectCell(TableViewCell* selectedCell, const Card& card, bool isCellSelected) = 0;
  virtual void OnBuyPack() {}  // its tile was tapped
};

// Shows one entry of a list. It is the root of the cell's view template and is filled again for every entry
// that it comes to show.
class TableViewCell : public Poolable {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit TableViewCell(QQuickItem* parent = nullptr);

  QPointer<TableView> tableView;  // the table that shows it
  ISelectCell* iSelectCell = nullptr;

  // By which corner it stands on the same corner of the content, and how it stands when it is out of sight.
  void SetAnchors(Anchor shown, Anchor hidden, Anchor hiddenParent);

  void Show(QPointF offset);       // stands there
  void Pin(QPointF offset);        // stays where it was while the others find their new places, …
  Tweener* Shift(QPointF offset);  // … and slides to its own; none if it was not pinned
  Tweener* Insert(QPointF offset);
  Tweener* Remove();

 private:
  Tweener* ApplyPosition(const Panel::Position& position);

  Panel panel_;
  Panel::Position showPosition_, pinPosition_, hidePosition_;
};

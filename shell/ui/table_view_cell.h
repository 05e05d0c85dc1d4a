#pragma once
#include "shell/ui/object_pools.h"
#include "shell/ui/panel.h"

class TableView;
class TableViewCell;
struct Card;

// Implemented by lists in which the user selects cards, and called by their cells.
class ISelectCell {
 public:
  virtual ~ISelectCell() = default;
  virtual bool CanSelectCell(TableViewCell* selectedCell) = 0;
  virtual void OnSelectCell(TableViewCell* selectedCell, const Card& card, bool isCellSelected) = 0;
  virtual void OnBuyPack() {}  // called when the user taps the BUY PACK tile
};

// Root item of a list cell's QML file. Cells are reused for other entries as the user scrolls.
class TableViewCell : public Poolable {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit TableViewCell(QQuickItem* parent = nullptr);

  QPointer<TableView> tableView;  // the table that contains the cell
  ISelectCell* iSelectCell = nullptr;

  // Sets the corners by which the cell is aligned with the list's content. While the cell is shown, its
  // `shown` corner is aligned with the same corner of the content. Before it slides in and after it slides
  // out, its `hidden` corner is aligned with the content's `hiddenParent` corner.
  void SetAnchors(Anchor shown, Anchor hidden, Anchor hiddenParent);

  void Show(QPointF offset);  // moves the cell to its position without animation
  // When other cells are added or removed, Pin() first puts the cell at its old position, and Shift() then
  // slides it to the new one. Shift() returns `nullptr` if the cell wasn't pinned.
  void Pin(QPointF offset);
  Tweener* Shift(QPointF offset);
  Tweener* Insert(QPointF offset);
  Tweener* Remove();

 private:
  Tweener* ApplyPosition(const Panel::Position& position);

  Panel panel_;
  Panel::Position showPosition_, pinPosition_, hidePosition_;
};

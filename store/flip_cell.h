#pragma once
#include "shell/ui/table_view_cell.h"

// A table cell that can be flipped to show more text on its back. Only one cell per table is flipped at a
// time.
class FlipCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isFlipped READ IsFlipped NOTIFY flipped)
 public:
  using TableViewCell::TableViewCell;
  bool IsFlipped() const { return isFlipped_; }
  Q_INVOKABLE void FlipButtonAction();
  void FlipBack();

 signals:
  void flipped();

 protected:
  // Call this when the cell is filled with another entry. Flips the cell if this entry was flipped before it
  // scrolled out of view.
  void RestoreFlippedState(const QString& id);

 private:
  void SetFlipped(bool toBack);
  QString id_;
  bool isFlipped_ = false;
};

#pragma once
#include "shell/ui/table_view_cell.h"

// A cell with a back, on which there is more to read. One of a list is turned at a time.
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
  // The cell was filled with this entry, which may have been turned before it left the screen.
  void ShowFaceOf(const QString& id);

 private:
  void Turn(bool toBack);
  QString id_;
  bool isFlipped_ = false;
};

#pragma once
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"

class SampleCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, nameText)
 public:
  using TableViewCell::TableViewCell;
};

#pragma once
#include "api/models/store.h"
#include "engine/label.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

class BrandItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, image)
  PART(Label, brandName)
 public:
  using TableViewCell::TableViewCell;
  void SetData(const BrandDetail& brand);
};

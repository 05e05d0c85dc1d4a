#include "collection/common_filter_and_sort.h"

#include "engine/templates.h"

CommonFilterAndSort* CommonFilterAndSort::Create(QQuickItem* owner) {
  auto* panel = Templates::Create<CommonFilterAndSort>("Prefabs/Filters/CommonFiltersPanel", owner);
  if (panel) Fill(panel, owner);
  return panel;
}

void CommonFilterAndSort::SetType(FilterType, const QString&, int, int, Callback<const QString&>) {}
void CommonFilterAndSort::SelectAlbum(const QString&) {}
void CommonFilterAndSort::ResetToDefault() {}

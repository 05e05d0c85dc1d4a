#include "collection/collection_cell.h"

#include <cmath>

#include "collection/collection_group_view.h"
#include "engine/markup.h"
#include "shell/game_manager.h"

static bool isCountShown = false;

void CompletionCell::Toggle() {
  isCountShown = !isCountShown;
  GameManager::GetInstance()->GroupToggleAction(isCountShown);
}

int CompletionCell::Percent(int owned, int total, Rounding rounding) {
  const double percent = 100.0 * owned / qMax(1, total);
  return owned <= 0 ? 0 : qBound(1, int(rounding == Up ? std::ceil(percent) : percent), 100);
}

void CompletionCell::OnCreated() {
  GameManager::GetInstance()->GroupToggleAction.Listen({this, [this](bool isCount) { Toggel(isCount); }});
}

void CompletionCell::Show(const QString& name, const QString& picture, int owned, int total,
                          Rounding rounding) {
  setObjectName(name);
  iconImage->Load(picture);
  collectionNameText = Markup::Escape(name.toUpper());
  percent_ = QStringLiteral("%1%").arg(Percent(owned, total, rounding));
  count_ = QStringLiteral("%1/%2").arg(owned).arg(total);
  loadingImage->SetValue(double(owned) / qMax(1, total));
  Toggel(isCountShown);
  emit changed();
}

void CompletionCell::Toggel(bool isCount) { loadingImage->SetCaption(isCount ? count_ : percent_); }

void CollectionCell::Load(const NewCollection& collection) {
  item = collection;
  Show(item.collection_name, item.abs_collection_image_url, item.collection_count, item.no_of_cards, Down);
}

void CollectionCell::TapAction() { CollectionGroupView::Open(item); }

#include "collection/common_filter_list.h"

#include "shell/game_manager.h"

void CommonFilterItem::SetData(const CommonFilterOption& option, int optionIndex, CommonFilterList* owner) {
  index = optionIndex;
  list = owner;
  itemText = option.title.toUpper();
  isSelected = option.isSelected;
  isMultiSelectEnabled = list->isMultiSelectEnabled;
  teamLogo->SetSprite({});
  if (list->hasLogos)
    GameManager::GetInstance()->GetTeamLogo(
        option.values.value(0), {this, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  emit changed();
}

void CommonFilterItem::TapAction() {
  if (list) list->Tap(index);
}

void CommonFilterList::OnCreated() {
  const auto bind = [this](CommonFilterItem* cell, const CommonFilterOption& option, int index) {
    cell->SetData(option, index, this);
  };
  options.keepsSelection = true;
  options.Show(table, bind);
}

void CommonFilterList::SetAvailable(bool available) {
  isAvailable = available;
  available ? Refresh() : Clear();
}

void CommonFilterList::Refresh() {
  options.Refresh();
  emit changed();
}

void CommonFilterList::Clear() {
  options.Clear();
  emit changed();
}

QStringList CommonFilterList::Selected() const {
  QStringList values;
  for (const CommonFilterOption& option : options.items)
    if (option.isSelected) values += option.values;
  return values;
}

bool CommonFilterList::IsAnySelected() const {
  return std::ranges::any_of(options.items, &CommonFilterOption::isSelected);
}

bool CommonFilterList::IsAllSelected() const {
  return !options.items.empty() && std::ranges::all_of(options.items, &CommonFilterOption::isSelected);
}

// Summarizes the selection for the filter's tab, which has room for only one option's name.
QString CommonFilterList::Summary() const {
  const auto count = std::ranges::count_if(options.items, &CommonFilterOption::isSelected);
  if (!count) return "Any";
  if (count > 1) return IsAllSelected() ? "All" : QString("%1 selected").arg(count);
  return std::ranges::find_if(options.items, &CommonFilterOption::isSelected)->title;
}

bool CommonFilterList::Select(const QString& title) {
  if (std::ranges::find(options.items, title, &CommonFilterOption::title) == options.items.end())
    return false;
  for (CommonFilterOption& option : options.items) option.isSelected = option.title == title;
  Refresh();
  return true;
}

void CommonFilterList::UnselectAll() {
  for (CommonFilterOption& option : options.items) option.isSelected = false;
  Refresh();
}

void CommonFilterList::Tap(int index) {
  CommonFilterOption& option = options.items[index];
  if (!isMultiSelectEnabled) {
    if (option.isSelected && !isOptional) return;
    for (CommonFilterOption& other : options.items)
      if (&other != &option) other.isSelected = false;
  }
  option.isSelected = !option.isSelected;
  Refresh();
  emit tapped();
}

void CommonFilterList::SelectAll() {
  const bool select = !IsAllSelected();
  for (CommonFilterOption& option : options.items) option.isSelected = select;
  Refresh();
  emit tapped();
}

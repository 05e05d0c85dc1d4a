#include "engine/toggle.h"

Toggle* ToggleGroup::Active() const {
  for (Toggle* toggle : toggles_)
    if (toggle->IsOn()) return toggle;
  return nullptr;
}

void ToggleGroup::TurnOffOthers(const Toggle* on) {
  const auto toggles = toggles_;
  for (Toggle* toggle : toggles)
    if (toggle != on) toggle->SetIsOn(false);
}

Toggle::~Toggle() {
  if (group_) group_->toggles_.removeOne(this);
}

void Toggle::SetIsOn(bool on) {
  if (on == isOn_) return;
  isOn_ = on;
  if (on && group_) group_->TurnOffOthers(this);
  emit valueChanged(on);
}

void Toggle::SetGroup(ToggleGroup* group) {
  if (group == group_) return;
  if (group_) group_->toggles_.removeOne(this);
  group_ = group;
  if (group_) {
    group_->toggles_.append(this);
    if (isOn_) group_->TurnOffOthers(this);
  }
  emit groupChanged();
}

void Toggle::OnClicked() {
  if (!IsLocked()) SetIsOn(!isOn_);
}

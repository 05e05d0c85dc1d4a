#include "engine/input_field.h"

InputField::InputField(QQuickItem* parent) : Node(parent) {
  setFlag(ItemIsFocusScope);
  connect(this, &QQuickItem::activeFocusChanged, this, &InputField::focusChanged);
}

void InputField::SetText(const QString& text) {
  const QString kept = characterLimit_ > 0 ? text.left(characterLimit_) : text;
  if (kept == text_) {
    if (kept != text) emit textChanged();  // whoever typed too much has to take it back
    return;
  }
  text_ = kept;
  emit textChanged();
}

void InputField::Unfocus() {
  if (IsFocused()) setFocus(false);
}

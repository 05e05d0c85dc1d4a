#include "engine/input_field.h"

#include <QQuickWindow>

InputField::InputField(QQuickItem* parent) : Node(parent) {
  setFlag(ItemIsFocusScope);
  setActiveFocusOnTab(true);
  connect(this, &QQuickItem::activeFocusChanged, this, [this](bool focused) {
    if (focused)
      window()->installEventFilter(this);
    else if (window())
      window()->removeEventFilter(this);
    emit focusChanged();
  });
}

// A tap outside the field removes the focus, which also closes the on-screen keyboard.
bool InputField::eventFilter(QObject*, QEvent* event) {
  if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::TouchBegin) {
    const QPointF point = static_cast<QPointerEvent*>(event)->point(0).scenePosition();
    if (!contains(mapFromScene(point))) Unfocus();
  }
  return false;
}

void InputField::SetText(const QString& text) {
  const QString limited = characterLimit_ > 0 ? text.left(characterLimit_) : text;
  if (limited == text_) {
    if (limited != text) emit textChanged();  // makes the QML element remove the characters beyond the limit
    return;
  }
  text_ = limited;
  emit textChanged();
}

void InputField::Unfocus() {
  if (IsFocused()) setFocus(false);
}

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
    if (limited != text) emit textChanged();  // resets the QML element, which still shows the excess text
    return;
  }
  text_ = limited;
  emit textChanged();
}

void InputField::Unfocus() {
  if (IsFocused()) setFocus(false);
}

#include "engine/input_field.h"

#include <QQuickWindow>

InputField::InputField(QQuickItem* parent) : Node(parent) {
  setFlag(ItemIsFocusScope);
  setActiveFocusOnTab(true);
  connect(this, &QQuickItem::activeFocusChanged, this, [this](bool focused) {
    if (focused)
      window()->installEventFilter(this);
    else if (window() && !isButtonPressed_)
      window()->removeEventFilter(this);
    emit focusChanged();
  });
}

// A tap outside the field removes the focus, which also closes the on-screen keyboard.
//
// If the user taps the send button in the field while composing text with an input method, such as a Korean
// syllable, removes the focus until the tap ends. That makes the input method complete the text, so that the
// button can use it. QInputMethod::commit() isn't enough, because some input methods then insert the text a
// second time.
bool InputField::eventFilter(QObject*, QEvent* event) {
  if (event->type() == QEvent::MouseButtonPress || event->type() == QEvent::TouchBegin) {
    const QPointF point = static_cast<QPointerEvent*>(event)->point(0).scenePosition();
    const bool isInside = contains(mapFromScene(point));
    const QQuickItem* input = window()->activeFocusItem();
    isButtonPressed_ = hasSendButton_ && isInside && input &&
                       input->property("inputMethodComposing").toBool() &&
                       HitTest(window()->contentItem(), point) != input;
    if (!isInside || isButtonPressed_) Unfocus();
  } else if (event->type() == QEvent::MouseButtonRelease || event->type() == QEvent::TouchEnd) {
    if (std::exchange(isButtonPressed_, false)) Focus();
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

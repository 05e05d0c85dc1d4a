#include "engine/input_field.h"

#include <QCoreApplication>
#include <QQuickWindow>

#include "engine/scroll_view.h"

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

void InputField::OnCreated() {
  QQuickItem* input = scopedFocusItem();
  input->setCursor(Qt::IBeamCursor);
  input->installEventFilter(this);
}

// A tap outside the field removes the focus, which also closes the on-screen keyboard.
//
// If the user taps the send button in the field while composing text with an input method, such as a Korean
// syllable, removes the focus until the tap ends. That makes the input method complete the text, so that the
// button can use it. QInputMethod::commit() isn't enough, because some input methods then insert the text a
// second time.
bool InputField::eventFilter(QObject* watched, QEvent* event) {
  if (watched == scopedFocusItem()) return FilterInput(event);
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

// While something covers the field, such as an alert, Tab skips the field, and other keys are passed on, so
// that Enter presses the alert's default button.
bool InputField::FilterInput(QEvent* event) {
  switch (event->type()) {
    case QEvent::KeyPress: {
      const int key = static_cast<QKeyEvent*>(event)->key();
      if (key == Qt::Key_Tab || key == Qt::Key_Backtab || !IsCovered()) return false;
      QCoreApplication::sendEvent(window()->contentItem(), event);
      event->accept();
      return true;
    }
    case QEvent::InputMethod:  // text that is already being composed can still be completed
      return !scopedFocusItem()->property("inputMethodComposing").toBool() && IsCovered();
    case QEvent::FocusIn: {
      const Qt::FocusReason reason = static_cast<QFocusEvent*>(event)->reason();
      const bool isTab = reason == Qt::TabFocusReason || reason == Qt::BacktabFocusReason;
      // Deferred, because forceActiveFocus() is still running, and would give the focus back to this field.
      const auto skip = [=, this] { FocusNext(reason); };
      if (isTab && IsCovered()) QMetaObject::invokeMethod(this, skip, Qt::QueuedConnection);
      return false;
    }
    default:
      return false;
  }
}

// Moves the focus to the next field that isn't covered, or just removes it if there is none.
void InputField::FocusNext(Qt::FocusReason reason) {
  if (!IsFocused() || !isVisible()) return;  // the loop below would never get back to a hidden field
  QQuickItem* next = this;
  while ((next = next->nextItemInFocusChain(reason == Qt::TabFocusReason)) != this)
    if (auto* field = qobject_cast<InputField*>(next); field && !field->IsCovered())
      return field->forceActiveFocus(reason);
  Unfocus();
}

// Returns true if the field is hidden, or if something is in front of its screen, such as an alert.
bool InputField::IsCovered() const {
  if (!isVisible()) return true;
  // A field in a list may be scrolled out of view, so check the list instead.
  const QQuickItem* area = this;
  while (area && !qobject_cast<const ScrollView*>(area)) area = area->parentItem();
  if (!area) area = this;
  const QQuickItem* touched =
      HitTest(window()->contentItem(), area->mapToScene(area->boundingRect().center()));
  // If the parent of `touched` also contains the field, both are on the same screen. For example,
  // IgnoreTapsBriefly() covers a new screen, but the user can already type.
  return touched && !area->isAncestorOf(touched) && !touched->parentItem()->isAncestorOf(area);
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

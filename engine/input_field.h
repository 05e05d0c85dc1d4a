#pragma once
#include "engine/node.h"

// A text input. InputField.qml and TextArea.qml define its appearance and contain the element that receives
// key events.
class InputField : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(InputFieldBase)
  Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY textChanged)
  Q_PROPERTY(QString placeholder READ Placeholder WRITE SetPlaceholder NOTIFY looksChanged)
  Q_PROPERTY(bool isMasked READ IsMasked WRITE SetMasked NOTIFY looksChanged)
  Q_PROPERTY(bool hasError READ HasError WRITE SetError NOTIFY looksChanged)
  Q_PROPERTY(bool isFocused READ IsFocused NOTIFY focusChanged)
  // Whether a button in the field uses its text. If so, tapping it first completes text that is being
  // composed with an input method.
  Q_PROPERTY(bool hasSendButton MEMBER hasSendButton_)
  // 0 means no limit
  Q_PROPERTY(int characterLimit READ CharacterLimit WRITE SetCharacterLimit NOTIFY looksChanged)
 public:
  explicit InputField(QQuickItem* parent = nullptr);

  QString Text() const { return text_; }
  void SetText(const QString& text);
  QString Placeholder() const { return placeholder_; }
  void SetPlaceholder(const QString& placeholder) { Set(placeholder_, placeholder); }
  bool IsMasked() const { return isMasked_; }
  void SetMasked(bool masked) { Set(isMasked_, masked); }
  bool HasError() const { return hasError_; }
  void SetError(bool error) { Set(hasError_, error); }
  int CharacterLimit() const { return characterLimit_; }
  void SetCharacterLimit(int limit) { Set(characterLimit_, limit); }

  bool IsFocused() const { return hasActiveFocus(); }
  Q_INVOKABLE void Focus() { forceActiveFocus(); }
  Q_INVOKABLE void Unfocus();

 signals:
  void textChanged();  // also emitted when the text is set programmatically; listeners may call SetText()
  void submitted();    // the user pressed Enter
  void looksChanged();
  void focusChanged();

 protected:
  void OnCreated() override;
  bool eventFilter(QObject* watched, QEvent* event) override;

 private:
  bool FilterInput(QEvent* event);
  void FocusNext(Qt::FocusReason reason);
  bool IsCovered() const;
  template <class T>
  void Set(T& field, const T& value) {
    if (field == value) return;
    field = value;
    emit looksChanged();
  }
  QString text_, placeholder_;
  bool isMasked_ = false, hasError_ = false, hasSendButton_ = false;
  bool isButtonPressed_ = false;  // a button in the field has the focus until the tap ends; see eventFilter()
  int characterLimit_ = 0;
};

#pragma once
#include "engine/node.h"
#include "engine/sprite.h"

// An item that can be tapped. If the tap turns into a drag, the surrounding scroll view takes over.
class Tappable : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)
  Q_PROPERTY(QString sound MEMBER sound)
  Q_PROPERTY(double hitMargin MEMBER hitMargin_ NOTIFY hitMarginChanged)
 public:
  explicit Tappable(QQuickItem* parent = nullptr);

  bool IsPressed() const { return isPressed_; }
  QString sound = "button_tap";  // played on every tap; empty if the action has its own sound
  inline static std::function<void(const QString& clip)> play;

  // Simulates a tap. Does nothing if the item is disabled.
  Q_INVOKABLE void Click();

  bool contains(const QPointF& point) const override;

 signals:
  void clicked();
  void isPressedChanged();
  void hitMarginChanged();

 protected:
  virtual void OnClicked() {}  // called before clicked() is emitted
  virtual bool PlaysSound() const { return true; }
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override { SetPressed(false); }

 private:
  void SetPressed(bool pressed);
  double hitMargin_ = 0;  // how far outside the item a tap still counts, in canvas units
  bool isPressed_ = false;
};

class Button : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(ButtonBase)
  Q_PROPERTY(QString caption READ Caption WRITE SetCaption NOTIFY captionChanged)
  Q_PROPERTY(Sprite sprite READ GetSprite WRITE SetSprite NOTIFY spriteChanged)
  Q_PROPERTY(bool isDefault MEMBER isDefault)
 public:
  using Tappable::Tappable;

  bool isDefault = false;  // whether the Enter key presses this button

  QString Caption() const { return caption_; }
  void SetCaption(const QString& caption);
  const Sprite& GetSprite() const { return sprite_; }
  void SetSprite(const Sprite& sprite);

 signals:
  void captionChanged();
  void spriteChanged();

 private:
  QString caption_;
  Sprite sprite_;
};

#pragma once
#include "engine/node.h"
#include "engine/sprite.h"

// Something that a finger can tap. A tap that turns into a drag belongs to the scroll view around it.
class Tappable : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)
  Q_PROPERTY(QString sound MEMBER sound)
  Q_PROPERTY(double hitMargin MEMBER hitMargin_ NOTIFY hitMarginChanged)
 public:
  explicit Tappable(QQuickItem* parent = nullptr);

  bool IsPressed() const { return isPressed_; }
  QString sound = "button_tap";  // the clip that a tap plays; none when what it sets off has its own
  inline static std::function<void(const QString& clip)> play;

  // As if it was tapped; a disabled one doesn't react.
  Q_INVOKABLE void Click();

  bool contains(const QPointF& point) const override;

 signals:
  void clicked();
  void isPressedChanged();
  void hitMarginChanged();

 protected:
  virtual void OnClicked() {}  // before the signal
  virtual bool PlaysSound() const { return true; }
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override { SetPressed(false); }

 private:
  void SetPressed(bool pressed);
  double hitMargin_ = 0;  // how far around it a finger still hits it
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

  bool isDefault = false;  // the enter key presses it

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

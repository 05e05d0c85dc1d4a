#pragma once
#include <QColor>

#include "engine/node.h"
#include "engine/sprite.h"

// Shows a sprite. Its implicit size is that of the sprite's image. If the image has exactly one pixel for
// each pixel on screen, set `smooth` to false, which makes drawing much faster.
class Picture : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Sprite sprite READ GetSprite WRITE SetSprite NOTIFY spriteChanged)
  Q_PROPERTY(QString source READ Source WRITE SetSource NOTIFY
                 spriteChanged)  // resource path of one of the app's own images
  Q_PROPERTY(Fill fill READ GetFill WRITE SetFill NOTIFY looksChanged)
  Q_PROPERTY(double radius READ Radius WRITE SetRadius NOTIFY looksChanged)
  Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY looksChanged)
 public:
  enum Fill { Fit, Crop, Stretch };
  Q_ENUM(Fill)

  explicit Picture(QQuickItem* parent = nullptr);

  const Sprite& GetSprite() const { return sprite_; }
  void SetSprite(const Sprite& sprite);
  QString Source() const { return source_; }
  void SetSource(const QString& path);
  Fill GetFill() const { return fill_; }
  void SetFill(Fill fill) { Set(fill_, fill); }
  // Sets the visible fraction of the image's width, starting from the left.
  void SetFillAmount(double amount) { Set(fillAmount_, qBound(0.0, amount, 1.0)); }
  double Radius() const { return radius_; }
  void SetRadius(double radius) { Set(radius_, radius); }
  // The image's colors are multiplied by this color. White doesn't change them.
  QColor Color() const { return color_; }
  void SetColor(const QColor& color) { Set(color_, color); }

 signals:
  void spriteChanged();
  void looksChanged();

 protected:
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  template <class T>
  void Set(T& field, const T& value) {
    if (field == value) return;
    field = value;
    update();
    emit looksChanged();
  }

  Sprite sprite_;
  QString source_;
  Fill fill_ = Fit;
  double fillAmount_ = 1, radius_ = 0;
  QColor color_ = Qt::white;
};

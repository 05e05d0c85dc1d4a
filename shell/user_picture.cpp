#include "shell/user_picture.h"

#include <QCache>
#include <QPainter>
#include <QtMath>

#include "api/me.h"
#include "engine/stage.h"
#include "shell/game_manager.h"

static Sprite CropToCircle(const Sprite& face, int pixels) {
  const QImage fitting =
      face.Image().scaled(pixels, pixels, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation);
  QImage round(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
  round.fill(Qt::transparent);
  QPainter painter(&round);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.setBrush(
      fitting.copy((fitting.width() - pixels) / 2, (fitting.height() - pixels) / 2, pixels, pixels));
  painter.drawEllipse(round.rect());
  painter.end();
  return Sprite(round);
}

UserPicture::UserPicture(QQuickItem* parent) : Picture(parent) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
}

void UserPicture::Load(const QString& url, const QString& nickName) {
  url_ = url;
  nickName_ = nickName;
  polish();  // updatePolish() loads the picture before the next frame, when the item's size is known
}

void UserPicture::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) {
  Picture::geometryChange(newGeometry, oldGeometry);
  if (newGeometry.width() != oldGeometry.width()) polish();
}

void UserPicture::updatePolish() {
  static QCache<QString, Sprite> cache(300);
  GameManager* game = GameManager::GetInstance();
  const bool isMine = nickName_ == Me().nick_name;
  const int pixels = qCeil(width() * Stage::Get()->PixelsPerUnit());
  const QString size = QString::number(pixels), key = size + u' ' + url_ + (isMine ? nickName_ : QString());
  if (pixels <= 0 || key == shownKey_) return;
  shownKey_ = key;
  if (const Sprite* face = cache.object(key)) return SetSprite(*face);
  const Sprite placeholder = Sprite::FromResource("Images/Social/dummypic");
  if (!cache.contains(size)) cache.insert(size, new Sprite(CropToCircle(placeholder, pixels)));
  SetSprite(*cache.object(size));
  const auto loaded = [=, this](const Sprite& face) {
    if (face == placeholder) return;  // don't cache the placeholder; the real picture may load next time
    const Sprite round = CropToCircle(face, pixels);
    cache.insert(key, new Sprite(round));
    if (key == shownKey_) SetSprite(round);
  };
  game->GetProfilePic(url_, isMine, nickName_, {this, loaded});
}

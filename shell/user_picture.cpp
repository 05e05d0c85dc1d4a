#include "shell/user_picture.h"

#include <QCache>
#include <QPainter>
#include <QtMath>

#include "api/me.h"
#include "engine/stage.h"
#include "shell/game_manager.h"

static Sprite CropToCircle(const Sprite& face, int dots) {
  const QImage fitting =
      face.Image().scaled(dots, dots, Qt::KeepAspectRatioByExpanding, Qt::SmoothTransformation);
  QImage round(dots, dots, QImage::Format_ARGB32_Premultiplied);
  round.fill(Qt::transparent);
  QPainter painter(&round);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.setBrush(fitting.copy((fitting.width() - dots) / 2, (fitting.height() - dots) / 2, dots, dots));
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
  polish();  // loads the picture before the next frame, when the item's size is known
}

void UserPicture::geometryChange(const QRectF& now, const QRectF& before) {
  Picture::geometryChange(now, before);
  if (now.width() != before.width()) polish();
}

void UserPicture::updatePolish() {
  static QCache<QString, Sprite> known(300);
  GameManager* game = GameManager::GetInstance();
  const bool isMine = nickName_ == Me().nick_name;
  const int dots = qCeil(width() * Stage::Get()->PixelsPerUnit());
  const QString size = QString::number(dots), whose = size + u' ' + url_ + (isMine ? nickName_ : QString());
  if (dots <= 0 || whose == shown_) return;
  shown_ = whose;
  if (const Sprite* face = known.object(whose)) return SetSprite(*face);
  const Sprite nobody = Sprite::FromResource("Images/Social/dummypic");
  if (!known.contains(size)) known.insert(size, new Sprite(CropToCircle(nobody, dots)));
  SetSprite(*known.object(size));
  const auto keep = [=, this](const Sprite& face) {
    if (face == nobody) return;  // don't cache the placeholder; the real picture may load next time
    const Sprite round = CropToCircle(face, dots);
    known.insert(whose, new Sprite(round));
    if (whose == shown_) SetSprite(round);
  };
  game->GetProfilePic(url_, isMine, nickName_, {this, keep});
}

#include "shell/ui/card_face.h"

#include <QCache>
#include <QQuickWindow>
#include <QTimeZone>

#include "api/models/card.h"
#include "api/server_clock.h"
#include "engine/stage.h"
#include "shell/ui/icon.h"
#include "shell/ui/request_card_image.h"

namespace {

constexpr int kSecondsMarkedNew = 24 * 60 * 60;

bool IsTextMark(const QString& mark) { return mark == u"NEW" || mark == u"NEED" || mark.startsWith(u'×'); }

// Draws a card's marks (icons, and a label such as "NEW") into one image, `width` pixels wide and twice as
// tall. Cards with the same marks share one image.
Sprite DrawMarks(const QStringList& marks, int width) {
  static QCache<QString, Sprite> cache(500);
  if (marks.isEmpty()) return {};
  const QString key = QString::number(width) + marks.join(u' ');
  if (const Sprite* sprite = cache.object(key)) return *sprite;
  static const QHash<QString, QColor> colors = {
      {"lock", Palette::green}, {"star-full", Palette::sun}, {"heart-full", "#ff4d5e"}, {"play", Qt::white}};
  QImage image = NewPicture(width, width * 2);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.scale(width / 66.0, width / 66.0);
  QRectF circle(25, 1, 24, 24);
  for (const QString& mark : marks) {
    if (IsTextMark(mark)) continue;
    const QColor color = colors.value(mark, Palette::cyan);
    painter.setPen(QPen(color, 1.5));
    painter.setBrush(QColor(11, 16, 32, 235));
    painter.drawEllipse(circle);
    Icon::Draw(&painter, circle.marginsRemoved({5, 5, 5, 5}), mark, color, 2.6);
    circle.translate(0, 26);
  }
  const auto textMark = std::ranges::find_if(marks, IsTextMark);
  if (textMark != marks.end()) {
    const QRectF pill(24, 107, 41, 24);
    painter.setPen(QPen(Palette::night, 2));
    painter.setBrush(textMark->startsWith(u'×') ? Palette::gold : Palette::green);
    painter.drawRoundedRect(pill, 12, 12);
    DrawCaptionText(painter, pill.adjusted(5, 1, -5, 1), *textMark, 18, Palette::night, Qt::AlignCenter);
  }
  painter.end();
  cache.insert(key, new Sprite(image));
  return Sprite(image);
}

// A record with a card_id describes a single copy, even if it also contains the total number of copies.
int CopiesOf(const Card& card) { return card.card_id.isEmpty() ? card.CardCount() : 1; }

// Returns whether the user got the card within the last 24 hours. The card's date is in UTC unless it
// specifies a time zone.
bool IsNew(const Card& card) {
  QDateTime time = QDateTime::fromString(card.CardDateTime(), Qt::ISODate);
  if (time.timeSpec() == Qt::LocalTime) time.setTimeZone(QTimeZone::utc());
  return time.isValid() && ServerClock::Now() - time.toSecsSinceEpoch() < kSecondsMarkedNew;
}

}  // namespace

CardFace::CardFace(QQuickItem* parent) : Tappable(parent) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
}

QString CardFace::LockMark(const Card& card) {
  static const QHash<QString, QString> icons = {
      {"trade", "trade"}, {"auction", "hammer"}, {"bid", "hammer"}, {"contest", "trophy"}};
  const QString holder = card.LockedUnder();
  const bool isLocked =
      CopiesOf(card) > 1 ? !holder.isEmpty() : card.lock_status || !card.locked_card_ids.empty();
  return isLocked ? icons.value(holder, "clock") : QString();
}

QStringList CardFace::MarksOf(const Card& card) {
  QStringList marks;
  const int count = CopiesOf(card);
  if (const QString lock = LockMark(card); !lock.isEmpty()) marks << lock;
  if (card.IsKeepSafe()) marks << "lock";
  if (card.IsShowCased()) marks << "star-full";
  if (card.wishIt && !card.haveIt) marks << "heart-full";
  if (card.is_video) marks << "play";
  if (card.IsNeeded())
    marks << "NEED";
  else if (count > 1)
    marks << u'×' + QString::number(count);
  else if (IsNew(card))
    marks << "NEW";
  return marks;
}

void CardFace::Show(const Card& card, bool hasMarks) {
  marks_ = hasMarks ? MarksOf(card) : QStringList();
  Show(CardArt(card));
  image->Load(card.thumb_image_url);
}

void CardFace::ShowSample(int number) {
  sample_ = number;
  Show(CardArt::Sample(number));
}

void CardFace::Show(const CardArt& art) {
  art_ = art;
  front_ = back_ = {};
  polish();  // draws the card before the next frame, when its size is known
  emit changed();
}

void CardFace::SetMarks(const QStringList& marks) {
  if (marks == marks_) return;
  marks_ = marks;
  polish();
  emit changed();
}

QString CardFace::TextMark() const {
  const auto textMark = std::ranges::find_if(marks_, IsTextMark);
  return textMark == marks_.end() ? QString() : *textMark;
}

void CardFace::Flip(bool toBack, double seconds) {
  flip_.Stop();
  isFlipped_ = toBack;
  polish();
  const auto turn = [this](double to) {
    turn_ = to;
    emit turnChanged();
    emit changed();
  };
  if (seconds <= 0) return turn(toBack);
  flip_ = Tween::Value(this, turn_, toBack, seconds, turn);
}

void CardFace::geometryChange(const QRectF& now, const QRectF& before) {
  Tappable::geometryChange(now, before);
  if (now.width() != before.width()) polish();
}

void CardFace::updatePolish() {
  ++*latest_;
  if (width() <= 0 || !window()) return;
  const int pixelWidth = qCeil(width() * Stage::Get()->PixelsPerUnit());
  drawnMarks_ = DrawMarks(marks_, pixelWidth * 66 / 150);
  emit changed();
  const bool isBack = isFlipped_;
  if (!art_ || (!isBack && !image->GetSprite().IsNull())) return;
  RequestCardImage(this, *art_, pixelWidth, isBack, latest_, [this, isBack](const Sprite& sprite) {
    (isBack ? back_ : front_) = sprite;
    emit changed();
  });
}

#include "shell/ui/card_face.h"

#include <QCache>
#include <QQuickWindow>
#include <QTimeZone>

#include "api/models/card.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "shell/ui/icon.h"
#include "shell/ui/request_card_image.h"

namespace {

constexpr int kNewFor = 24 * 60 * 60;

bool IsWord(const QString& mark) { return mark == u"NEW" || mark.startsWith(u'×'); }

// Draws the marks into an image that is 66 × 132 on a card 150 wide. Cards with the same marks share one
// image.
Sprite DrawMarks(const QStringList& marks, int width) {
  static QCache<QString, Sprite> known(500);
  if (marks.isEmpty()) return {};
  const QString key = QString::number(width) + marks.join(u' ');
  if (const Sprite* sprite = known.object(key)) return *sprite;
  static const QHash<QString, QColor> colors = {
      {"lock", Palette::green}, {"star-full", Palette::sun}, {"heart-full", "#ff4d5e"}, {"play", Qt::white}};
  QImage image = NewPicture(width, width * 2);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.scale(width / 66.0, width / 66.0);
  QRectF place(25, 1, 24, 24);
  for (const QString& mark : marks) {
    if (IsWord(mark)) continue;
    const QColor color = colors.value(mark, Palette::cyan);
    painter.setPen(QPen(color, 1.5));
    painter.setBrush(QColor(11, 16, 32, 235));
    painter.drawEllipse(place);
    Icon::Draw(&painter, place.marginsRemoved({5, 5, 5, 5}), mark, color, 2.6);
    place.translate(0, 26);
  }
  const auto word = std::ranges::find_if(marks, IsWord);
  if (word != marks.end()) {
    const QRectF pill(24, 107, 41, 24);
    painter.setPen(QPen(Palette::night, 2));
    painter.setBrush(*word == u"NEW" ? Palette::green : Palette::gold);
    painter.drawRoundedRect(pill, 12, 12);
    DrawCaptionText(painter, pill.adjusted(5, 1, -5, 1), *word, 18, Palette::night, Qt::AlignCenter);
  }
  painter.end();
  known.insert(key, new Sprite(image));
  return Sprite(image);
}

// A card with a card_id is a single copy, even if its record also has the number of all copies.
int CopiesOf(const Card& card) { return card.card_id.isEmpty() ? card.CardCount() : 1; }

// A time without a time zone is in UTC.
bool IsNew(const Card& card) {
  QDateTime time = QDateTime::fromString(card.CardDateTime(), Qt::ISODate);
  if (time.timeSpec() == Qt::LocalTime) time.setTimeZone(QTimeZone::utc());
  return time.isValid() && Clock::NowSeconds() - time.toSecsSinceEpoch() < kNewFor;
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
  if (count > 1)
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
  polish();  // draws it before the next frame, when its size is known
  emit changed();
}

void CardFace::SetMarks(const QStringList& marks) {
  if (marks == marks_) return;
  marks_ = marks;
  polish();
  emit changed();
}

QString CardFace::TextMark() const {
  const auto word = std::ranges::find_if(marks_, IsWord);
  return word == marks_.end() ? QString() : *word;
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
  const int dots = qCeil(width() * Stage::Get()->PixelsPerUnit());
  drawnMarks_ = DrawMarks(marks_, dots * 66 / 150);
  emit changed();
  const bool isBack = isFlipped_;
  if (!art_ || (!isBack && !image->GetSprite().IsNull())) return;
  RequestCardImage(this, *art_, dots, isBack, latest_, [this, isBack](const Sprite& sprite) {
    (isBack ? back_ : front_) = sprite;
    emit changed();
  });
}

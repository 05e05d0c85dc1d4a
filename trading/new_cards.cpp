#include "trading/new_cards.h"

#include "collection/big_card_view.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/celebration/rays_base.h"
#include "shell/ui/glow.h"

void UpdateCopyCounts(std::vector<Card>& received, const std::vector<Card>& given) {
  const auto copiesIn = [](const std::vector<Card>& cards, const Card& card) {
    return int(std::ranges::count(cards, card.card_meta_id, &Card::card_meta_id));
  };
  for (Card& card : received) card.card_count += copiesIn(received, card) - copiesIn(given, card);
}

void NewCards::SetReceived(std::vector<Card> cards) {
  for (Card& card : cards) {
    card.card_status = 0;  // the user has the card now, so it gets no "NEED" tag
    card.haveIt = true;
    card.thumb_image_url = card.ImageURL();  // the thumbnail's resolution is too low for such a large card
  }
  std::ranges::stable_sort(cards, {}, [](const Card& card) {
    const CardArt art(card);
    return std::pair(art.kind, art.rating);
  });
  cards_ = std::move(cards);
  emit changed();
}

void NewCards::ShowIn(CardFace* face, int index) const {
  face->setObjectName(cards_.at(index).Card_Full_Name());
  face->Show(cards_.at(index), false);
  if (cards_[index].is_video) face->SetMarks({"play"});
}

void NewCards::OnLanded(int index) const {
  PlaySoundManager::PlaySound(index + 1 < Count() ? ESoundEffect::packOpening_Regular_Card_Reveal
                                                  : ESoundEffect::packOpening_Limited_Card_Reveal);
}

void NewCards::OpenCard(int index) const { BigCardView::Open(cards_.at(index), kViewOnly); }

void NewCardsBackground::paint(QPainter* painter) {
  const QRectF wall(0, 0, width(), floorY_), floor(0, floorY_, width(), height() - floorY_);
  QLinearGradient wallColors(wall.topLeft(), wall.bottomLeft());
  wallColors.setColorAt(0, QColor(2, 22, 31, 0));
  wallColors.setColorAt(0.12, "#04303c");
  wallColors.setColorAt(0.6, "#0a7080");
  wallColors.setColorAt(1, "#0a5361");
  painter->fillRect(wall, wallColors);
  painter->setClipRect(wall);
  const QPointF light(width() / 2, lightY_);
  RaysBase::Draw(painter, light, 2100, "#2ff0e4", {QColor(255, 255, 255, 150), QColor("#2ff0e4")}, 17);
  painter->fillRect(wall, Glow::Light(light, 1300, "#e2fffc"));
  painter->setClipping(false);

  QLinearGradient floorColors(floor.topLeft(), floor.bottomLeft());
  floorColors.setColorAt(0, "#0b5a68");
  floorColors.setColorAt(0.45, "#052633");
  floorColors.setColorAt(1, "#020a12");
  painter->fillRect(floor, floorColors);
  painter->translate(width() / 2, floorY_ + 20);
  painter->scale(1, 0.22);
  painter->fillRect(QRectF(-1000, -1000, 2000, 2000), Glow::Light({}, 1000, "#d8fffb"));
}

void CardHalo::paint(QPainter* painter) {
  constexpr int kLayers = 24;
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  QColor color = color_;
  color.setAlphaF(0.055f);
  painter->setBrush(color);
  for (int i = 0; i < kLayers; ++i) {
    const double inset = glowWidth_ * (1 - std::pow(double(i) / kLayers, 2));
    const QRectF layer = boundingRect().adjusted(inset, inset, -inset, -inset);
    const double radius = (width() - 2 * glowWidth_) * 0.07 + glowWidth_ - inset;
    painter->drawRoundedRect(layer, radius, radius);
  }
}

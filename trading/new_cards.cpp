#include "trading/new_cards.h"

#include "collection/big_card_view.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/celebration/rays_base.h"
#include "shell/ui/glow.h"

void NewCards::SetReceived(std::vector<Card> cards) {
  for (Card& card : cards) {
    card.card_status = 0;  // the user has the card now, so it gets no "NEED" tag.
    card.haveIt = true;
    card.thumb_image_url = card.ImageURL();  // the thumbnail would be too small here
  }
  std::ranges::stable_sort(cards, {}, [](const Card& card) {
    const CardArt art(card);
    return std::pair(art.kind, art.rating);
  });
  cards_ = std::move(cards);
  emit filled();
}

void NewCards::ShowIn(CardFace* face, int place) const {
  face->setObjectName(cards_.at(place).Card_Full_Name());
  face->Show(cards_.at(place), false);
  if (cards_[place].is_video) face->SetMarks({"play"});
}

void NewCards::OnLanded(int place) const {
  PlaySoundManager::PlaySound(place + 1 < Count() ? ESoundEffect::packOpening_Regular_Card_Reveal
                                                  : ESoundEffect::packOpening_Limited_Card_Reveal);
}

void NewCards::OpenCard(int place) const {
  BigCardView::Open(cards_.at(place), {.isInTrade = true, .bottomPanelHide = true});
}

void NewCardsBackground::paint(QPainter* painter) {
  const QRectF wall(0, 0, width(), floor_), ground(0, floor_, width(), height() - floor_);
  QLinearGradient air(wall.topLeft(), wall.bottomLeft());
  air.setColorAt(0, QColor(2, 22, 31, 0));
  air.setColorAt(0.12, "#04303c");
  air.setColorAt(0.6, "#0a7080");
  air.setColorAt(1, "#0a5361");
  painter->fillRect(wall, air);
  painter->setClipRect(wall);
  const QPointF heart(width() / 2, heart_);
  RaysBase::Draw(painter, heart, 2100, "#2ff0e4", {QColor(255, 255, 255, 150), QColor("#2ff0e4")}, 17);
  painter->fillRect(wall, Glow::Light(heart, 1300, "#e2fffc"));
  painter->setClipping(false);

  QLinearGradient stone(ground.topLeft(), ground.bottomLeft());
  stone.setColorAt(0, "#0b5a68");
  stone.setColorAt(0.45, "#052633");
  stone.setColorAt(1, "#020a12");
  painter->fillRect(ground, stone);
  painter->translate(width() / 2, floor_ + 20);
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
    const double in = reach_ * (1 - std::pow(double(i) / kLayers, 2));
    const QRectF layer = boundingRect().adjusted(in, in, -in, -in);
    const double round = (width() - 2 * reach_) * 0.07 + reach_ - in;
    painter->drawRoundedRect(layer, round, round);
  }
}

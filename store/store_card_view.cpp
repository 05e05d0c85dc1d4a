#include "store/store_card_view.h"

#include "api/api_handler.h"
#include "api/app_config.h"
#include "art/art.h"
#include "engine/files.h"
#include "shell/card_back_view.h"
#include "shell/play_sound_manager.h"

void StoreCardView::SetData(const Card& card, int place) {
  item_ = card;
  isFlipped_ = false;
  swipe_ = {};
  video->StartStreaming({}, {});
  Card large = card;
  large.thumb_image_url = card.ImageURL();
  frontImage->Show(large, false);
  if (place && card.is_video)  // download the video now, so that it's ready when the card comes to the front
    APIHandler::GetInstance()->Download(card.video_url, AppConfig::DownloadsPath(),
                                        Files::FileNameFromUrl(card.video_url), {});
  SetActive(true);
  depth_ = 3;  // starts behind all visible cards, which have depths 0 (front) to 2
  MoveTo(place);
}

void StoreCardView::MoveTo(int place) {
  place_ = place;
  if (place) side_ = place % 2 ? -1 : 1;
  emit changed();
  move_.Stop();
  move_ = Tween::Value(this, depth_, (place + 1) / 2, place ? 0.25 : 0.3, [this](double depth) {
            depth_ = depth;
            emit depthChanged();
          }).Ease(QEasingCurve::OutCubic);
  if (!place && item_.is_video) video->StartStreaming(item_.video_url, {});
}

void StoreCardView::TapAction() {
  PlaySoundManager::PlaySound(ESoundEffect::store_card_flip);
  isFlipped_ = !isFlipped_;
  emit changed();
  if (auto* back = qobject_cast<CardBackView*>(cardBack); back && isFlipped_) back->SetView(item_);
  cardAnimator->Play("Flip");
}

void StoreCardView::SlideDown(QPointF swipe) {
  swipe_ = swipe;
  emit changed();
  if (!cardAnimator->Play("NormalEnd")) emit cardSlideDownCompleted();
}

int StoreCardView::Rarity() const { return CardArt(item_).kind; }

QColor StoreCardView::Light() const { return CardArt(item_).team.color; }

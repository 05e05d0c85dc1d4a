#include "shell/navigation/alert_view.h"

#include "api/app_config.h"
#include "art/art.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "shell/game_manager.h"
#include "shell/navigation/slide.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

// In characters.
static constexpr int kMaxLengthWithoutScrolling = 265;

void AlertView::SetData(std::shared_ptr<const AlertModel> model) {
  model_ = std::move(model);
  titleText = model_->title.toUpper();
  QString text = model_->description;
  if (const qsizetype path = ('\n' + text).indexOf("\n/"); path >= 0) {
    filePath = text.mid(path);
    text = text.left(path).trimmed();
  }
  descriptionText = text.toUpper();
  isScrolling = model_->description.size() > kMaxLengthWithoutScrolling;
  isAlignedLeft = model_->isAlignedLeft;
  isLeftDefault = model_->isLeftDefault;
  hasLargeText = model_->isTeamSelection;
  hasCoinsImage = model_->isImageRequired;
  sign = model_->sign;
  icon = model_->picture;
  const QStringList& captions = model_->buttonTitles;
  if (model_->alertType == AlertType::Confirmation) leftButtonText = captions.value(0).toUpper();
  rightButtonText = captions.isEmpty() ? QStringLiteral("OK") : captions.last().toUpper();
  emit changed();
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  if (model_->imagePath.isEmpty()) return;
  GameManager::GetInstance()->DownloadFile(model_->imagePath, AppConfig::DownloadsPath(),
                                           Files::FileNameFromUrl(model_->imagePath), nullptr,
                                           {this, [this](const Sprite& picture) {
                                              if (!picture.IsNull()) icon = picture;
                                              emit changed();
                                            }});
}

QColor AlertView::Tone() const { return AccentColorOf(icon.Image()); }

void AlertView::Answer(bool right) {
  if (isAnswered_) return;  // ignore a second tap during the closing animation
  isAnswered_ = true;
  const auto end = [=, this] {
    model_->buttonTapped(right);
    UIManager::Instance()->alertViewController->RemoveAlert(this, right);
  };
  if (!right || closingSeconds <= 0) return end();
  emit answered(true);  // starts the closing animation; `end` runs after it
  Frames::After(this, std::exchange(closingSeconds, 0), end);
}

void AlertView::Leave() {
  if (closingSeconds <= 0) {
    CrossFade();
    return Destroy(this);
  }
  setEnabled(false);
  emit answered(false);
  Frames::After(this, closingSeconds, [this] { Destroy(this); });
}

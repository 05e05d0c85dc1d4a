#include "account/loading_bar.h"

#include <cmath>

void LoadingBar::UpdateProgressBar(GameLoadingBarType stage) {
  loadingBarType = stage;
  ChangeSpeed(stage);
  SetValue(ProgressRange(stage));
}

void LoadingBar::UpdateProgressBar(int increment) {
  const int next = ProgressRange(GameLoadingBarType(int(loadingBarType) + 1));
  if (Value() >= next || shown != target) return;
  progressSpeed = defaultProgressSpeed / 18;
  SetValue(Value() + increment);
}

int LoadingBar::ProgressRange(GameLoadingBarType stage) {
  switch (stage) {
    case GameLoadingBarType::AnalyticsInitilized:
      return 5;
    case GameLoadingBarType::SKOperationsInitialized:
      return 30;
    case GameLoadingBarType::SKOperationsFinished:
      return 79;
    case GameLoadingBarType::LOGOImagesDownloaded:
      return 80;
    case GameLoadingBarType::BannerImagesDownloaded:
      return 90;
    default:
      return 100;
  }
}

void LoadingBar::ChangeSpeed(GameLoadingBarType stage) {
  switch (stage) {
    case GameLoadingBarType::SKOperationsInitialized:
    case GameLoadingBarType::SKOperationsFinished:
      progressSpeed *= 0.25;
      break;
    case GameLoadingBarType::LOGOImagesDownloaded:
    case GameLoadingBarType::BannerImagesDownloaded:
    case GameLoadingBarType::FirstLaunchAPICalls:
      progressSpeed = defaultProgressSpeed;
      break;
    default:
      break;
  }
}

int LoadingBar::Value() const { return int(std::lrint(target * 100)); }

void LoadingBar::SetValue(int percent) {
  target = qBound(0.0, percent / 100.0, 1.0);
  if (!animation && shown != target)
    animation = Frames::EveryFrame(this, [this](double seconds) { Move(seconds); });
}

void LoadingBar::Move(double seconds) {
  shown = qMin(target, shown + progressSpeed * seconds);
  emit changed();
  if (shown != target) return;
  Frames::Stop(animation);
  if (triggerOnComplete && shown == 1) OnComplete();
}

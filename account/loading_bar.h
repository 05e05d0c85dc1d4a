#pragma once
#include "engine/callback.h"
#include "engine/frames.h"
#include "engine/node.h"

// The stages of launching the app. Each has its own position on the loading bar.
enum class GameLoadingBarType {
  AnalyticsInitilized,
  SKOperationsInitialized,
  SKOperationsFinished,
  LOGOImagesDownloaded,
  BannerImagesDownloaded,
  FirstLaunchAPICalls,
  Finished
};

// A progress bar that moves smoothly toward its target value.
class LoadingBar : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool triggerOnComplete MEMBER triggerOnComplete)
  Q_PROPERTY(double fill READ TransitoryValue NOTIFY changed)

 public:
  // Starts a launch stage and moves the bar to its position.
  void UpdateProgressBar(GameLoadingBarType stage);
  // Advances the bar by `increment` percentage points, unless it is still moving or has reached the position
  // of the next launch stage.
  void UpdateProgressBar(int increment);

  static int ProgressRange(GameLoadingBarType stage);  // position of a stage on the bar, in percent
  int Value() const;  // target value in percent; the bar may still be moving toward it
  void SetValue(int percent);
  double TransitoryValue() const { return shown; }

  bool triggerOnComplete = false;
  Event<> OnComplete;  // emitted when the bar is full, if triggerOnComplete is set

 private:
  void ChangeSpeed(GameLoadingBarType stage);
  void Move(double seconds);

  static constexpr double defaultProgressSpeed = 0.75;  // in bar lengths per second
  double progressSpeed = defaultProgressSpeed;
  GameLoadingBarType loadingBarType = GameLoadingBarType::AnalyticsInitilized;
  double target = 0, shown = 0;
  Frames::Id animation = 0;
};

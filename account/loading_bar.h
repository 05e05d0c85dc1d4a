#pragma once
#include "engine/callback.h"
#include "engine/frames.h"
#include "engine/node.h"

// The stages of start-up, each with a place on the bar.
enum class GameLoadingBarType {
  AnalyticsInitilized,
  SKOperationsInitialized,
  SKOperationsFinished,
  LOGOImagesDownloaded,
  BannerImagesDownloaded,
  FirstLaunchAPICalls,
  Finished
};

// A bar whose shown value follows its target.
class LoadingBar : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool triggerOnComplete MEMBER triggerOnComplete)
  Q_PROPERTY(double fill READ TransitoryValue NOTIFY filled)

 public:
  // Records the stage and moves the target to its place.
  void UpdateProgressBar(GameLoadingBarType stage);
  // Moves the target on by some percent within the stage; ignored while the bar is still on its way.
  void UpdateProgressBar(int increment);

  static int ProgressRange(GameLoadingBarType stage);  // percent
  int Value() const;                                   // the target, in percent
  void SetValue(int percent);
  double TransitoryValue() const { return shown; }

  bool triggerOnComplete = false;
  Event<> OnComplete;  // the bar shows full

 signals:
  void filled();

 private:
  void ChangeSpeed(GameLoadingBarType stage);
  void Move(double seconds);

  static constexpr double defaultProgressSpeed = 0.75;  // bars per second
  double progressSpeed = defaultProgressSpeed;
  GameLoadingBarType loadingBarType = GameLoadingBarType::AnalyticsInitilized;
  double target = 0, shown = 0;
  Frames::Id moving = 0;
};

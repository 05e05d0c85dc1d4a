#pragma once
#include <QString>

// In this order the back key asks what is on the screen; of two alike, the newer one.
enum class BackOrder {
  Device,   // what the device itself lays over the app, alerts and all
  SignIn,   // panels of the landing screen
  Landing,  // the landing screen itself
  Lesson,   // nothing reacts while it lasts, the bars neither
  Busy,     // ends by itself: an opening, a reveal; the bars don't react either
  Shop,     // packs, coins and combos, wherever they are offered
  FullCard,
  Copies,
  Form,
  Bonus,
  Picker,
  Leaderboard,
  Article,  // the left button of the top bar closes it, too
  PopUp,    // any other thing over a main screen
};

// Something on the screen that the back key closes, or that holds the key up. An item derives from it beside
// its own class:
//
//   class LineUpPopup : public BaseView, public BackStop {
//    public:
//     LineUpPopup() : BackStop(BackOrder::PopUp) {}
//     void OnBack() override { CloseButtonAction(); }
class BackStop {
 public:
  explicit BackStop(BackOrder order);
  virtual ~BackStop();
  BackStop(const BackStop&) = delete;
  BackStop& operator=(const BackStop&) = delete;

  virtual void OnBack() {}

  // The clip that the back key plays before OnBack, as the close button does; empty if OnBack plays its own.
  QString backSound = QStringLiteral("button_tap");

  // The newest visible one of this kind.
  static BackStop* Find(BackOrder order);

 private:
  const BackOrder order_;
};

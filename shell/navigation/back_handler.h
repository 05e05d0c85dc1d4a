#pragma once
#include <QString>

// The order in which the back key looks for something to close. Among items of the same kind, the newest
// comes first.
enum class BackPriority {
  Device,  // system dialogs, such as the payment dialog; they cover even alerts
  SignIn,  // any panel on the landing screen, such as the login form
  Landing,
  Tutorial,  // a tutorial step; it blocks the back key and the top and bottom bars
  Busy,      // an animation that must finish, such as a pack opening; it blocks the top and bottom bars
  VIP,       // the VIP celebration; it covers all other pop-ups
  Shop,      // pop-ups that sell packs, coins or covers
  FullCard,
  Copies,
  Form,
  Bonus,
  Picker,
  Leaderboard,
  Article,  // also closed by the left button of the top bar
  PopUp,    // pop-ups that don't have a priority of their own
};

// Base class for everything on the screen that handles the back key, usually by closing itself. Use it as a
// second base class of an item:
//
//   class LineUpPopup : public BaseView, public BackHandler {
//    public:
//     LineUpPopup() : BackHandler(BackPriority::PopUp) {}
//     void OnBack() override { CloseButtonAction(); }
//   };
class BackHandler {
 public:
  explicit BackHandler(BackPriority priority);
  virtual ~BackHandler();
  BackHandler(const BackHandler&) = delete;
  BackHandler& operator=(const BackHandler&) = delete;

  virtual void OnBack() {}

  // The sound that the back key plays before it calls OnBack(). Set this to an empty string if OnBack() plays
  // its own.
  QString backSound = QStringLiteral("button_tap");

  // Returns the newest visible and enabled item with this priority, or nullptr.
  static BackHandler* Find(BackPriority priority);

 private:
  const BackPriority priority_;
};

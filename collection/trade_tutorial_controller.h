#pragma once
class TableView;

// Teaches how cards are picked for a trade. A step is shown until the player has taken it, once on a device.
class TradeTutorialController {
 public:
  enum State { CardSelect, DuplicateCardSelect };
  static bool CanShowTutorial(State step);
  static void SetTutorialKey(State step);  // he has taken it
  // Points at the first card of a grid, as soon as it can be picked.
  static void ShowTutorial(State step, TableView* cards);
};

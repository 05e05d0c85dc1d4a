#pragma once
class TableView;

// A tutorial that shows how to select cards for a trade. Each step reappears until the user has completed it
// once on this device.
class TradeTutorialController {
 public:
  enum State { CardSelect, DuplicateCardSelect };
  static bool CanShowTutorial(State step);
  static void SetTutorialKey(State step);  // marks the step as completed
  // Points to the first card in the grid as soon as it can be selected.
  static void ShowTutorial(State step, TableView* cards);
};

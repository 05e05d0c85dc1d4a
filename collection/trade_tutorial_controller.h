#pragma once
class TableView;

// A tutorial that shows how to select cards for a trade. Each step appears until the user has completed it on
// this device.
class TradeTutorialController {
 public:
  enum State { CardSelect, DuplicateCardSelect };
  static bool CanShowTutorial(State step);
  static void SetTutorialKey(State step);  // marks the step as completed
  // Points at the first card of a grid as soon as it can be selected.
  static void ShowTutorial(State step, TableView* cards);
};

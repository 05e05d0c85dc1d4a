#include "collection/trade_tutorial_controller.h"

#include "engine/preferences.h"
#include "engine/task.h"
#include "shell/navigation/tutorial_overlay.h"
#include "shell/ui/table_view.h"
#include "shell/ui/table_view_cell.h"

namespace {

constexpr struct {
  const char *key, *info;
} kSteps[] = {{"CardSelect", "TAP HERE TO PICK A CARD"}, {"DuplicateCardSelect", "PICK A COPY"}};

Task RunTutorialStep(TradeTutorialController::State step, TableView* cards) {
  const Seconds pause(step == TradeTutorialController::DuplicateCardSelect ? 0.2 : 0.5);
  for (co_await pause; TradeTutorialController::CanShowTutorial(step); co_await pause) {
    TableViewCell* first = cards->CellAt(cards->VisibleRange().x);
    auto* pickButton = first ? qobject_cast<Tappable*>(FindNamedBelow(first, "pick")) : nullptr;
    if (TutorialOverlay* overlay = TutorialOverlay::ShowTradeTutorial(pickButton, kSteps[step].info))
      QObject::connect(overlay, &TutorialOverlay::tapped,
                       [step] { TradeTutorialController::SetTutorialKey(step); });
  }
}

}  // namespace

bool TradeTutorialController::CanShowTutorial(State step) { return !Preferences::Has(kSteps[step].key); }

void TradeTutorialController::SetTutorialKey(State step) { Preferences::Set(kSteps[step].key, QString("")); }

void TradeTutorialController::ShowTutorial(State step, TableView* cards) {
  if (CanShowTutorial(step)) RunTask(cards, RunTutorialStep(step, cards));
}

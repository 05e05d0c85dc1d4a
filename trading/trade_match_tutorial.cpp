#include "trading/trade_match_tutorial.h"

#include "engine/preferences.h"
#include "shell/navigation/tutorial_overlay.h"
#include "trading/trade_composer.h"

namespace {

constexpr auto kTutorialSeen = "TradeMatchTutorial";

bool IsOver() { return Preferences::Has(kTutorialSeen); }
void CompleteTutorial() { Preferences::Set(kTutorialSeen, 1); }

QPointer<TutorialOverlay> Show(Tappable* button, const QString& info) {
  TutorialOverlay* overlay = TutorialOverlay::ShowTradeTutorial(button, info, true);
  if (overlay) QObject::connect(overlay, &TutorialOverlay::skipped, CompleteTutorial);
  return overlay;
}

Task RunTutorial(TradeComposer* composer) {
  const Seconds pause(1);
  QPointer<TutorialOverlay> hint;
  for (co_await pause; !hint && !IsOver(); co_await pause) {
    const CommonFilterAndSort* filter = composer->wantSide->grid->FilterPanel();
    if (filter) hint = Show(filter->filterButton, "FILTERS HELP YOU PICK THE CARD YOU NEED QUICKLY!");
  }
  const SelectedCards* wanted = composer->wantSide->selected;
  while (!IsOver() && (hint || !wanted->Count())) co_await Seconds(0.2);
  for (co_await Seconds(3); !hint && !IsOver(); co_await pause)
    if (wanted->Count()) hint = Show(composer->tradeCentralAnimationHandler, "TAP HERE TO CONTINUE");
}

}  // namespace

void ShowTradeMatchTutorial(TradeComposer* composer) {
  if (IsOver()) return;
  // Completes the tutorial when the user switches to the CARDS I GIVE tab, even if no hint told them to.
  QObject::connect(composer->cardGiveTab, &Toggle::valueChanged, composer, [](bool isOn) {
    if (isOn) CompleteTutorial();
  });
  // Closes the list of copies after the user has picked one, because the list covers the button that the next
  // hint points at.
  const SelectedCards* wanted = composer->wantSide->selected;
  QObject::connect(wanted, &SelectedCards::changed, composer, [wanted] {
    BackHandler* copies = BackHandler::Find(BackPriority::Copies);
    if (copies && wanted->Count() && !IsOver()) copies->OnBack();
  });
  RunTask(composer, RunTutorial(composer));
}

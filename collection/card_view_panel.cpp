#include "collection/card_view_panel.h"

#include "collection/own_cards.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/ui_manager.h"

void CardViewPanel::Open(const NewGroup& group, const QString& collectionName) {
  auto* panel = UIManager::Instance()->CreateSubScreen<CardViewPanel>("Prefabs/Album/CardViewPanel");
  if (panel) panel->SetData(group, collectionName);
}

void CardViewPanel::OnCreated() {
  tabBarAnimationHandler->SetTabAction(kTabs, {this, [this](int tab) { SelectTab(tab); }});
  GameManager::GetInstance()->OnNewCards.Listen({this, [this] { RefreshData(); }});
}

void CardViewPanel::SetData(const NewGroup& subCollection, const QString& collectionName) {
  group = subCollection;
  collectionNameText->SetText(Markup::Escape(collectionName.toUpper()));
  groupNameText->SetText(Markup::Escape(group.group_name.toUpper()));
  allCardsTableViewPanel->SetData(group);
  haveCardsTableViewPanel->SetSource(OwnCardsIn(group));
  haveCardsTableViewPanel->list->tableView->isVertical = !IsUserInTutorial();
  needCardTableViewPanel->SetData(group);
  tabBarAnimationHandler->OpenTab(Have);
}

std::array<CardList*, 3> CardViewPanel::Lists() const {
  return {allCardsTableViewPanel->list, haveCardsTableViewPanel->list, needCardTableViewPanel->list};
}

// Loads a list when its tab is first opened. After that, reloads it only to clear a search.
void CardViewPanel::SelectTab(int tab) {
  CardList* list = Lists()[tab];
  if (list->IsEmpty() || !list->Keyword().isEmpty()) list->ResetSearch();
  static constexpr struct {
    const char *page, *activity;
  } analyticsNames[] = {
      {"Cards_ALL", "AllScreen"}, {"Cards_HAVE", "HaveScreen"}, {"Cards_Need", "NeedScreen"}};
  AnalyticsManager::FirePage(analyticsNames[tab].page, group.group_name);
  AnalyticsManager::FireActivity(analyticsNames[tab].activity);
}

// Called when the user gets new cards. Opens the HAVE tab without filters, so that the new cards are visible.
void CardViewPanel::RefreshData() {
  for (CardList* list : Lists()) list->Clear();
  haveCardsTableViewPanel->ResetFilter();
  tabBarAnimationHandler->OpenTab(Have);
}

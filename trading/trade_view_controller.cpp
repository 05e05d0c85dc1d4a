#include "trading/trade_view_controller.h"

#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

TradeViewController* TradeViewController::Get() {
  return qobject_cast<TradeViewController*>(UIManager::Instance()->CurrentView());
}

void TradeViewController::OnCreated() {
  for (int i = 0; i < tabs.size(); ++i)
    connect(tabs[i], &Toggle::valueChanged, this, [this, i](bool isOn) {
      if (isOn) ShowTab(i);
    });
}

void TradeViewController::OnOpened(const QVariantMap& data) {
  currentTab = data.value("loadTab", currentTab).toInt();
  subData = data.value("subData").toString();
  if (subData == "Trade") {
    tradeDetails.emplace();
    tradeDetails->offered_cards = data.value("proposedCards").value<std::vector<Card>>();
    tradeDetails->preferred_cards = data.value("preferredCards").value<std::vector<Card>>();
  }
  if (tabs.value(currentTab)) tabs[currentTab]->SetIsOn(true);
}

void TradeViewController::ShowTab(int tab) {
  currentTab = tab;
  for (int i = 0; i < tabViews.size(); ++i) tabViews[i]->setVisible(i == tab);
  if (tab == AllTrades) allTrades->TabEnabled();
  if (tab == MyActivity) myTrades->TabEnabled();
}

void TradeViewController::OnAddSubView() { tabViews[currentTab]->setVisible(false); }
void TradeViewController::OnRemoveLastSubView() { tabViews[currentTab]->setVisible(true); }

void TradeViewController::OnDismissedSubviews(const QVariant& data) {
  if (!data.isValid()) return ShowTab(currentTab);
  tabs[MyActivity]->SetIsOn(true);
}

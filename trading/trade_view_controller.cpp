#include "trading/trade_view_controller.h"

#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/chat/chat.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"
#include "trading/trade_composer.h"

namespace {

// Returns the state of the trade that a notification is about.
EMyTradeCellType StateAfter(const QString& notification) {
  const QString outcome = notification.section('_', -1);
  if (outcome == "accept" || outcome == "success") return EMyTradeCellType::Completed;
  if (outcome == "reject" || outcome == "decline") return EMyTradeCellType::Rejected;
  return EMyTradeCellType::Active;
}

// Shows the introduction to trading once. If the user has already opened a sub-screen, the introduction is
// postponed until their next visit.
void ShowIntroTutorial() {
  const QString kSeen = "TradeIntroTutorial";
  if (Preferences::Has(kSeen) || UIManager::Instance()->GetSubViewCount()) return;
  PopUpView* intro = PopUpView::Open("Prefabs/Views/TradeIntroTutorial");
  if (!intro) return;
  auto* ok = qobject_cast<Tappable*>(FindNamedBelow(intro, "OkButton"));
  QObject::connect(ok, &Tappable::clicked, intro, [kSeen] { Preferences::Set(kSeen, 1); });
}

}  // namespace

TradeViewController* TradeViewController::Get() {
  return qobject_cast<TradeViewController*>(UIManager::Instance()->CurrentView());
}

void TradeViewController::OnCreated() {
  for (int i = 0; i < TradeTab::kTabs; ++i)
    connect(tabs[i], &Toggle::valueChanged, this, [this, i](bool isOn) {
      if (isOn) MoveSelection(i);
    });
}

void TradeViewController::OnOpened(const QVariantMap& data) {
  GameManager* game = GameManager::GetInstance();
  Chat::InitChat();
  game->vipManager->CheckUserVIP();

  subData = data.value("subData").toString();
  if (subData == "Trade") {
    tradeDetails.emplace();
    tradeDetails->offered_cards = data.value("proposedCards").value<std::vector<Card>>();
    tradeDetails->preferred_cards = data.value("preferredCards").value<std::vector<Card>>();
  }
  const int tab = data.value("loadTab").toInt();
  if (tab == TradeTab::Mine) return ShowMine(StateAfter(data.value("NotificationType").toString()));
  ShowTab(tab == TradeTab::All ? TradeTab::All : TradeTab::Create);
  if (data.isEmpty()) UIManager::Instance()->alertViewController->RunWhenIdle({this, ShowIntroTutorial}, 2);
}

// Called when a tab is tapped. If sub-screens are open, the old tab stays selected until the user has agreed
// to close them.
void TradeViewController::MoveSelection(int tab) {
  if (tab == currentTab) return;
  if (tab == TradeTab::Create) GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
  UIManager* ui = UIManager::Instance();
  if (!ui->GetSubViewCount()) return ShowTab(tab);
  tabs[currentTab]->SetIsOn(true);
  const auto showNewTab = [this, ui, tab] {
    currentTab = tab;
    ui->DismissAllSubviews();
  };
  currentTab == TradeTab::Create ? LeaveAfterConfirming(BarPart::Tab, showNewTab)
                                 : LeaveSubScreens(showNewTab);
}

void TradeViewController::ShowTab(int tab) {
  static constexpr const char* kActivities[] = {"TradeCreate", "Trade", "MyActivity"};
  currentTab = tab;
  tabs[tab]->SetIsOn(true);
  for (int i = 0; i < tabViews.size(); ++i) tabViews[i]->setVisible(i == tab);
  AnalyticsManager::FireActivity(kActivities[tab]);
  if (tab == TradeTab::Create) return;
  ClearPreselectedCards();
  subData.clear();
  (tab == TradeTab::All ? allTrades : myTrades)->TabEnabled();
}

void TradeViewController::ShowMine(EMyTradeCellType type) {
  ShowTab(TradeTab::Mine);  // resets the list to the active trades
  if (type != EMyTradeCellType::Active) myTrades->SetTradeType(type);
}

// `data` describes what the user did on a sub-screen, such as placing a bid. It is invalid if the sub-screens
// were closed for another reason.
void TradeViewController::OnDismissedSubviews(const QVariant& data) {
  if (!data.isValid()) return ShowTab(currentTab);
  const bool isRunning =
      QStringList{"Counter", "Create", "PlaceBid"}.contains(data.toMap()["Action"].toString());
  ShowMine(isRunning ? EMyTradeCellType::Active : EMyTradeCellType::Completed);
}

LeaveQuestion TradeViewController::AskBeforeLeaving(BarPart part) {
  if (part != BarPart::Tab || !UIManager::Instance()->GetSubViewCount()) return {};
  return TradeComposer::DiscardQuestion(part);
}

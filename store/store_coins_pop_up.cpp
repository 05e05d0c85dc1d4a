#include "store/store_coins_pop_up.h"

#include "api/network_check.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/network_problem.h"
#include "shell/purchase/purchase.h"

void StoreCoinsPopUp::SetView(const QString& drivenFrom, const QString& section, Callback<bool> closed) {
  closed_ = closed;
  SetSection(section);
  connect(coins->tableView, &TableView::pendingChanged, this,
          [this] { ShowNetworkText(coins->tableView->GetPending() == TableView::Failed); });
  const auto productsLoaded = [=, this](bool isReady) {
    isReady ? coins->SetData(drivenFrom, {}) : ShowNetworkText(true);
  };
  const auto connectionChecked = [=, this](bool isOnline) {
    if (!isOnline) return ShowNetworkText(true);
    Purchase::Instance()->InitializeIAP(WithSpinner(coins, productsLoaded));
  };
  NetworkCheck::CheckConnectivity(WithSpinner(coins, connectionChecked));
}

void StoreCoinsPopUp::SetSection(const QString& section) {
  if (section == "HeaderCoins") {
    titleText = "BUY COINS";
  } else if (section == "VIP" || section == "SpinWheelVIP") {
    titleText = "VIP ACCESS RESTRICTED";
    text = "GET VIP ACCESS WITH SELECT PACKS AND COIN BUNDLES";
    coins->isForVIP = true;
  } else {
    titleText = "LOW COIN BALANCE";
    text = "BUY MORE COINS TO GET YOUR FAVORITE " + section.toUpper() + "!";
  }
  emit changed();
}

void StoreCoinsPopUp::ShowNetworkText(bool show) {
  networkText = show ? TextOf(NetworkProblem::Disconnected) : QString();
  emit changed();
}

void StoreCoinsPopUp::OnCloseButtonAction() {
  std::exchange(closed_, {})(coins->isBought);
  Destroy(this);
}

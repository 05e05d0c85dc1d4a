#include "store/store_deal_item.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/purchase/purchase_item.h"
#include "store/deal_purchase.h"
#include "store/store_deals_scroll_view.h"

namespace {

// The kinds of items that a deal can contain, with the server's name for each.
constexpr struct Goods {
  const char* type;
  int DealsReward::*count;
  const char *one, *more;
} kGoods[] = {{"COINS", &DealsReward::no_of_coins, "Coins", "Coins"},
              {"PACKS", &DealsReward::no_of_packs, "Pack", "Packs"},
              {"BOXES", &DealsReward::no_of_boxes, "Box", "Boxes"},
              {"SLEEVES", &DealsReward::b_cvrs, "Sleeve", "Sleeves"},
              {"HARD_COVERS", &DealsReward::i_cvrs, "Hard Cover", "Hard Covers"}};

// Returns the number of items and their name, such as 2 and "Packs". The name is empty for an unknown kind.
std::pair<int, QString> Count(const DealsReward& rule) {
  for (const Goods& goods : kGoods) {
    if (rule.typ.toUpper() != goods.type) continue;
    const int count = rule.*goods.count;
    return {count, count < 2 ? goods.one : goods.more};
  }
  return {};
}

}  // namespace

void StoreDealItem::SetDealData(const StoreDealData& newDeal, StoreDealsScrollView* newList) {
  deal = newDeal;
  list = newList;
  icon->Load(deal.storeImg);
  vipBonus->SetView(deal.no_of_vip_hours, deal.reward_multiplier);
  RestoreFlippedState(deal._id);
  timerText.clear();
  countdown.Stop();
  const auto count = [this](qint64 left) {
    timerText = FormatDaysRoundedUp(left);
    emit changed();
    // Deferred, because this can run while the list is still being filled, and removing deals then isn't
    // safe.
    if (!left && list) Frames::Next(list, [list = list] { list->ReplaceExpiredDeals(); });
  };
  if (deal.expAt > 0) countdown.Begin(deal.expAt, {this, count});
  emit changed();
}

QString StoreDealItem::Name() const { return Markup::Escape(deal.nm); }
QString StoreDealItem::Description() const { return Markup::Escape(deal.desc); }

QString StoreDealItem::PriceText() const { return FormatMoneyPrice(deal.app_bndle_id, deal.price); }

QVariantList StoreDealItem::Contents() const {
  QVariantList all;
  for (const DealsReward& rule : deal.rules) {
    const auto [count, unit] = Count(rule);
    if (!unit.isEmpty())
      all << QVariantMap{{"icon", QVariant::fromValue(Icons::GetRewardSprite(rule.RewardType()))},
                         {"text", QString::number(count) + ' ' + unit}};
  }
  return all;
}

QString StoreDealItem::ConfirmationText() const {
  static constexpr auto highlighted = "<color=#FFDB2BFF>%1</color>";
  QString text = QString("Deal Name : %1\nPRICE : %2\nDeal Content : ")
                     .arg(QString(highlighted).arg(Name().toUpper()), QString(highlighted).arg(PriceText()));
  for (const DealsReward& rule : deal.rules) {
    const auto [count, unit] = Count(rule);
    if (unit.isEmpty()) continue;
    const char* next = &rule == &deal.rules.back() ? "" : ", ";
    text += QString(highlighted).arg(QString("%1  %2%3").arg(count).arg(unit, next));
  }
  const int hours = deal.no_of_vip_hours;
  if (hours > 0)
    text += QString(highlighted).arg(QString(hours > 1 ? ", %1 VIP HOURS" : ", %1 VIP HOUR").arg(hours));
  return text;
}

void StoreDealItem::OnBuyAction() {
  GameManager* game = GameManager::GetInstance();
  const UserDetailsResponseModel& user = Me();
  if (!user.HasFinishedTour() || !list) return;
  const auto sold = [dealsList = list, deal = deal, coins = user.score.coins](int left) {
    QVariantMap values{{"ProductType", "Deal"},
                       {"ProductName", deal.nm},
                       {"Price", deal.price},
                       {"StoreDrivenFrom", dealsList ? dealsList->drivenFrom : QString()},
                       {"CoinBalance", coins}};
    if (deal.expAt > 0) values["Timer"] = "YES";
    AnalyticsManager::FireAnalyticsEvent("Purchase", values);
    if (dealsList && (deal.IsOneTimeOffer() || left == 1)) dealsList->Refresh(deal);
  };
  const DealPurchase purchase{deal._id, deal.app_bndle_id, deal.rules, deal.no_of_vip_hours, "Store_Deal"};
  // Captures copies, because the list may reuse this cell for another deal before the user answers.
  ConfirmPurchase("BUY DEAL", ConfirmationText(), {deal.storeImg, icon}, {"CANCEL", "BUY"},
                  {list, [=](bool buy) {
                     if (buy) purchase.Start({game, sold});
                   }});
}

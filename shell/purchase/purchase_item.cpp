#include "shell/purchase/purchase_item.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"

void PurchaseWithMoney(const QString& itemType, const QString& itemId, const QString& productId,
                       Callback<bool, const QString&> ended) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [=](bool success, const QString& result, const QString& error) {
    ended(success, result);
    if (success) return;
    if (result == "TimedOut") {
      Inform("PURCHASE", QString("We got your payment, but the server is busy. ") +
                             (itemType == "contest"
                                  ? "You'll get your spot soon. Confirm your team again to claim it."
                                  : "Your purchase will arrive soon. If it doesn't, restart the game."));
    } else if (error == "TimedOut") {
      OfferReload(NetworkProblem::Slow,
                  {game, [=] { PurchaseWithMoney(itemType, itemId, productId, ended); }});
    }
  };
  Purchase::Instance()->Buy(itemType, itemId, productId, WithScreenBlocked(game, answered));
}

void ConfirmPurchase(const QString& title, const QString& text, const PurchaseItem& item,
                     const QStringList& buttons, Callback<bool> answer) {
  AlertModel question;
  question.title = title;
  question.description = text;
  question.alertType = AlertType::Confirmation;
  question.path = "Prefabs/Alerts/PurchaseDialog";
  question.imagePath = item.art;
  question.subject = item.sourcePicture;
  if (item.sourcePicture) question.picture = item.sourcePicture->GetSprite();
  question.count = item.count;
  question.isImageRequired = item.isForCoins;
  question.buttonTitles = buttons;
  question.buttonTapped = std::move(answer);
  UIManager::Instance()->alertViewController->CreateAlert(question, true);
}

QString DescribePurchase(const QString& name, const QString& quantity, const QString& cost,
                         const QString& color) {
  return QString("NAME : <color=%1>%2</color>\nQUANTITY : <color=%1>%3</color>\nCOST : <color=%1>%4</color>")
      .arg(color, Markup::Escape(name), quantity, cost);
}

QString FormatMoneyPrice(const QString& productId, double price) {
  const StoreProduct* product = Purchase::Instance()->GetLocalizedProductData(productId);
  return product ? product->localizedPrice : "$" + QString::number(price, 'g', 10);
}

void PurchaseWithCoins(const CoinPurchase& purchase, Callback<bool> ended) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [=](bool success) {
    if (success && purchase.price)
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, -purchase.price, purchase.source, true);
    ended(success);
  };
  purchase.send(WithScreenBlocked(game, answered));
}

#include "shell/purchase/sale.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/no_answer.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"

void SellForMoney(const QString& itemType, const QString& itemId, const QString& productId,
                  Callback<bool, const QString&> ended) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [=](bool success, const QString& result, const QString& error) {
    ended(success, result);
    if (success) return;
    if (result == "TimedOut") {
      Inform("PURCHASE",
             QString("We got your payment, but the server is busy. ") +
                 (itemType == "contest" ? "You'll get your seat soon. Confirm your team again to claim it."
                                        : "Your purchase will arrive soon, or when you restart the game."));
    } else if (error == "TimedOut") {
      OfferReload(NoAnswer::Slow, {game, [=] { SellForMoney(itemType, itemId, productId, ended); }});
    }
  };
  Purchase::Instance()->Sell(itemType, itemId, productId, Waiting(game, answered));
}

void AskToBuy(const QString& title, const QString& text, const Wares& wares, const QStringList& buttons,
              Callback<bool> answer) {
  AlertModel question;
  question.title = title;
  question.description = text;
  question.alertType = AlertType::Confirmation;
  question.path = "Prefabs/Alerts/Counter";
  question.imagePath = wares.art;
  question.thing = wares.onShelf;
  if (wares.onShelf) question.picture = wares.onShelf->GetSprite();
  question.count = wares.count;
  question.isImageRequired = wares.isForCoins;
  question.buttonTitles = buttons;
  question.buttonTapped = std::move(answer);
  UIManager::Instance()->alertViewController->CreateAlert(question, true);
}

QString DescribeSale(const QString& name, const QString& quantity, const QString& cost,
                     const QString& colour) {
  return QString("NAME : <color=%1>%2</color>\nQUANTITY : <color=%1>%3</color>\nCOST : <color=%1>%4</color>")
      .arg(colour, Markup::Escape(name), quantity, cost);
}

QString PriceInMoney(const QString& productId, double price) {
  const StoreProduct* product = Purchase::Instance()->GetLocalizedProductData(productId);
  return product ? product->localizedPrice : "$" + QString::number(price, 'g', 10);
}

void SellForCoins(const CoinSale& sale, Callback<bool> ended) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [=](bool success) {
    if (success && sale.price)
      game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, -sale.price, sale.source, true);
    ended(success);
  };
  sale.send(Waiting(game, answered));
}

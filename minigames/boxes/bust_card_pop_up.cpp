#include "minigames/boxes/bust_card_pop_up.h"

void BustCardPopUp::SetData(const QString& text, int price, int packs, int vipHours, int coins, int sleeves,
                            const QString& buttonDescription, Callback<int> answer) {
  description = text;
  isFree = !price;
  isPrice = price && buttonDescription.isEmpty();
  buttonText = isFree ? "FREE" : isPrice ? QString::number(price) : buttonDescription;
  totalPack = packs;
  totalVIP = vipHours;
  totalCoins = coins;
  totalSleeves = sleeves;
  ButtonAction = std::move(answer);
  emit changed();
}

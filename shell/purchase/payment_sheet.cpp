#include "shell/purchase/payment_sheet.h"

#include "shell/purchase/platform_store.h"

void PaymentSheet::Ask(const StoreProduct& product, Callback<Choice> answer) {
  productName = product.name;
  price = product.localizedPrice;
  answer_ = answer;
  emit changed();
}

void PaymentSheet::Choose(Choice choice) {
  const auto answer = std::exchange(answer_, {});
  if (!answer) return;
  answer(choice);
  Destroy(this);
}

#pragma once
#include "engine/callback.h"
#include "engine/node.h"
#include "shell/navigation/back_handler.h"

struct StoreProduct;

// The payment dialog of the simulated app store.
class PaymentSheet : public Node, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString productName MEMBER productName NOTIFY changed)
  Q_PROPERTY(QString price MEMBER price NOTIFY changed)
 public:
  enum Choice { Pay, Cancel, Decline };
  Q_ENUM(Choice)

  PaymentSheet() : BackHandler(BackPriority::Device) {}
  void OnBack() override { Choose(Cancel); }

  void Ask(const StoreProduct& product, Callback<Choice> answer);
  Q_INVOKABLE void Choose(PaymentSheet::Choice choice);

  QString productName, price;

 protected:
  void OnDestroyed() override { Choose(Cancel); }  // closing the dialog without an answer cancels the payment

 private:
  Callback<Choice> answer_;
};

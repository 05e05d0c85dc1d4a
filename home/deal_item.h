#pragma once
#include "api/models/home.h"
#include "shell/ui/remote_image_behaviour.h"

// The deal of the home screen: several things for one price.
class DealItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, icon)
  Q_PROPERTY(QString dealName MEMBER dealName NOTIFY changed)  // until its picture comes, which bears it
  Q_PROPERTY(QString dealPriceText MEMBER dealPriceText NOTIFY changed)
 public:
  using Node::Node;
  void SetView(const DealsData& deal);
  Q_INVOKABLE void TapAction();

 signals:
  void changed();
  void gone();  // it could be had once, and he has it

 private:
  static void DealsPurchaseAnalytics(const DealsData& deal);

  DealsData _item;
  QString dealName, dealPriceText;
};

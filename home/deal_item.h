#pragma once
#include "api/models/home.h"
#include "shell/ui/remote_image_behaviour.h"

// The deal on the home screen: several items for one price.
class DealItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, icon)
  // shown until the picture has loaded, because the picture includes the name
  Q_PROPERTY(QString dealName MEMBER dealName NOTIFY changed)
  Q_PROPERTY(QString dealPriceText MEMBER dealPriceText NOTIFY changed)
 public:
  using Node::Node;
  void SetView(const DealsData& deal);
  Q_INVOKABLE void TapAction();

 signals:
  void oneTimeDealBought();

 private:
  static void DealsPurchaseAnalytics(const DealsData& deal);

  DealsData _item;
  QString dealName, dealPriceText;
};

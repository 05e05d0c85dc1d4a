#pragma once
#include "api/models/trade_requests.h"
#include "engine/label.h"
#include "engine/picture.h"

// A collector, by his face and his name.
class TCPlayerCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, playerImage)
  PART(Label, playerName)

 public:
  using Node::Node;
  void SetData(const TradeMatchData& user);

 private:
  QString u_id;
};

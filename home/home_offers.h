#pragma once
#include "engine/node.h"

// The place for what the league offers today: one deal, or else its banners.
class HomeOffers : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Node::Node;
  // Decides between them, and shows it once the rest of the screen has come to rest.
  void Load() {}
};

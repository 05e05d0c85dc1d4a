#pragma once
#include "shell/navigation/general_base.h"

// Packs for battles: the store's, and those that the user has but hasn't fought with. Whichever he takes goes
// to PackwarsViewController::StartBattle.
class PackwarStoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open(const QString& drivenFrom);
};

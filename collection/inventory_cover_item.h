#pragma once
#include "api/models/covers.h"
#include "engine/node.h"

// Shows how many covers the user has left for the card hunt, with a button that opens the hunt.
class InventoryCoverItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isLoaded MEMBER isLoaded NOTIFY changed)
  // for example "3 HARD COVERS"; empty if the user has none
  Q_PROPERTY(QString insertCoverCount MEMBER insertCoverCount NOTIFY changed)
  Q_PROPERTY(QString baseCoverCount MEMBER baseCoverCount NOTIFY changed)

 public:
  void SetData(const CoverAttributes& covers);
  Q_INVOKABLE void UseButtonAction();

 private:
  bool isLoaded = false;
  QString insertCoverCount, baseCoverCount;
};

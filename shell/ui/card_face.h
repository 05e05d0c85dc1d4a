#pragma once
#include "engine/button.h"

// A card as it is seen in albums, lists and packs. Who shows one sets the fields, then tells with changed().
class CardFace : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardFaceBase)
  Q_PROPERTY(Sprite picture MEMBER picture NOTIFY changed)
  Q_PROPERTY(QString name MEMBER name NOTIFY changed)
  Q_PROPERTY(QString position MEMBER position NOTIFY changed)
  Q_PROPERTY(QString team MEMBER team NOTIFY changed)
  Q_PROPERTY(
      QString kind MEMBER kind NOTIFY changed)       // "Base", "Rare", "Limited 14/99": the frame follows it
  Q_PROPERTY(int count MEMBER count NOTIFY changed)  // copies; seen from two on
  Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY changed)
  Q_PROPERTY(bool isWished MEMBER isWished NOTIFY changed)
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)  // not yet in the player's hands
 public:
  using Tappable::Tappable;
  Sprite picture;
  QString name, position, team, kind;
  int count = 1;
  bool isLocked = false, isWished = false, isMissing = false;

 signals:
  void changed();
};

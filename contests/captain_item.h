#pragma once
#include "api/models/contest_team.h"
#include "engine/button.h"
#include "engine/picture.h"
#include "shell/ui/card_face.h"

// A row on the captain screen: one player on the team, and whether they are the captain.
class CaptainItem : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, card)
  PART(Picture, teamIcon)
  Q_PROPERTY(QString playerNameText MEMBER playerNameText NOTIFY changed)
  Q_PROPERTY(QString positionText MEMBER positionText NOTIFY changed)
  Q_PROPERTY(int multiplier MEMBER multiplier NOTIFY changed)
  Q_PROPERTY(bool isCaptain MEMBER isCaptain NOTIFY changed)

 public:
  void SetData(const Position& position, bool isFlex);
  void SetCaptain(bool captain);

 private:
  QString playerNameText, positionText;
  int multiplier = 0;
  bool isCaptain = false;
};

#pragma once
#include <QObject>

#include "engine/sprite.h"

// The pictures used on the map. Each one is painted once and then reused.
class MapArt : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(Sprite farCard READ FarCard CONSTANT)    // back of a card that is too far away to catch
  Q_PROPERTY(Sprite nearCard READ NearCard CONSTANT)  // back of a card that can be caught
  // Back of a street card, which appears near the user for a few minutes.
  Q_PROPERTY(Sprite streetCard READ StreetCard CONSTANT)
  Q_PROPERTY(Sprite light READ Light CONSTANT)  // a round glow
  Q_PROPERTY(Sprite beam READ Beam CONSTANT)
  // The circles around the user, with a cone of light in the direction they are facing (up).
  Q_PROPERTY(Sprite rings READ Rings CONSTANT)
  // Background layers. Each covers 90 degrees and repeats without a visible seam. Towers and clouds are
  // white, so that they can be tinted to match the time of day.
  Q_PROPERTY(Sprite towers READ Towers CONSTANT)
  Q_PROPERTY(Sprite windows READ Windows CONSTANT)  // the towers' lit windows
  Q_PROPERTY(Sprite clouds READ Clouds CONSTANT)
  Q_PROPERTY(Sprite stars READ Stars CONSTANT)

 private:
  static Sprite FarCard();
  static Sprite NearCard();
  static Sprite StreetCard();
  static Sprite Light();
  static Sprite Beam();
  static Sprite Rings();
  static Sprite Towers();
  static Sprite Windows();
  static Sprite Clouds();
  static Sprite Stars();
};

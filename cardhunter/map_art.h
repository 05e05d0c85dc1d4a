#pragma once
#include <QObject>

#include "engine/sprite.h"

// What stands and lies on the map: drawn once, then only moved.
class MapArt : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(Sprite farCard READ FarCard CONSTANT)    // the backs of cards: out of reach, …
  Q_PROPERTY(Sprite nearCard READ NearCard CONSTANT)  // … to be had, …
  Q_PROPERTY(Sprite lostCard READ LostCard CONSTANT)  // … and in the street
  Q_PROPERTY(Sprite light READ Light CONSTANT)        // that falls on the ground
  Q_PROPERTY(Sprite beam READ Beam CONSTANT)          // that rises from it
  Q_PROPERTY(Sprite rings READ Rings CONSTANT)        // around the player
  Q_PROPERTY(Sprite gaze READ Gaze CONSTANT)          // where he looks: up
  // A quarter of the way round, which fits to itself; white, so that the hour can colour them.
  Q_PROPERTY(Sprite towers READ Towers CONSTANT)
  Q_PROPERTY(Sprite windows READ Windows CONSTANT)  // of the towers, lit
  Q_PROPERTY(Sprite clouds READ Clouds CONSTANT)
  Q_PROPERTY(Sprite stars READ Stars CONSTANT)

 private:
  static Sprite FarCard();
  static Sprite NearCard();
  static Sprite LostCard();
  static Sprite Light();
  static Sprite Beam();
  static Sprite Rings();
  static Sprite Gaze();
  static Sprite Towers();
  static Sprite Windows();
  static Sprite Clouds();
  static Sprite Stars();
};

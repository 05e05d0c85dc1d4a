#pragma once
#include "api/models/card_hunter.h"
#include "cardhunter/touch_orbit.h"
#include "engine/frames.h"
#include "engine/location.h"

// The map around the player, with the venues at which he finds cards.
class Maps : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TouchOrbit, camera)
  Q_PROPERTY(QMatrix4x4 ground READ Ground NOTIFY moved)  // lays an item on it, whose units are metres
  Q_PROPERTY(double horizon READ Horizon NOTIFY moved)
  Q_PROPERTY(double sight READ Sight NOTIFY moved)      // which way the camera looks, in degrees
  Q_PROPERTY(double heading READ Heading NOTIFY moved)  // and he
  Q_PROPERTY(QPointF player READ Player NOTIFY moved)   // where he is seen
  Q_PROPERTY(QPointF stand READ Stand NOTIFY moved)     // and where he stands on the ground

 public:
  static constexpr double metersPerPixel = 19.10925, longitudeKm = 111320;

  // In the scene's units, from the map's centre.
  QVector3D GetPixelPostionFromLatLng(Place place) const;
  Place Centre() const { return centre_; }
  Place Current() const { return Location::Last(); }
  const Lens& GetLens() const { return lens_; }

  // The card of this place is held for him; then it is to be captured.
  void LockCard(const CardHunterPoints& point);
  // It is his: the place has one less, a card in the street is gone.
  void OnCaptured(const CardHunterPoints& point);

 signals:
  void moved();  // each frame

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override { Location::Stop(); }

 private:
  void Pass(double seconds);
  QMatrix4x4 Ground() const { return GetLens().Ground(1 / metersPerPixel); }
  double Horizon() const { return GetLens().Horizon(); }
  double Sight() const { return GetLens().Heading(); }
  double Heading() const { return Location::Heading(); }
  QPointF Player() const;
  QPointF Stand() const {
    const QVector3D at = GetPixelPostionFromLatLng(Current()) * metersPerPixel;
    return {at.x(), at.z()};
  }

  Place centre_;
  Lens lens_;  // the camera's, in this frame
  Frames::Id beat_ = 0;
};

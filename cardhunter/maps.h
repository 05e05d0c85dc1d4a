#pragma once
#include "api/models/card.h"
#include "cardhunter/instant_cards.h"
#include "cardhunter/map_ground.h"
#include "cardhunter/touch_orbit.h"
#include "cardhunter/venue_pin.h"
#include "engine/task.h"
#include "shell/user_picture.h"

// The map around the player, with the places at which he finds cards. It begins once his own place is known.
class Maps : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TouchOrbit, camera)
  PART(MapGround, mapImage)
  PART(QQuickItem, mapPoints)  // in which the pins stand
  PART(UserPicture, userPicture)
  Q_PROPERTY(bool isFound MEMBER isFound NOTIFY found)
  Q_PROPERTY(QMatrix4x4 ground READ Ground NOTIFY moved)  // lays an item on it, whose units are metres
  Q_PROPERTY(double horizon READ Horizon NOTIFY moved)
  Q_PROPERTY(double skyboxrotation MEMBER skyboxrotation NOTIFY skyTurned)  // degrees
  Q_PROPERTY(double sight READ Sight NOTIFY moved)        // which way the camera looks, in degrees
  Q_PROPERTY(double heading MEMBER heading NOTIFY moved)  // and he
  Q_PROPERTY(QVector3D player READ Player NOTIFY moved)   // where he is seen, and how close
  Q_PROPERTY(QPointF stand READ Stand NOTIFY moved)       // and where he stands on the ground

 public:
  static constexpr double metersPerPixel = 19.10925, longitudeKm = Place::kMetresPerDegree;

  static double Metres(Place a, Place b);
  // In the scene's units, from the map's centre.
  QVector3D GetPixelPostionFromLatLng(Place place) const;
  Place Centre() const { return centre_; }
  Place Current() const { return Location::Last(); }
  const Lens& GetLens() const { return lens_; }
  const QList<VenuePin*>& Pins() const { return pins_; }

  // The card of this place is held for him; then it is to be captured.
  void LockCard(const CardHunterPoints& point);
  // It is his: the place has one less, a card in the street is gone.
  void OnCaptured(const CardHunterPoints& point);

 signals:
  void found();
  void moved();  // he, or what he sees
  void skyTurned();

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override { Location::Stop(); }
  void keyPressEvent(QKeyEvent* event) override;
  void keyReleaseEvent(QKeyEvent* event) override;

 private:
  Task LoadMap();
  void LoadMap(Place centre);
  void GetFeaturesPoints();
  void Createpoints(const std::vector<CardHunterPoints>& points, bool isDynamic);
  void RemovePoint(const QString& id);
  bool HasVenues() const;
  void AskAgain(double seconds);
  void CreatePermissionAlert();

  void Pass(double seconds);
  void Walk(double seconds);
  VenuePin* PinAt(QPointF place) const;
  double Hides(Place place) const;
  void FlyTo(VenuePin* pin);
  void Capture(const CardHunterPoints& point, const Card& card);

  QMatrix4x4 Ground() const { return lens_.Ground(1 / metersPerPixel); }
  double Horizon() const { return lens_.Horizon(); }
  double Sight() const { return lens_.Heading(); }
  QVector3D Player() const;
  QPointF Stand() const;

  bool isFound = false;
  Place centre_, previouspos_;
  double heading = 0;
  Lens lens_;  // the camera's, in this frame
  double skyboxrotation = 0;
  Frames::Id beat_ = 0, askAgain_ = 0, sky_ = 0;
  double afterRefusal_ = 15;
  InstantCards instantCards_;
  QList<VenuePin*> pins_;
  QPointer<VenuePin> selectedEvent_;  // the one that a finger came down on
  QMap<int, double> keys_;            // those that are held, and where each of them leads
};

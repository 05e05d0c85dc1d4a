#pragma once
#include "api/models/card.h"
#include "cardhunter/instant_cards.h"
#include "cardhunter/map_ground.h"
#include "cardhunter/touch_orbit.h"
#include "cardhunter/venue_pin.h"
#include "engine/task.h"
#include "shell/user_picture.h"

// The map around the user, with pins for venues and for street cards, which appear near the user for a few
// minutes. It stays empty until the user's position is known.
class Maps : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TouchOrbit, camera)
  PART(MapGround, mapImage)
  PART(QQuickItem, mapPoints)  // parent of the pins
  PART(UserPicture, userPicture)
  Q_PROPERTY(bool isFound MEMBER isFound NOTIFY found)
  // Matrix that lays an item flat on the ground, at one unit per meter.
  Q_PROPERTY(QMatrix4x4 groundTransform READ GroundTransform NOTIFY moved)
  Q_PROPERTY(double horizon READ Horizon NOTIFY moved)
  Q_PROPERTY(double skyboxrotation MEMBER skyboxrotation NOTIFY skyTurned)  // in degrees
  Q_PROPERTY(double cameraHeading READ CameraHeading NOTIFY moved)  // the camera's direction, in degrees
  Q_PROPERTY(double heading MEMBER heading NOTIFY moved)            // the user's direction, in degrees
  // The user's position on the screen. The z component is the scale at that position.
  Q_PROPERTY(QVector3D player READ Player NOTIFY moved)
  // The user's position on the ground, in meters from the map's center.
  Q_PROPERTY(QPointF userOnGround READ UserOnGround NOTIFY moved)

 public:
  static constexpr double metersPerPixel = 19.10925, longitudeKm = GeoPoint::kMetersPerDegree;

  static double Meters(GeoPoint a, GeoPoint b);
  // Converts a geographic position to scene coordinates, with the map's center as the origin.
  QVector3D GetPixelPostionFromLatLng(GeoPoint position) const;
  GeoPoint Center() const { return center_; }
  GeoPoint Current() const { return Location::Last(); }
  const SceneCamera& GetLens() const { return sceneCamera_; }
  const QList<VenuePin*>& Pins() const { return pins_; }

  // Reserves the card at this pin for the user, then starts the capture.
  void LockCard(const CardHunterPoints& point);
  // Call this after a catch. Removes the pin if the user can't catch any more cards there.
  void OnCaptured(const CardHunterPoints& point);

 signals:
  void found();
  void moved();  // emitted when the user or the camera has moved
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
  void LoadMap(GeoPoint center);
  void GetFeaturesPoints();
  void Createpoints(const std::vector<CardHunterPoints>& points, bool isDynamic);
  void RemovePoint(const QString& id);
  bool HasVenues() const;
  void ReloadVenuesAfter(double seconds);
  void CreatePermissionAlert();

  void UpdateFrame(double seconds);
  void Walk(double seconds);
  VenuePin* PinAt(QPointF position) const;
  double HiddenAreaAt(GeoPoint position) const;
  void FlyTo(VenuePin* pin);
  void Capture(const CardHunterPoints& point, const Card& card);

  QMatrix4x4 GroundTransform() const { return sceneCamera_.GroundTransform(1 / metersPerPixel); }
  double Horizon() const { return sceneCamera_.Horizon(); }
  double CameraHeading() const { return sceneCamera_.Heading(); }
  QVector3D Player() const;
  QPointF UserOnGround() const;

  bool isFound = false;
  GeoPoint center_, previouspos_;
  double heading = 0;
  SceneCamera sceneCamera_;  // the state of `camera` in the current frame
  double skyboxrotation = 0;
  Frames::Id frameUpdates_ = 0, venueReload_ = 0, skyUpdates_ = 0;
  double refusalDelay_ = 15;
  InstantCards instantCards_;
  QList<VenuePin*> pins_;
  QPointer<VenuePin> selectedEvent_;  // the pin where the current touch started
  QMap<int, double> keys_;  // the arrow keys that are held down, each with its walking direction in degrees
};

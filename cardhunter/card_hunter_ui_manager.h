#pragma once
#include "api/models/card_hunter.h"
#include "engine/node.h"

class ARViewController;
class Maps;

// What is drawn over the map, and which of the three states the scene is in.
class CardHunterUiManager : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, stateParent)  // in which map and capture view are made
  Q_PROPERTY(CardHunterState currentstate READ GetState NOTIFY stateChanged)

 public:
  enum CardHunterState { Map, ArView, CardCollection };
  Q_ENUM(CardHunterState)

  Q_INVOKABLE void Setstate(CardHunterState state);
  CardHunterState GetState() const { return currentstate_; }
  Q_INVOKABLE void BackEvent();
  Maps* map() const;  // it lives as long as the scene
  ARViewController* CaptureView() const;

  Q_INVOKABLE void StoreActions(CoverType type);
  // What the camera has flown to: too far off, its panel opens; else its card is locked.
  void ShowVenueView(const CardHunterPoints& point, bool isDynamic);
  void CreateCoversPopupalert(CoverType type);
  void CreateCamerapermissionAlert();
  void ShowToastMessage(const QString& text);
  // Something lies over map or capture view: keys, camera and clock stand still.
  bool IsCovered() const;

 signals:
  void stateChanged();

 private:
  CardHunterState currentstate_ = Map;
  QPointer<Maps> map_;
  QPointer<ARViewController> capture_;
};

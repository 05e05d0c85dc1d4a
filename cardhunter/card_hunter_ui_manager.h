#pragma once
#include "api/models/card_hunter.h"
#include "collection/card_grid.h"
#include "engine/audio.h"
#include "engine/tween.h"

class ARViewController;
class CardHunterController;
class Maps;

// What is drawn over the map, and which of the three states the scene is in.
class CardHunterUiManager : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, stateParent)  // in which map and capture view are made
  PART(RemoteImageBehaviour, landMarkIcon)
  Q_PROPERTY(CardHunterState currentstate READ GetState NOTIFY changed)
  Q_PROPERTY(bool hasBackKey READ HasBackKey NOTIFY changed)
  Q_PROPERTY(bool isMenuOpen READ IsMenuOpen NOTIFY changed)
  Q_PROPERTY(bool isVenueShown MEMBER isVenueShown NOTIFY changed)
  Q_PROPERTY(QString venueTitleText MEMBER venueTitleText NOTIFY changed)
  Q_PROPERTY(QString venueDetailsText MEMBER venueDetailsText NOTIFY changed)
  Q_PROPERTY(int venueDistance MEMBER venueDistance NOTIFY changed)  // in metres
  Q_PROPERTY(bool isToastShown MEMBER isToastShown NOTIFY changed)
  Q_PROPERTY(QString toastMessage MEMBER toastMessage NOTIFY changed)

 public:
  enum CardHunterState { Map, ArView, CardCollection };
  Q_ENUM(CardHunterState)

  Q_INVOKABLE void Setstate(CardHunterState state);
  CardHunterState GetState() const { return currentstate_; }
  Q_INVOKABLE void OnAllCardsAPICall(CardGrid* grid);  // fills it with what he has caught
  void BackEvent();                                    // to the map
  Q_INVOKABLE void OnBackKey();                        // the same, or closes what lies over it
  void ShowArrow();                                    // in the top bar
  Maps* map() const;                                   // it lives as long as the scene
  ARViewController* CaptureView() const;

  // Covers of one kind, or of both (none).
  Q_INVOKABLE void StoreActions(CoverType type);
  Q_INVOKABLE void HardCoverButtonAction() { StoreActions(CoverType::insertCover); }
  Q_INVOKABLE void SleevesCoverButtonAction() { StoreActions(CoverType::baseCove); }

  // What the camera has flown to: too far off, its panel opens; else its card is locked.
  void ShowVenueView(const CardHunterPoints& point, bool isDynamic);
  Q_INVOKABLE void HideVenueView();

  void CreateCoversPopupalert(CoverType type);
  void CreateCamerapermissionAlert();

  void ShowToastMessage(const QString& text);
  Q_INVOKABLE void CloseToastMessage(bool forceClose = false);

  Q_INVOKABLE void SetMenuView();
  void HidemenuView();

  // Something lies over map or capture view: keys, camera and clock stand still.
  bool IsCovered() const;

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  bool IsMenuOpen() const { return !canShowMenu; }
  bool HasBackKey() const { return currentstate_ != Map || isVenueShown || isToastShown || IsMenuOpen(); }
  void MoveTOAr(const CardHunterPoints& point);

  CardHunterState currentstate_ = Map;
  QPointer<Maps> map_;
  QPointer<ARViewController> capture_;
  bool isVenueShown = false, isToastShown = false, canShowMenu = true;
  QString venueTitleText, venueDetailsText, toastMessage;
  int venueDistance = 0;
  qint64 toastShownAt_ = 0;
  AudioSource* const source = new AudioSource(this);
  Tween volume_;
};

#pragma once
#include "api/models/card_hunter.h"
#include "collection/card_grid.h"
#include "engine/audio.h"
#include "engine/tween.h"

class ARViewController;
class CardHunterController;
class Maps;

// Switches the card hunt between the map, the capture screen and the list of caught cards. Also controls what
// is shown over the map: venue details, messages and the menu.
class CardHunterUiManager : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, stateParent)  // parent of the map and the capture screen
  PART(RemoteImageBehaviour, landMarkIcon)
  Q_PROPERTY(CardHunterUiManager::CardHunterState currentstate READ GetState NOTIFY changed)
  Q_PROPERTY(bool hasBackKey READ HasBackKey NOTIFY changed)
  Q_PROPERTY(bool isMenuOpen READ IsMenuOpen NOTIFY changed)
  Q_PROPERTY(bool isVenueShown MEMBER isVenueShown NOTIFY changed)
  Q_PROPERTY(QString venueTitleText MEMBER venueTitleText NOTIFY changed)
  Q_PROPERTY(QString venueDetailsText MEMBER venueDetailsText NOTIFY changed)
  Q_PROPERTY(int venueDistance MEMBER venueDistance NOTIFY changed)  // in meters
  Q_PROPERTY(bool isToastShown MEMBER isToastShown NOTIFY changed)
  Q_PROPERTY(QString toastMessage MEMBER toastMessage NOTIFY changed)

 public:
  enum CardHunterState { Map, ArView, CardCollection };
  Q_ENUM(CardHunterState)

  Q_INVOKABLE void Setstate(CardHunterState state);
  CardHunterState GetState() const { return currentstate_; }
  Q_INVOKABLE void OnAllCardsAPICall(CardGrid* grid);  // shows the caught cards in this grid
  void BackEvent();                                    // returns to the map
  // on the map, closes the venue details, message or menu; otherwise, returns to the map
  Q_INVOKABLE void OnBackKey();
  void ShowArrow();   // sets the top bar's left button: settings on the map, back on the other screens
  Maps* map() const;  // hidden, but not destroyed, while another screen of the card hunt is open
  ARViewController* CaptureView() const;

  // Opens the store for covers of this type. CoverType::none offers both types.
  Q_INVOKABLE void StoreActions(CoverType type);
  Q_INVOKABLE void HardCoverButtonAction() { StoreActions(CoverType::insertCover); }
  Q_INVOKABLE void SleevesCoverButtonAction() { StoreActions(CoverType::baseCove); }

  // Called when the camera has reached a pin that the user tapped. Starts the capture if the user is close
  // enough; if not, shows the venue's details. Street cards (`isDynamic`) appear near the user and are always
  // close enough.
  void ShowVenueView(const CardHunterPoints& point, bool isDynamic);
  Q_INVOKABLE void HideVenueView();

  void CreateCoversPopupalert(CoverType type);
  void CreateCamerapermissionAlert();

  void ShowToastMessage(const QString& text);
  Q_INVOKABLE void CloseToastMessage(bool forceClose = false);

  Q_INVOKABLE void SetMenuView();
  void HidemenuView();

  // Whether something covers the map or the capture screen. Both are paused while this is true.
  bool IsCovered() const;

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

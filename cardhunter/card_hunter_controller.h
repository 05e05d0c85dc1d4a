#pragma once
#include "api/models/card.h"
#include "api/models/card_hunter.h"
#include "cardhunter/card_hunter_ui_manager.h"
#include "cardhunter/free_covers.h"
#include "shell/navigation/general_base.h"

// The main screen of the card hunt. Stores which card the user is trying to catch, and how many covers
// (sleeves and hard covers) they have. Each attempt to catch a card uses up a cover.
class CardHunterController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardHunterUiManager, uimanger)
  PART(FreeCovers, freeCovers)
  Q_PROPERTY(int baseCovers READ BaseCovers NOTIFY coversChanged)
  Q_PROPERTY(int insertCovers READ InsertCovers NOTIFY coversChanged)
  Q_PROPERTY(bool areCoversKnown READ AreCoversKnown NOTIFY coversChanged)
  // Whether something outside the card hunt, such as a pop-up, is shown on top of it.
  Q_PROPERTY(bool isCovered READ IsCovered NOTIFY coveredChanged)

 public:
  static CardHunterController* Get();  // `nullptr` if another main screen is open

  int BaseCovers() const { return covers_.b_cvrs; }
  int InsertCovers() const { return covers_.i_cvrs; }
  int Covers(CoverType type) const { return type == CoverType::baseCove ? BaseCovers() : InsertCovers(); }
  void SetCovers(const Combo& covers);
  // updates only the local count, without contacting the server
  void AddCovers(CoverType type, int count);
  bool AreCoversKnown() const { return areCoversKnown_; }
  void UpdateCovers(Callback<bool> done = {});
  // Passes true to the callback if the user has a cover of this type, or if the number of covers can't be
  // loaded.
  void CheckCovers(CoverType type, Callback<bool> enough);
  void ReduceCover(CoverType type);  // tells the server that a missed attempt has used up a cover
  bool CanProcedToAR();              // returns whether the app may use the camera; if not, shows an alert

  // The map pin where the user is trying to catch a card, and the card that the server has reserved for them.
  CardHunterPoints currentSelctedPoint;
  Card currentSelected;
  CoverType coverType = CoverType::baseCove;  // whether `currentSelected` needs a sleeve or a hard cover
  bool cardCaptureTried = false;

  bool IsCovered() const { return isCovered_; }
  void SetCovered(bool covered) override;
  void OnOpened(const QVariantMap& data) override;
  void OnRemoveLastSubView() override { uimanger->ShowArrow(); }
  bool StepBack() override;

 signals:
  void coversChanged();
  void coveredChanged();

 private:
  void CreateTutorialPopUp();

  Combo covers_;
  bool areCoversKnown_ = false, isCovered_ = false;
  // number of AddCovers() calls; if it changes while the covers are loading, they are loaded again
  int changes_ = 0;
};

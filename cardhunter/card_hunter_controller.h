#pragma once
#include "api/models/card.h"
#include "api/models/card_hunter.h"
#include "cardhunter/card_hunter_ui_manager.h"
#include "shell/navigation/general_base.h"

// The scene of the card hunt: what the hunter carries, and what he is after.
class CardHunterController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardHunterUiManager, uimanger)
  Q_PROPERTY(int baseCovers READ BaseCovers NOTIFY coversChanged)
  Q_PROPERTY(int insertCovers READ InsertCovers NOTIFY coversChanged)
  Q_PROPERTY(bool areCoversKnown READ AreCoversKnown NOTIFY coversChanged)
  Q_PROPERTY(bool isCovered READ IsCovered NOTIFY coveredChanged)  // by what knows nothing of the hunt

 public:
  static CardHunterController* Get();  // none in other scenes

  int BaseCovers() const { return covers_.b_cvrs; }
  int InsertCovers() const { return covers_.i_cvrs; }
  int Covers(CoverType type) const { return type == CoverType::baseCove ? BaseCovers() : InsertCovers(); }
  void SetCovers(const Combo& covers);
  void AddCovers(CoverType type, int count);  // before the server's next counts come
  bool AreCoversKnown() const { return areCoversKnown_; }
  void UpdateCovers(Callback<bool> known = {});
  // Whether he can catch a card that takes such a cover. What can't be read isn't held against him.
  void CheckCovers(CoverType type, Callback<bool> enough);
  void ReduceCover(CoverType type);  // a card got away
  bool CanProcedToAR();              // else he has been told what is missing

  // What was tapped last, and the card that the league holds for him there.
  CardHunterPoints currentSelctedPoint;
  Card currentSelected;
  CoverType coverType = CoverType::baseCove;  // that it takes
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
  int changes_ = 0;  // of the covers, while the server's counts are on their way
};

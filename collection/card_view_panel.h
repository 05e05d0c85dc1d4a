#pragma once
#include "collection/card_grid.h"
#include "collection/small_card_view.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// Shows the cards of one sub-collection on three tabs: all cards, owned cards and missing cards.
class CardViewPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, collectionNameText)
  PART(Label, groupNameText)
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(SmallCardView, allCardsTableViewPanel)
  PART(CardGrid, haveCardsTableViewPanel)
  PART(SmallCardView, needCardTableViewPanel)

 public:
  // Opens the panel on top of the main screen.
  static void Open(const NewGroup& group, const QString& collectionName);

 protected:
  void OnCreated() override;

 private:
  enum Tab { All, Have, Need, kTabs };
  void SetData(const NewGroup& subCollection, const QString& collectionName);
  void SelectTab(int tab);
  void RefreshData();
  std::array<CardList*, 3> Lists() const;

  NewGroup group;
};

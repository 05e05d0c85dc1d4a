#pragma once
#include "api/models/album.h"
#include "collection/card_list.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"

// The cards of one sub-collection: all of them, those that the user has, and those that he needs.
class CardViewPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, collectionNameText)
  PART(Label, groupNameText)
  PART(CardList, haveCards)

 public:
  // Over the main screen.
  static void Open(const NewGroup& group, const QString& collectionName);

 private:
  void SetData(const NewGroup& group, const QString& collectionName);
};

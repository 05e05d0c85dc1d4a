#pragma once
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "trading/collector_cell.h"

class FriendCell : public CollectorCell {
  Q_OBJECT
  QML_ELEMENT
 public:
  using CollectorCell::CollectorCell;
  void Load(const UserDetailsResponseModel& user);
  Q_INVOKABLE void OnSelectCell();

 private:
  UserDetailsResponseModel BidUser;
};

// Lets the user choose a friend to trade with.
class FriendSelectionViewContoller : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, newTableView)

 public:
  static void Open();

 protected:
  void OnFirstActive() override;

 private:
  GridAdapter<UserDetailsResponseModel, FriendCell> friends;
};

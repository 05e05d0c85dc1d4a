import Trading
import Ui

FriendSelectionViewContoller {
  SubPage {
    Caption { text: "WITH WHOM?"; x: Theme.margin }
  }
}

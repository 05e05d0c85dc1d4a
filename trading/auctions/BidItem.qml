import Auctions
import Ui

BidItem {
  id: bid
  face: face
  coins: coins
  UserPicture { id: face; y: 6; width: 76; height: 76 }
  Caption { id: coins; x: 90; y: 14; width: bid.width - x - 10; fontSize: 50; color: Theme.soft }
}

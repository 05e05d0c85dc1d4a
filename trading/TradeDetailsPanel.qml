import Trading
import Ui

TradeMatchDetailsViewController {
  SubPage {
    Caption { text: "OFFERS"; x: Theme.margin }
  }
}

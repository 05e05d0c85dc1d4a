import QtQuick
import Ui

Button {
  id: button
  property alias price: word.text
  property alias isForCoins: coin.visible
  Row {
    anchors.centerIn: parent
    spacing: 16
    CoinIcon { id: coin; border.color: "#b4620a"; anchors.verticalCenter: parent.verticalCenter }
    Caption { id: word; fontSize: button.fontSize; color: button.ink }
  }
}

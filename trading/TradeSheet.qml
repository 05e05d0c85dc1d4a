import QtQuick
import Shell
import Trading
import Ui

// Lays out a trade: a header with the user's name and the time left, and the cards on both sides.
TradeMatchTradeCell {
  id: row
  property real headerEndMargin: 36  // space to leave free at the right end of the header
  property real bottomPadding: 26  // space below the cards, for buttons
  property real topMargin
  property real bottomMargin
  mPlayerProfile: face
  sides: sides

  TradeSides {
    id: sides
    anchors {
      fill: parent
      leftMargin: Theme.margin
      rightMargin: Theme.margin
      topMargin: row.topMargin
      bottomMargin: row.bottomMargin
    }
    isMine: row.isMine
    topPadding: 164
    bottomPadding: row.bottomPadding

    Rectangle { x: 31; y: 25; width: 130; height: 130; radius: 65 }
    UserPicture { id: face; x: 36; y: 30; width: 120; height: 120 }
    Caption { text: row.mTradeType; x: 184; y: 22; fontSize: 46; color: row.isOpen ? "#6af0a8" : Theme.cyan }
    Caption {
      id: name
      readonly property real end: Math.min(time.x - 90, comment.x, bids.x)
      text: row.mPlayerName
      x: 184; y: 62
      width: Math.min(implicitWidth, end - x - count.width - 48)
      fontSize: text.length > 14 ? 66 : 84
    }
    Label {
      id: count
      text: row.mCardsCount
      x: name.x + name.width + 24; y: 92
      fontSize: 40
      color: Theme.soft
    }
    Icon {
      visible: row.mTradeTimer !== ""
      name: "clock"
      width: 60; height: 60
      anchors { right: time.left; rightMargin: 16; verticalCenter: time.verticalCenter }
    }
    Caption {
      id: time
      text: row.mTradeTimer
      anchors { right: parent.right; rightMargin: row.headerEndMargin }
      y: row.mComment || row.mTradeBidsCount ? 12 : 44
      fontSize: 78
    }
    Label {
      id: comment
      text: row.mComment
      anchors { right: parent.right; rightMargin: row.headerEndMargin }
      width: Math.min(implicitWidth, 480)
      y: 100
      fontSize: 44
      color: Theme.ink
    }
    Caption {
      id: bids
      text: row.mTradeBidsCount
      anchors { right: parent.right; rightMargin: row.headerEndMargin }
      y: 94
      fontSize: 50
      color: Theme.glow
    }
  }
}

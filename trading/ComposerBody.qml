import QtQuick
import Engine
import Trading
import Ui

// Lays out a screen where the user puts together an offer: tabs for the offer's two sides, and below them the
// current side's cards. See trade_composer.h for the parts.
SubPage {
  id: body
  property alias wantSide: want
  property alias giveSide: give
  property alias wantTab: wantTab
  property alias giveTab: giveTab
  property alias central: central
  property alias fixedWants: fixedWants
  property string wantHint
  property string giveHint
  property string wantInstructions: want.selected.limit > 1 ? "TAP + ON THE CARDS YOU WANT"
                                                            : "CHOOSE A CARD YOU NEED"
  readonly property real headHeight: wantTab.visible ? 186 : Math.max(186, Math.min(380, height * 0.17))

  component SideTab: ToggleBase {
    id: tab
    required property CardsTableView side
    property string caption
    sound: "button_tap"
    width: 600
    height: 170
    opacity: isPressed ? 0.6 : 1
    Panel {
      anchors.fill: parent
      color: tab.isOn ? Theme.raised : Theme.court
      border { color: tab.isOn ? Theme.gold : Theme.line; width: tab.isOn ? 6 : 3 }
    }
    Column {
      anchors.centerIn: parent
      Caption {
        text: tab.caption
        fontSize: 62
        color: tab.isOn ? Theme.ink : Theme.dim
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Caption {
        text: tab.side.selected.count + "/" + tab.side.selected.limit
        fontSize: 54
        color: tab.side.selected.count ? Theme.gold : Theme.dim
        anchors.horizontalCenter: parent.horizontalCenter
      }
    }
  }
  ToggleGroup { id: sides }
  SideTab { id: wantTab; group: sides; x: Theme.margin; y: 16; side: want; caption: "CARDS I WANT" }
  SideTab {
    id: giveTab
    group: sides
    x: wantTab.visible ? parent.width - width - Theme.margin : 256
    width: wantTab.visible ? 600 : 480
    y: body.headHeight / 2 - 77
    side: give
    caption: "CARDS I GIVE"
  }
  CentralButton {
    id: central
    x: wantTab.visible ? (parent.width - width) / 2 : Theme.margin
    y: body.headHeight / 2 - 87
  }
  Rectangle {
    visible: !wantTab.visible
    x: 760; y: 16
    width: parent.width - x - Theme.margin
    height: body.headHeight - 16
    radius: Theme.radius
    gradient: Gradient {
      GradientStop { position: 0; color: "#1aa0ab" }
      GradientStop { position: 1; color: "#08324c" }
    }
    Caption { x: 30; y: 16; text: "FOR" }
    TradeCards { id: fixedWants; x: 130; y: 14; width: parent.width - x - 24; height: parent.height - 28 }
  }

  CardsTable {
    id: want
    visible: wantTab.isOn
    anchors { fill: parent; topMargin: body.headHeight + 40 }
    hint: body.wantHint
    instructions: body.wantInstructions
  }
  CardsTable {
    id: give
    visible: giveTab.isOn
    anchors { fill: parent; topMargin: body.headHeight + 40 }
    hint: body.giveHint
    instructions: "TAP + ON THE CARDS YOU'LL TRADE AWAY"
  }
}

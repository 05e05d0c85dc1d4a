import QtQuick
import Home
import Ui

OnBoardingView {
  id: tour
  welcome: welcome
  hand: hand

  PointingHand { id: hand }
  Item {
    id: welcome
    anchors.fill: parent
    visible: false

    Scrim {}
    Panel {
      anchors.centerIn: parent
      width: 1340
      height: column.height + 160
      radius: 60
      color: "#6a2fb5"
      NumberAnimation on scale { running: welcome.visible; from: 0.7; to: 1; duration: 300; easing.type: Easing.OutBack }
      Column {
        id: column
        y: 80
        width: parent.width - 160
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap
        CardFan { width: 900; first: 4; pack { visible: true; title: "ZKL" } anchors.horizontalCenter: parent.horizontalCenter }
        Caption { width: parent.width; text: "THE LEAGUE IN YOUR HANDS"; fontSize: Theme.title; bestFit: true; alignment: Qt.AlignHCenter }
        Label { width: parent.width; text: "Open packs, complete your album, trade what you have twice. Your first pack is free."; wrap: true; fontSize: 54; color: Theme.soft; alignment: Qt.AlignHCenter }
        Button { isDefault: true; width: parent.width; height: 160; caption: "START"; fontSize: 90; onClicked: tour.NextStepButtonAction() }
        Button { kind: Button.Quiet; caption: "SKIP"; anchors.horizontalCenter: parent.horizontalCenter; onClicked: tour.SkipButtonAction() }
      }
    }
  }
}

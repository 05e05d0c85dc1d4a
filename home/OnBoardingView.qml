import QtQuick
import Home
import Ui

OnBoardingView {
  id: tour
  welcome: welcome
  hand: hand

  PointingHand { id: hand }
  // The welcome panel, which explains the game in a few words.
  Item {
    id: welcome
    anchors.fill: parent
    visible: false

    Scrim {}
    StripedBackground {
      anchors.centerIn: parent
      width: 1380
      height: column.height + 130
      radius: 60
      from: "#7a2bd0"
      to: "#2b3f8f"
      step: 300
      NumberAnimation on scale {
        running: welcome.visible
        from: 0.7
        to: 1
        duration: 300
        easing.type: Easing.OutBack
      }
      Column {
        id: column
        y: 70
        width: parent.width - 160
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 50
        CardFan {
          width: 980
          first: 4
          pack { visible: true; title: "WELCOME" }
          anchors.horizontalCenter: parent.horizontalCenter
        }
        Caption {
          width: parent.width
          text: "THE LEAGUE IN YOUR HANDS"
          fontSize: 124
          bestFit: true
          alignment: Qt.AlignHCenter
        }
        Row {
          anchors.horizontalCenter: parent.horizontalCenter
          Feature { icon: "cards"; caption: "COLLECT"; text: "every player in the league" }
          Feature { icon: "trade"; caption: "TRADE"; text: "your duplicates" }
          Feature { icon: "trophy"; caption: "PLAY"; text: "your best cards to win" }
        }
        Button {
          isDefault: true
          width: parent.width; height: 170
          caption: "START"
          fontSize: 96
          onClicked: tour.NextStepButtonAction()
        }
        Button {
          kind: Button.Quiet
          caption: "SKIP"
          anchors.horizontalCenter: parent.horizontalCenter
          onClicked: tour.SkipButtonAction()
        }
      }
    }
  }

  component Feature: Column {
    id: feature
    property alias icon: picture.name
    property alias caption: heading.text
    property alias text: details.text
    width: 406
    spacing: 14
    Icon {
      id: picture
      width: 110; height: 110
      color: Theme.glow
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Caption { id: heading; width: feature.width; alignment: Qt.AlignHCenter }
    Label {
      id: details
      width: feature.width - 40
      wrap: true
      color: Theme.soft
      alignment: Qt.AlignHCenter
      anchors.horizontalCenter: parent.horizontalCenter
    }
  }
}

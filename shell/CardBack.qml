import QtQuick
import Engine
import Shell
import Ui

CardBackView {
  id: back
  property color tone: Theme.silver  // color of the frame, the captions and the attribute bars
  property color light: Theme.line  // the team's color
  implicitWidth: 427
  implicitHeight: width * 1.4

  teamLogo: teamLogo
  skill: skill
  power: power
  speed: speed
  hands: hands
  strength: strength

  component Attribute: ProgressBarBase {
    id: attribute
    property string name
    property color tone
    width: 840
    height: 68
    Caption {
      text: attribute.name
      fontSize: 48
      color: Theme.dim
      anchors.verticalCenter: parent.verticalCenter
    }
    Rectangle {
      x: 210; width: 500; height: 24; radius: 12
      anchors.verticalCenter: parent.verticalCenter
      color: Theme.night
      Rectangle {
        width: Math.max(height, parent.width * attribute.value)
        height: 24
        radius: 12
        color: attribute.tone
      }
    }
    Caption {
      text: attribute.caption
      fontSize: 52
      anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    }
  }
  component Fact: Row {
    property alias name: name.text
    property alias value: value.text
    spacing: 14
    Caption { id: name; fontSize: 44; color: Theme.dim }
    Caption { id: value; fontSize: 44 }
  }
  component Line: Column {
    property alias name: name.text
    property alias tone: name.color
    property alias texts: figures.model
    width: 410
    spacing: 8
    Caption { id: name; fontSize: 44 }
    Grid {
      columns: 2
      columnSpacing: 10
      rowSpacing: 6
      Repeater {
        id: figures
        Caption { required property string modelData; text: modelData; width: 200; fontSize: 46 }
      }
    }
  }
  Item {
    width: 1000
    height: 1400
    transformOrigin: Item.TopLeft
    scale: back.width / width
    Rectangle {
      anchors.fill: parent
      radius: 73
      gradient: Gradient {
        GradientStop { position: 0; color: back.tone }
        GradientStop { position: 0.35; color: Qt.darker(back.tone, 1.5) }
        GradientStop { position: 0.6; color: Qt.lighter(back.tone, 1.25) }
        GradientStop { position: 1; color: Qt.darker(back.tone, 1.3) }
      }
    }
    Rectangle {
      anchors { fill: parent; margins: 30 }
      radius: 43
      gradient: Gradient {
        GradientStop { position: 0; color: Qt.darker(back.light, 1.7) }
        GradientStop { position: 0.3; color: Theme.court }
        GradientStop { position: 1; color: Theme.night }
      }
    }
    Picture { id: teamLogo; x: 80; y: 80; width: 150; height: 150 }
    Caption {
      text: back.playerName
      x: 256; y: 80
      width: 500; height: 96
      bestFit: true
      upperCase: true
      fontSize: 92
    }
    Row {
      x: 256; y: 180
      spacing: 40
      Fact { name: "MULTIPLIER"; value: back.multiplier }
      Fact { name: "COPIES"; value: back.noOfCardsText; visible: value !== "" }
    }
    Rectangle {
      visible: back.powerRankText !== ""
      x: 780; y: 80; width: 140; height: 140; radius: 70
      color: Theme.night
      border { color: back.tone; width: 8 }
      Caption { text: back.powerRankText; anchors.centerIn: parent; fontSize: 78 }
    }
    Column {
      x: 80; y: 280
      Attribute { id: skill; name: "SKILL"; tone: back.tone }
      Attribute { id: power; name: "POWER"; tone: back.tone }
      Attribute { id: speed; name: "SPEED"; tone: back.tone }
      Attribute { id: hands; name: "HANDS"; tone: back.tone }
      Attribute { id: strength; name: "STRENGTH"; tone: back.tone }
    }
    Rectangle { x: 80; y: 652; width: 840; height: 4; color: Theme.line }
    Item {
      visible: back.status === CardBackView.Loaded
      x: 80; y: 690; width: 840; height: 580
      Line { name: "LAST GAME"; tone: back.tone; texts: back.gameInfo }
      Line { x: 430; name: "SEASON"; tone: back.tone; texts: back.seasonInfo }
      Row {
        y: 270
        spacing: 50
        Fact { name: "POSITION"; value: back.playerPositionText }
        Fact { name: "GAMES"; value: back.gpValueText }
        Fact { name: "AVERAGE"; value: back.gpAvgValueText }
      }
      Panel {
        y: 370; width: 840; height: 190
        Row {
          x: 36; y: 26
          spacing: 20
          Caption { text: back.gameText; fontSize: 48; color: back.tone }
          Caption { text: back.dateText; fontSize: 48 }
        }
        Label {
          text: back.teamsText
          x: 36; y: 102
          width: parent.width - 72; height: 60
          bestFit: true
          fontSize: 44
          color: Theme.soft
        }
      }
    }
    Label {
      visible: back.status === CardBackView.Failed
      x: 140; y: 900; width: 720
      wrap: true
      alignment: Qt.AlignHCenter
      text: "Couldn't load the stats. Flip the card to try again."
      color: Theme.dim
    }
    Label {
      text: back.copyRightText
      y: 1300
      width: parent.width
      alignment: Qt.AlignHCenter
      fontSize: 28
      color: Theme.dim
    }
  }
}

import QtQuick
import Home
import Ui

QuestMainView {
  questTable: table
  Rectangle {
    anchors.fill: parent
    gradient: Gradient {
      GradientStop { position: 0; color: "#3a2180" }
      GradientStop { position: 0.16; color: "#1d1250" }
      GradientStop { position: 1; color: "#090719" }
    }
  }
  Caption { id: title; x: Theme.margin; y: 14; text: "QUESTS"; fontSize: 128 }
  TableView {
    id: table
    anchors { fill: parent; topMargin: 156 }
    clip: true
    cell: "Prefabs/Home/QuestCell"
    cellHeight: 368
  }
  EmptyState { visible: table.isEmpty; text: "No quests today.\nCheck back tomorrow!" }
}

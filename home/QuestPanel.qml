import QtQuick
import Home
import Ui

QuestMainView {
  questTable: table
  noQuest: none
  TableView {
    id: table
    anchors { fill: parent; topMargin: Theme.gap / 2 }
    clip: true
    cell: "Prefabs/Home/QuestCell"
    cellHeight: 392
  }
  EmptyNote { id: none; visible: false; text: "No quests today.\nThere are new ones tomorrow." }
}

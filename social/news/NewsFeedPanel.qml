import QtQuick
import Engine
import News
import Ui

NewsFeedPanel {
  Backdrop { anchors.fill: parent }
  NewsFeedViewController {
    anchors.fill: parent
    tableView: articles
    searchInputField: search
    noNewsFound: none
    masthead: masthead

    Caption {
      id: masthead
      x: Theme.margin; y: 26
      width: parent.width - 2 * x; height: 120
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: Theme.title
      text: "NEWS"
      upperCase: true
    }
    Repeater {  // the double line below a paper's name
      model: [8, 3]
      Rectangle {
        required property int index
        required property int modelData
        x: Theme.margin; y: 152 + 14 * index
        width: masthead.width; height: modelData
        color: Theme.line
      }
    }
    InputField { id: search; x: Theme.margin; y: 196; width: masthead.width; placeholder: "Search the news" }
    TableView {
      id: articles
      anchors { fill: parent; topMargin: 350 }
      clip: true
      cell: "Prefabs/News/NewsFeedCell"
      cellHeight: 330
      leadHeight: 1230
    }
    EmptyNote { id: none; visible: false; text: search.text.trim() ? "No article has these words." : "The paper isn't out yet." }
  }
}

import QtQuick
import News
import Shell
import Ui

NewsFeedPanel {
  Backdrop { anchors.fill: parent }
  NewsFeedViewController {
    anchors.fill: parent
    tableView: articles
    searchInputField: search
    masthead: name

    Caption {
      id: name
      x: Theme.margin; y: 26
      width: parent.width - 2 * x; height: 120
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: Theme.title
      color: Theme.head
      text: "NEWS"
      upperCase: true
    }
    // A double line, like the one below a newspaper's masthead.
    Rectangle { x: Theme.margin; y: 152; width: name.width; height: 8; color: Theme.line }
    Rectangle { x: Theme.margin; y: 166; width: name.width; height: 3; color: Theme.line }
    SearchField { id: search; y: 196; placeholder: "Search the news" }
    TableView {
      id: articles
      anchors { fill: parent; topMargin: 350 }
      clip: true
      cell: "Prefabs/News/NewsFeedCell"
      cellHeight: 330
      // leaves part of the second article visible, to show that the list scrolls
      leadHeight: Math.max(900, Math.min(1320, height * 0.7))
    }
    EmptyState {
      visible: articles.isEmpty
      text: search.text.trim() ? "No articles found." : "No news yet. Check back soon!"
    }
  }
}

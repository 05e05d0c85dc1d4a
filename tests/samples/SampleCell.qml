import QtQuick
import Ui
import Samples

SampleCell {
  nameText: name
  Panel {
    anchors { fill: parent; margins: 8 }
    Caption { id: name; anchors { fill: parent; margins: 24 } }
  }
}

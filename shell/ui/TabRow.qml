import QtQuick
import Engine

// TabRow { Tab { caption: "PACKS"; isOn: true } Tab { caption: "BOXES" } }
Row {
  property ToggleGroup group: ToggleGroup {}
  property Item marked  // the tab with the bar under it
  spacing: 62
}

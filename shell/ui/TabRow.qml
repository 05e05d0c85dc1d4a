import QtQuick
import Engine

// TabRow { Tab { caption: "PACKS"; isOn: true } Tab { caption: "BOXES" } }
Row {
  property ToggleGroup group: ToggleGroup {}
  property Item marked  // the tab with the bar under it
  property int slideDuration: 200  // of that bar, in milliseconds
  spacing: 62
}

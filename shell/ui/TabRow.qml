import QtQuick
import Engine

// A row of tabs, one of which is selected:
//   TabRow { Tab { caption: "PACKS"; isOn: true } Tab { caption: "BOXES" } }
Row {
  property ToggleGroup group: ToggleGroup {}
  property Item selectedTab
  property int slideDuration: 200  // duration of the underline's animation, in milliseconds
  spacing: 62
}

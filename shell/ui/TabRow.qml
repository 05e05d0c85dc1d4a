import QtQuick
import Engine

// TabRow { Tab { caption: "PACKS"; isOn: true } Tab { caption: "BOXES" } }
Row {
  property ToggleGroup group: ToggleGroup {}
  spacing: 62
}

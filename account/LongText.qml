import Ui

Label {
  width: parent?.width ?? 0
  wrap: true
  color: Theme.soft
  fontSize: 48
  lineHeight: 1.25
}

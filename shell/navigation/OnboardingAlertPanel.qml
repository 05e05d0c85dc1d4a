import QtQuick
import Shell
import Ui

// Invites a guest to sign up.
AlertBody {
  head: CardFan { first: 1; width: 560; anchors.horizontalCenter: parent.horizontalCenter }
}

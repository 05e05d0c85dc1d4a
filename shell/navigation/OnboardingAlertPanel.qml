import QtQuick
import Navigation
import Ui

// Invites a guest to sign up.
AlertBody {
  head: Icon { name: "gift"; color: Theme.gold; width: 190; height: 190; anchors.horizontalCenter: parent.horizontalCenter }
}

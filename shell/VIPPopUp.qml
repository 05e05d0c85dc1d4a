import QtQuick
import Celebration
import Shell
import Ui

VIPPopUp {
  id: popUp
  CelebrationView {
    cheer: "WELCOME TO"
    name: "THE VIP LOUNGE"
    after: "BIGGER REWARDS, BETTER DEALS AND A GOLD THEME"
    button: "LET'S PLAY"
    tone: Theme.gold
    deep: "#3d2208"
    rays: ["white", Theme.glow, Theme.gold, "#ffd08a"]
    onClosed: popUp.OnCancelAction()
    Icon { name: "star-full"; color: "#b35a06"; width: 1240; height: 1240; x: -620; y: -624 }
    Icon { name: "star-full"; color: Theme.glow; width: 1240; height: 1240; x: -620; y: -660 }
    Icon { name: "star-full"; color: Theme.gold; width: 1010; height: 1010; x: -505; y: -532 }
    Caption { text: "VIP"; fontSize: 380; color: "#fff8dc"; x: -width / 2; y: -height / 2 + 10 }
  }
}

import QtQuick
import Engine
import Celebration
import Shell
import Ui

RewardCelebration {
  id: view
  CelebrationView {
    before: "YOU HAVE SUCCESSFULLY UNLOCKED"
    name: view.name
    after: "BADGE"
    tone: "#38cfff"
    deep: "#141a52"
    rays: ["white", "#38d6ff", "#8a5cff", "#ff6bd6", "#7fe9ff", "#ffd75a", "#4a7dff"]
    gifts: view.gifts
    coins: view.coins
    level: view.level
    onClosed: view.OnCancelAction()
    Picture { sprite: view.picture; width: 1200; height: 1200; x: -600; y: -600; rotation: -4 }
  }
}

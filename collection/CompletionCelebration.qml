import QtQuick
import Collection
import Celebration
import Ui

CompletionCelebration {
  id: view
  cards: hand
  CelebrationView {
    before: view.cardCount
    name: view.name
    after: view.message
    tone: "#ff5ab0"
    deep: "#3a0f3c"
    rays: ["white", "#ff6bb8", "#ffb0dc", "#ff9b5a"]
    gifts: view.gifts
    coins: view.coins
    level: view.level
    isReady: view.isReady
    onClosed: view.OnCancelAction()
    // Fallback in case the cards can't be loaded. Otherwise, they cover this icon.
    Icon { name: "trophy"; color: Theme.glow; width: 580; height: 580; x: -290; y: -290 }
    Item {
      id: hand
      Repeater {
        model: [-400, 400, -220, 220, 0]
        CardFace {
          required property int modelData
          readonly property real aside: Math.abs(modelData)
          visible: false
          enabled: false
          width: 640 - aside * 0.53
          x: modelData - width / 2
          y: -width * 0.7 + aside * 0.12
          rotation: modelData * 0.05
        }
      }
    }
  }
}

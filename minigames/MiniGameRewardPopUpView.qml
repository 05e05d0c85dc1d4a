import QtQuick
import Celebration
import Minigames
import Ui

MiniGameRewardPopUpView {
  id: view
  rewardsParent: rows
  Rays { anchors.centerIn: parent; width: 3000; height: width; color: Theme.glow; opacity: 0.35; turns: true }
  Dialog {
    id: frame
    width: 1300
    title: "YOUR REWARDS"
    titleLabel.color: Theme.glow
    ScrollView {
      id: scroll
      width: parent.width
      height: Math.min(1140, rows.height)
      Column { id: rows; width: scroll.width }
    }
    buttons: [
      Button {
        visible: view.hasCards
        caption: "VIEW CARDS"
        kind: Button.Secondary
        width: 540
        onClicked: view.OnViewCardsButtonAction()
      },
      Button { caption: "DONE"; width: 540; onClicked: view.OnCloseButtonAction() }
    ]
    NumberAnimation on scale { from: 0.7; to: 1; duration: 350; easing.type: Easing.OutBack }
  }
  Confetti { anchors.fill: parent; from: Qt.point(width / 2, height * 0.3) }
}

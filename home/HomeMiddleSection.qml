import QtQuick
import Home
import Ui

// The ACTIVITIES and REWARDS tabs of the home screen.
HomeMiddleSectionView {
  id: section
  property alias modules: modules
  property alias streak: streak
  signal videoTapped
  homeModulesController: modules
  activityTrans: activitiesTab
  rewardTrans: rewardsTab
  rewardData: coins
  packTimerHandler: pack
  canClaim: coins.canClaim || pack.canClaim
  Row {
    spacing: Theme.gap
    HomeTab {
      id: activitiesTab
      caption: "ACTIVITIES"
      isOn: !section.isRewardsTab
      onClicked: section.OnActivitiesTab()
    }
    HomeTab {
      id: rewardsTab
      caption: "REWARDS"
      isOn: section.isRewardsTab
      isReady: section.canClaim
      onClicked: section.OnRewardsTab()
    }
  }
  ModuleStrip {
    id: modules
    visible: !section.isRewardsTab
    y: 160
    width: parent.width; height: parent.height - y
  }
  Item {
    visible: section.isRewardsTab
    anchors { fill: parent; topMargin: 160 }
    FreePackTile { id: pack; width: parent.width; height: streak.y - Theme.gap }
    StreakWeek { id: streak; width: parent.width; height: 300; y: coins.y - Theme.gap - height }
    DailyCoinsTile { id: coins; width: 702; height: 300; y: parent.height - height }
    WatchVideoTile {
      id: video
      objectName: "video tile"
      x: 742
      width: 702; height: 300
      y: coins.y
      onClicked: section.videoTapped()
    }
  }

  component FlyIn: ParallelAnimation {
    id: flyIn
    property Item tile
    property int from
    property int to
    property real endScale: 1
    PropertyAction { target: flyIn.tile; property: "opacity"; value: 1 }
    NumberAnimation {
      target: flyIn.tile
      property: "x"
      from: flyIn.from
      to: flyIn.to
      duration: 200
      easing.type: Easing.OutQuad
    }
    NumberAnimation {
      target: flyIn.tile
      property: "scale"
      from: 0.5
      to: flyIn.endScale
      duration: 200
      easing.type: Easing.OutQuad
    }
  }
  // The rewards fly in one after another. Switching tabs stops the animation.
  SequentialAnimation {
    running: section.isRewardsTab
    PropertyAction { targets: [pack, streak, video]; property: "opacity"; value: 0 }
    FlyIn { tile: coins; from: 174; to: 100; endScale: 1.1 }
    ParallelAnimation {
      NumberAnimation { target: coins; property: "x"; to: 0; duration: 200; easing.type: Easing.OutQuad }
      NumberAnimation { target: coins; property: "scale"; to: 1; duration: 200; easing.type: Easing.OutQuad }
      PropertyAction { target: streak; property: "opacity"; value: 1 }
      SequentialAnimation {
        NumberAnimation {
          target: streak
          property: "x"
          from: 1500
          to: -30
          duration: 200
          easing.type: Easing.OutQuad
        }
        NumberAnimation { target: streak; property: "x"; to: 0; duration: 200; easing.type: Easing.OutQuad }
      }
      SequentialAnimation {
        FlyIn { tile: video; from: 842; to: 742 }
        FlyIn { tile: pack; from: 29; to: 0 }
      }
    }
  }
}

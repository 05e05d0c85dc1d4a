import QtQml
import Engine
import Celebration

// An animation of rewards flying from an opened box to their counter.
Flight {
  property string kind: "Coin"  // type of the reward, as in the file name of its icon
  growth: 0.5
  between: 40
  thing: Component {
    Picture {
      width: 100; height: width
      radius: width / 2
      source: "Images/RewardIcons/%1_Reward".arg((parent?.parent as BoxRewardFlight)?.kind ?? "Coin")
    }
  }
}

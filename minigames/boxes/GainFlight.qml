import QtQml
import Engine
import Feast

// What comes out of a box flies to the others of its kind.
Flight {
  property string kind: "Coin"  // as its picture is called
  growth: 0.5
  between: 40
  thing: Component {
    Picture { width: 100; height: width; radius: width / 2; source: "Images/RewardIcons/%1_Reward".arg((parent?.parent as GainFlight)?.kind ?? "Coin") }
  }
}

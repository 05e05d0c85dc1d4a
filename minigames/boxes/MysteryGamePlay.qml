import Boxes

MysteryGamePlay {}

import Packwars

PackwarLeaderBoard {}

import Packwars

RunningViewPanel {}

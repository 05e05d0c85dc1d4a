import Packwars

LobbyUI {}

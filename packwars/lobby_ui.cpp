#include "packwars/lobby_ui.h"

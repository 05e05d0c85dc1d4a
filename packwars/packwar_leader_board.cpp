#include "packwars/packwar_leader_board.h"

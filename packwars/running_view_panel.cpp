#include "packwars/running_view_panel.h"

#include "collection/inventory_pack_view.h"

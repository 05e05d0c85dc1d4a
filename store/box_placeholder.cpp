#include "store/box_placeholder.h"

#include "art/art.h"

void BoxPlaceholder::paint(QPainter* painter) { DrawBox(*painter, boundingRect(), "#1fa2c4", {}, 0); }

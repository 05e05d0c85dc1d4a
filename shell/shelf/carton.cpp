#include "shell/shelf/carton.h"

#include "art/art.h"

void Carton::paint(QPainter* painter) { DrawBox(*painter, boundingRect(), "#1fa2c4", {}, 0); }

#include "shell/ui/wrapper.h"

#include "art/art.h"

void Wrapper::paint(QPainter* painter) { DrawPack(*painter, boundingRect(), upper_, lower_, 0, title_, 0); }

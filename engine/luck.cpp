#include "engine/luck.h"

#include <QRandomGenerator>

static std::vector<double> theDraws;
static size_t theNext = 0;

double Luck::Draw() {
  return theDraws.empty() ? QRandomGenerator::global()->generateDouble()
                          : theDraws[theNext++ % theDraws.size()];
}

void Luck::Set(std::vector<double> draws) {
  theDraws = std::move(draws);
  theNext = 0;
}

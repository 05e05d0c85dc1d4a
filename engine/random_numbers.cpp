#include "engine/random_numbers.h"

#include <QRandomGenerator>

static std::vector<double> theDraws;
static size_t theNext = 0;

double RandomNumbers::Draw() {
  return theDraws.empty() ? QRandomGenerator::global()->generateDouble()
                          : theDraws[theNext++ % theDraws.size()];
}

void RandomNumbers::Set(std::vector<double> draws) {
  theDraws = std::move(draws);
  theNext = 0;
}

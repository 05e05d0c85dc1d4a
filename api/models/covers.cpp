#include "api/models/covers.h"

CoverType ComboDetail::GetCoverType(const QString& name) {
  const QString word = QString(name).remove(' ').toLower();
  return word == "sleeves" || word == "sleevespouch" ? CoverType::baseCove : CoverType::insertCover;
}

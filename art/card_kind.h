#pragma once
#include <QQmlEngine>

// The kinds of cards, from the most common to the rarest. Each kind has a frame of a different color.
namespace CardKind {
Q_NAMESPACE
QML_ELEMENT
enum Id {
  Base,
  Rookie,  // a base card with a limited print run
  Rare,
  Limited  // a rare card with a limited print run, also called a super rare card
};
Q_ENUM_NS(Id)
}  // namespace CardKind

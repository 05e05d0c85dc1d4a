#pragma once
#include <QObject>
#include <QQmlEngine>
#include <optional>

#include "api/models/card.h"
#include "collection/card_use.h"

// What one side of an offer holds, each card in the place where the player has put it. The slots, the marks
// in the grid, the counters and the ids that are sent all follow from it. A card is a copy, or a design when
// any copy will do.
class SelectedCards : public QObject {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(int limit READ Limit NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
 public:
  struct Place {
    std::optional<Card> card;
    bool isRestricted = false;  // it can't be taken out
  };

  explicit SelectedCards(QObject* parent) : QObject(parent) { Begin(9); }
  // What doesn't fit is left out. The first card of the restricted design stays in.
  void Begin(int limit, const std::vector<Card>& cards = {}, const QString& restrictedDesign = {});

  int Limit() const { return int(places_.size()); }
  int Count() const { return int(Cards().size()); }
  bool IsFull() const { return Count() == Limit(); }
  const Place& At(int place) const { return places_[place]; }
  std::vector<Card> Cards() const;

  // Puts the card into the first free place. A copy replaces an entry for the same design that names no copy.
  // Returns the card's place, or -1 if all are taken.
  int Add(const Card& card);
  int PlaceOf(const Card& card) const;  // the same copy, or the same design where either names no copy; -1
  void Remove(int place);

  // The card as its grid shows it: held by what is chosen here, and by nothing else.
  Card Marked(Card card, const CardUse& use) const;

 signals:
  void changed();

 private:
  std::vector<Place> places_;
};

// Of a card that may stand for several copies, those that can be offered now: free ones, and those that the
// trade at hand holds. None: there are none.
std::optional<Card> Offerable(Card card, const QString& trade_id);

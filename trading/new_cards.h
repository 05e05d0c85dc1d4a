#pragma once
#include "api/models/card.h"
#include "shell/ui/card_face.h"
#include "shell/ui/drawing.h"

// Updates the number of copies that the user has of each received card. Call this right after a trade, with
// the cards as they were loaded before it.
void UpdateCopyCounts(std::vector<Card>& received, const std::vector<Card>& given);

// Base class of NewCards.qml, which shows the cards received in a trade.
class NewCards : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(NewCardsBase)
  Q_PROPERTY(int count READ Count NOTIFY changed)
 public:
  using Node::Node;
  void SetReceived(std::vector<Card> cards);
  int Count() const { return int(cards_.size()); }

  // Makes `face` show the received card at `index`. The cards are sorted by rarity, with the rarest last.
  Q_INVOKABLE void ShowIn(CardFace* face, int index) const;
  Q_INVOKABLE void OnLanded(int index) const;
  Q_INVOKABLE void OpenCard(int index) const;

 private:
  std::vector<Card> cards_;
};

// The background of NewCards.qml: a wall with a bright light, and a floor. It is drawn as a single item, so
// that the card animation in front of it stays smooth.
class NewCardsBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double lightY MEMBER lightY_ NOTIFY changed)  // y position of the light's center
  Q_PROPERTY(double floorY MEMBER floorY_ NOTIFY changed)  // y position of the floor's far edge
 public:
  explicit NewCardsBackground(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;

 private:
  double lightY_ = 1180, floorY_ = 1930;
};

// A glow around the edges of a card. The card is in the middle of this item.
class CardHalo : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double glowWidth MEMBER glowWidth_ NOTIFY changed)  // how far the glow extends beyond the card
 public:
  explicit CardHalo(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;

 private:
  QColor color_ = Qt::white;
  double glowWidth_ = 110;
};

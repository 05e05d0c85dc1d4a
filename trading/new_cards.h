#pragma once
#include "api/models/card.h"
#include "shell/ui/card_face.h"
#include "shell/ui/drawing.h"

// Behind the NewCards.qml that shows what a trade has brought.
class NewCards : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(NewCardsBase)
  Q_PROPERTY(int count READ Count NOTIFY filled)
 public:
  using Node::Node;
  void SetReceived(std::vector<Card> cards);
  int Count() const { return int(cards_.size()); }

  // By place: the rarest comes last.
  Q_INVOKABLE void ShowIn(CardFace* face, int place) const;
  Q_INVOKABLE void OnLanded(int place) const;
  Q_INVOKABLE void OpenCard(int place) const;

 signals:
  void filled();

 private:
  std::vector<Card> cards_;
};

// The light from which they come, and the floor on which they land: one drawing, because cards fly over it.
class NewCardsHall : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double heart MEMBER heart_ NOTIFY changed)  // of the light, from above
  Q_PROPERTY(double floor MEMBER floor_ NOTIFY changed)  // where it begins
 public:
  explicit NewCardsHall(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;

 private:
  double heart_ = 1180, floor_ = 1930;
};

// The light around the edges of a card, which lies in its middle.
class CardHalo : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double reach MEMBER reach_ NOTIFY changed)  // beyond the card
 public:
  explicit CardHalo(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.5; }
  void paint(QPainter* painter) override;

 private:
  QColor color_ = Qt::white;
  double reach_ = 110;
};

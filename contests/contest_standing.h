#pragma once
#include "api/models/card.h"
#include "api/models/contest.h"
#include "engine/frames.h"
#include "shell/ui/card_face.h"

// How the user's best team stands in a contest: what its row says of it, and its captain between his two
// best.
struct Standing {
  int rank = 0, team_number = 0;  // no rank: it isn't known
  double points = 0;
  std::vector<Card> cards;
  bool isFinal = false;
};

class ContestStanding : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(CardFace, cards)  // the captain first
  Q_PROPERTY(int rank READ Rank NOTIFY changed)
  Q_PROPERTY(QString points READ Points NOTIFY changed)
  Q_PROPERTY(QString team READ Team NOTIFY changed)

 public:
  // It is hidden until it has something to show. What it learns is kept for the next row that shows the same
  // contest.
  void Load(const ContestData& contest, const std::shared_ptr<Standing>& standing);

 signals:
  void changed();

 private:
  int Rank() const { return standing_ ? standing_->rank : 0; }
  QString Points() const;
  QString Team() const;
  void Ask(const ContestData& contest);
  void Show();

  std::shared_ptr<Standing> standing_;
  Frames::Id ask_ = 0;
};

#pragma once
#include "api/models/card.h"
#include "api/models/contest.h"
#include "engine/frames.h"
#include "shell/ui/card_face.h"

// The data loaded so far for the user's best team in a contest.
struct Standing {
  int rank = 0, team_number = 0;  // 0 until the rank is loaded
  double points = 0;
  std::vector<Card> cards;
  bool isFinal = false;
};

class ContestStanding : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(CardFace, cards)  // the captain first, then the two highest-scoring cards
  Q_PROPERTY(int rank READ Rank NOTIFY changed)
  Q_PROPERTY(QString points READ Points NOTIFY changed)
  Q_PROPERTY(QString team READ Team NOTIFY changed)

 public:
  // Loads the user's best team in the contest. This item stays hidden until the team's cards are loaded. The
  // data is cached in `standing`, so that the next row for the same contest can show the team immediately.
  void Load(const ContestData& contest, const std::shared_ptr<Standing>& standing);

 private:
  int Rank() const { return standing_ ? standing_->rank : 0; }
  QString Points() const;
  QString Team() const;
  void Fetch(const ContestData& contest);
  void Show();

  std::shared_ptr<Standing> standing_;
  Frames::Id fetch_ = 0;
};

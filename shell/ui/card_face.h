#pragma once
#include <atomic>
#include <memory>

#include "art/art.h"
#include "engine/button.h"
#include "shell/ui/remote_image_behaviour.h"

// A card as it is seen in albums, lists and packs: the league's own picture of it, or one that is drawn from
// what the card says of itself. Drawings are made beside the frames and kept, so that thousands can fly by.
class CardFace : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardFaceBase)
  PART(RemoteImageBehaviour, image)  // the league's picture; it covers the drawn one
  Q_PROPERTY(Sprite drawn MEMBER drawn_ NOTIFY changed)
  Q_PROPERTY(int sample READ Sample WRITE ShowSample NOTIFY
                 changed)                            // a card that is in no album, to show what cards are
  Q_PROPERTY(int count MEMBER count NOTIFY changed)  // copies; seen from two on
  Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY changed)
  Q_PROPERTY(bool isWished MEMBER isWished NOTIFY changed)
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)  // not yet in the player's hands
 public:
  explicit CardFace(QQuickItem* parent = nullptr);
  ~CardFace() override { ++*latest_; }

  // Whoever sets one of these tells with changed().
  int count = 1;
  bool isLocked = false, isWished = false, isMissing = false;

  void Show(const Card& card);
  void ShowSample(int number);
  int Sample() const { return sample_; }

 signals:
  void changed();

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  void Show(const CardArt& art);

  std::optional<CardArt> art_;
  int sample_ = -1;
  Sprite drawn_;
  // The number of the last drawing; workers leave out those that nobody waits for any more.
  const std::shared_ptr<std::atomic<int>> latest_ = std::make_shared<std::atomic<int>>(0);
};

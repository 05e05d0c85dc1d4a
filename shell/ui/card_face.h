#pragma once
#include <atomic>
#include <memory>

#include "art/art.h"
#include "engine/button.h"
#include "engine/tween.h"
#include "shell/ui/remote_image_behaviour.h"

// A card as it is seen in albums, lists and packs: the league's own picture of it, or one that is drawn from
// what the card says of itself, and the marks that tell what it is to its owner. Drawings are made beside the
// frames and kept, so that thousands can fly by.
class CardFace : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardFaceBase)
  PART(RemoteImageBehaviour, image)  // the league's picture; it covers the drawn one
  Q_PROPERTY(Sprite drawn READ Drawn NOTIFY changed)
  Q_PROPERTY(Sprite drawnMarks MEMBER drawnMarks_ NOTIFY changed)
  Q_PROPERTY(int sample READ Sample WRITE ShowSample NOTIFY
                 changed)  // a card that is in no album, to show what cards are
  Q_PROPERTY(QStringList marks READ Marks WRITE SetMarks NOTIFY changed)
  Q_PROPERTY(QString text READ Text NOTIFY changed)           // the mark that is written
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)  // not in the player's hands
  Q_PROPERTY(double turn MEMBER turn_ NOTIFY turnChanged)     // 0: its front is seen; 1: its back
 public:
  explicit CardFace(QQuickItem* parent = nullptr);
  ~CardFace() override { ++*latest_; }

  bool isMissing = false;  // whoever sets it tells with changed()

  // Without marks where one card fills the screen and its buttons tell the same.
  void Show(const Card& card, bool hasMarks = true);
  void ShowSample(int number);
  int Sample() const { return sample_; }

  // The icon of what holds the card, or one of its copies; none: it is free.
  static QString LockMark(const Card& card);
  // Icons from the top down, and one word: "NEW", or "×3" for that many copies.
  static QStringList MarksOf(const Card& card);
  const QStringList& Marks() const { return marks_; }
  void SetMarks(const QStringList& marks);
  QString Text() const;

  // Its front as it is seen now; none while it is still being drawn.
  const Sprite& Front() const { return image->GetSprite().IsNull() ? front_ : image->GetSprite(); }

  bool IsFlipped() const { return isFlipped_; }
  Q_INVOKABLE void Flip(bool toBack, double seconds = 0.35);

 signals:
  void changed();
  void turnChanged();

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  void Show(const CardArt& art);
  Sprite Drawn() const { return turn_ < 0.5 ? front_ : back_; }

  std::optional<CardArt> art_;
  int sample_ = -1;
  QStringList marks_;
  Sprite front_, back_, drawnMarks_;
  bool isFlipped_ = false;
  double turn_ = 0;
  Tween flip_;
  // The number of the last drawing; workers leave out those that nobody waits for any more.
  const std::shared_ptr<std::atomic<int>> latest_ = std::make_shared<std::atomic<int>>(0);
};

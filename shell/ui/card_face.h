#pragma once
#include <atomic>
#include <memory>

#include "art/art.h"
#include "engine/button.h"
#include "engine/tween.h"
#include "shell/ui/remote_image_behaviour.h"

// Displays a card in albums, lists and packs: the server's image if there is one, otherwise one drawn from
// the card's data. Icons show the card's state (locked, new, …). Cards are drawn on a background thread and
// cached, so that long lists scroll smoothly.
class CardFace : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(CardFaceBase)
  PART(RemoteImageBehaviour, image)  // the server's image; replaces the drawn one once it has loaded
  Q_PROPERTY(Sprite drawn READ Drawn NOTIFY changed)
  Q_PROPERTY(Sprite drawnMarks MEMBER drawnMarks_ NOTIFY changed)
  // Index of the example card to show as decoration.
  Q_PROPERTY(int sample READ Sample WRITE ShowSample NOTIFY changed)
  Q_PROPERTY(QStringList marks READ Marks WRITE SetMarks NOTIFY changed)
  // "NEED", "NEW", or the number of copies, such as "×3"; may be empty.
  Q_PROPERTY(QString text READ TextMark NOTIFY changed)
  Q_PROPERTY(bool isMissing MEMBER isMissing NOTIFY changed)  // the user doesn't own the card; shown faded
  // 0 shows the front and 1 the back; values in between are part of the flip animation.
  Q_PROPERTY(double turn MEMBER turn_ NOTIFY turnChanged)
 public:
  explicit CardFace(QQuickItem* parent = nullptr);
  ~CardFace() override { ++*latest_; }

  bool isMissing = false;  // emit changed() after setting it

  // Pass hasMarks = false if the card fills the screen, because the buttons there already show its state.
  void Show(const Card& card, bool hasMarks = true);
  void ShowSample(int number);
  int Sample() const { return sample_; }

  // Returns the name of the icon that shows why the card or one of its copies is locked (trade, auction, …),
  // or an empty string if none is locked.
  static QString LockMark(const Card& card);
  // Returns the names of the card's icons from top to bottom, followed by its label, if any: "NEED" for
  // another user's card that the user doesn't have, "NEW", or the number of copies, such as "×3".
  static QStringList MarksOf(const Card& card);
  const QStringList& Marks() const { return marks_; }
  void SetMarks(const QStringList& marks);
  QString TextMark() const;

  // The image of the card's front; null while it's still being drawn.
  const Sprite& Front() const { return image->GetSprite().IsNull() ? front_ : image->GetSprite(); }

  bool IsFlipped() const { return isFlipped_; }
  Q_INVOKABLE void Flip(bool toBack, double seconds = 0.35);

 signals:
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
  // Number of the latest drawing request. Background threads skip older requests.
  const std::shared_ptr<std::atomic<int>> latest_ = std::make_shared<std::atomic<int>>(0);
};

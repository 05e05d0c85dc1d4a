#pragma once
#include "api/models/card.h"
#include "shell/ui/remote_image_behaviour.h"

// A small card in a trade's row. It is a plain image, because a row can have 18 cards and must scroll
// smoothly. A "NEED" tag marks the cards that the user doesn't have, and an "ADDED" tag those that a
// counteroffer asks for in addition.
class TCCardCell : public RemoteImageBehaviour {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit TCCardCell(QQuickItem* parent = nullptr);
  ~TCCardCell() override { ++*latestDrawing_; }

  void SetData(const Card& card, bool isAdded = false);
  const Card& Item() const { return card_; }
  QPointF tagCenter{0.5, 0.98};  // center of the tag, as fractions of the card's width and height

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  Card card_;
  Picture* needTagObject = nullptr;  // shows either tag; created when first needed
  const std::shared_ptr<std::atomic<int>> latestDrawing_ = std::make_shared<std::atomic<int>>(0);
};

#pragma once
#include "api/models/card.h"
#include "shell/ui/remote_image_behaviour.h"

// A card as small as a row of trades needs it: a picture and nothing else, for there are eighteen in each. A
// tag marks those that who looks at the trade lacks.
class TCCardCell : public RemoteImageBehaviour {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit TCCardCell(QQuickItem* parent = nullptr) : RemoteImageBehaviour(parent) {}
  ~TCCardCell() override { ++*latestDrawing_; }

  void SetData(const Card& card);
  const Card& Item() const { return card_; }
  QPointF tagPlace{0.5, 0.98};  // of the tag's middle, in sizes of the card

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  Card card_;
  Picture* needTagObject = nullptr;  // made when it is first needed
  const std::shared_ptr<std::atomic<int>> latestDrawing_ = std::make_shared<std::atomic<int>>(0);
};

#pragma once
#include "api/models/card.h"
#include "shell/ui/remote_image_behaviour.h"

// A card as small as a row of trades needs it: a picture and nothing else, for there are eighteen in each.
class TCCardCell : public RemoteImageBehaviour {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY filled)
 public:
  explicit TCCardCell(QQuickItem* parent = nullptr) : RemoteImageBehaviour(parent) {}
  ~TCCardCell() override { ++*latestDrawing_; }

  void SetData(const Card& card);
  const Card& Item() const { return card_; }
  bool IsNeeded() const { return card_.card_status == 2; }  // by who looks at the trade

 signals:
  void filled();

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  Card card_;
  const std::shared_ptr<std::atomic<int>> latestDrawing_ = std::make_shared<std::atomic<int>>(0);
};

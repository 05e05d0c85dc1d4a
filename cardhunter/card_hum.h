#pragma once
#include "engine/audio.h"
#include "engine/node.h"

// A hum that helps the user find the floating card: the closer the card is to the center of the view, the
// louder the hum.
class CardHum : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double volume READ Volume WRITE SetVolume NOTIFY changed)  // 0 to 1
 public:
  using Node::Node;

  double Volume() const { return volume_; }
  void SetVolume(double volume);

 protected:
  void OnDestroyed() override;

 private:
  double volume_ = 0;
  QPointer<AudioSource> source_;
};

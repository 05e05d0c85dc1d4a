#pragma once
#include "engine/audio.h"
#include "engine/node.h"

// The sound by which a card is found: the louder, the nearer the view is to it.
class CardHum : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double volume READ Volume WRITE SetVolume NOTIFY volumeChanged)  // 0 to 1
 public:
  using Node::Node;

  double Volume() const { return volume_; }
  void SetVolume(double volume);

 signals:
  void volumeChanged();

 protected:
  void OnDestroyed() override;

 private:
  double volume_ = 0;
  QPointer<AudioSource> source_;
};

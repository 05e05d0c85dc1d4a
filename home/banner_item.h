#pragma once
#include "api/models/home.h"
#include "shell/ui/remote_image_behaviour.h"

// A banner that opens another screen when it is tapped.
class BannerItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, banner_icon)
 public:
  using Node::Node;
  void SetView(const BannerDetailsModel& banner);
  Q_INVOKABLE void TapAction();

 private:
  static void SetDeepLinkData(const QString& link);
  BannerDetailsModel _item;
};

#pragma once
#include "api/models/trade_requests.h"
#include "engine/label.h"
#include "shell/user_picture.h"

// The picture and name of a user who will receive an offer.
class TCPlayerCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, playerImage)
  PART(Label, playerName)

 public:
  using Node::Node;
  void SetData(const TradeMatchData& user) {
    playerImage->Load(user.user_profile_img, user.user_full_name);
    playerName->SetText(Markup::Escape(user.user_full_name));
  }
};

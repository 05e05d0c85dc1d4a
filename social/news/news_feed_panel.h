#pragma once
#include "shell/navigation/general_base.h"

class NewsFeedPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
 public:
  using GeneralBase::GeneralBase;

 protected:
  void OnCreated() override;
};

#pragma once
#include "engine/input_field.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"

class PromoCodeView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, promoCodeField)
  PART(Label, errorMessageText)

 public:
  Q_INVOKABLE void OnRedeemAction();
  Q_INVOKABLE void OnValueChange();

 protected:
  void OnCreated() override;
};

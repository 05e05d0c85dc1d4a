#include "shell/ui/phone_notice.h"

#include "engine/stage.h"
#include "engine/templates.h"

void PhoneNotice::Show(const QString& heading, const QString& text, Callback<> closed) {
  auto* notice = Templates::Create<PhoneNotice>("Prefabs/Phone/PhoneNotice", Stage::Get()->Canvas());
  notice->heading = heading;
  notice->text = text;
  notice->closed = closed;
  emit notice->changed();
}

void PhoneNotice::Close() {
  closed();
  Destroy(this);
}

#pragma once
#include "engine/label.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

class SampleCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, nameText)
  OPTIONAL_PART(RemoteImageBehaviour, icon)
 public:
  using TableViewCell::TableViewCell;

  static constexpr int kPictures = 300;
  static QString Address(int picture) { return QStringLiteral("https://cards.invalid/%1.jpg").arg(picture); }

  Q_INVOKABLE void Fill(int card) {
    nameText->SetText(QStringLiteral("CARD %1").arg(card));
    icon->Load(Address(card % kPictures));
  }
};

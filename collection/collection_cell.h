#pragma once
#include "api/models/album.h"
#include "engine/label.h"
#include "engine/progress_bar.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// A set of cards in a row, and how much of it the player has: a percentage and, every other five seconds, the
// count.
class CompletionCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, iconImage)
  PART(ProgressBar, loadingImage)
  OPTIONAL_PART(Label, collectionNameText)

 public:
  // All these cells change together.
  static void Toggle();

  // A percentage is rounded up or down, but 0 % means none and nothing is more than whole.
  enum Rounding { Down, Up };
  static int Percent(int owned, int total, Rounding rounding);

 protected:
  void OnCreated() override;
  void Show(const QString& name, const QString& picture, int owned, int total, Rounding rounding);

 private:
  void Toggel(bool isCount);
  QString percent_, count_;
};

// One collection; a tap lists its sub-collections.
class CollectionCell : public CompletionCell {
  Q_OBJECT
  QML_ELEMENT

 public:
  void Load(const NewCollection& collection);
  Q_INVOKABLE void TapAction();

 private:
  NewCollection item;
};

#pragma once
#include "api/models/album.h"
#include "engine/progress_bar.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// Base class for the cells of collections and sub-collections. Shows how many of the cards the user has,
// alternating every five seconds between a percentage and a count.
class CompletionCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, iconImage)
  PART(ProgressBar, loadingImage)
  Q_PROPERTY(QString collectionNameText MEMBER collectionNameText NOTIFY changed)  // escaped

 public:
  // Switches all cells between showing the percentage and the number of cards that the user has.
  static void Toggle();

  // Rounding direction for Percent(). Either way, the result is at least 1 if the user owns any of the cards,
  // and never exceeds 100.
  enum Rounding { Down, Up };
  static int Percent(int owned, int total, Rounding rounding);

 protected:
  void OnCreated() override;
  void Show(const QString& name, const QString& picture, int owned, int total, Rounding rounding);

 private:
  void Toggel(bool isCount);
  QString collectionNameText, percent_, count_;
};

// Shows one collection. A tap opens the list of its sub-collections.
class CollectionCell : public CompletionCell {
  Q_OBJECT
  QML_ELEMENT

 public:
  void Load(const NewCollection& collection);
  Q_INVOKABLE void TapAction();

 private:
  NewCollection item;
};

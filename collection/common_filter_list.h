#pragma once
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/toggle.h"
#include "shell/ui/grid_adapter.h"

class CommonFilterList;

// Something to filter by.
struct CommonFilterOption {
  QString title;
  QStringList values;  // what a request says for it
  bool isSelected = false;
};

class CommonFilterItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, itemText)
  PART(Picture, teamLogo)
  Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY filled)
  Q_PROPERTY(bool isMultiSelectEnabled MEMBER isMultiSelectEnabled NOTIFY filled)

 public:
  void SetData(const CommonFilterOption& option, int index, CommonFilterList* list);
  Q_INVOKABLE void TapAction();

 signals:
  void filled();

 private:
  bool isSelected = false, isMultiSelectEnabled = false;
  int index = 0;
  QPointer<CommonFilterList> list;
};

// One section of the filter panel: the options behind a tab, of which one or several can be chosen.
class CommonFilterList : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Toggle, tab)
  PART(TableView, table)
  PART(QQuickItem, noDataObject)
  Q_PROPERTY(bool isMultiSelectEnabled MEMBER isMultiSelectEnabled NOTIFY changed)
  Q_PROPERTY(bool canBeNone MEMBER canBeNone NOTIFY changed)  // a second tap takes a single choice back
  Q_PROPERTY(bool hasLogos MEMBER hasLogos NOTIFY changed)    // the options are teams
  Q_PROPERTY(bool isOffered MEMBER isOffered NOTIFY changed)
  Q_PROPERTY(QString summary READ Summary NOTIFY changed)
  Q_PROPERTY(bool isAnySelected READ IsAnySelected NOTIFY changed)
  Q_PROPERTY(bool isAllSelected READ IsAllSelected NOTIFY changed)

 public:
  using Options = GridAdapter<CommonFilterOption, CommonFilterItem>;
  Options options;
  bool isMultiSelectEnabled = false, canBeNone = false, hasLogos = false, isOffered = false;

  void Offer(bool offer);  // one that isn't offered has no options
  void Refresh();          // whoever changes the options calls it
  void Clear();
  QStringList Selected() const;  // their values
  bool IsAnySelected() const;
  bool IsAllSelected() const;

  // From code; only the player's taps are reported.
  bool Select(const QString& title);  // that one alone; false when there is none
  void UnselectAll();

  void Tap(int index);
  Q_INVOKABLE void SelectAll();  // or none, when all are

 signals:
  void tapped();   // the player has chosen something else
  void changed();  // what is chosen, by whomever, or what there is to choose from

 protected:
  void OnCreated() override;
  void OnActivated() override { options.Next(); }  // what has to be fetched is fetched once it is looked at

 private:
  QString Summary() const;
};

#pragma once
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/toggle.h"
#include "shell/ui/grid_adapter.h"

class CommonFilterList;

// One option of a filter, such as a team.
struct CommonFilterOption {
  QString title;
  QStringList values;  // sent to the server if this option is selected
  bool isSelected = false;
};

class CommonFilterItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, teamLogo)
  Q_PROPERTY(QString itemText MEMBER itemText NOTIFY changed)
  Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY changed)
  Q_PROPERTY(bool isMultiSelectEnabled MEMBER isMultiSelectEnabled NOTIFY changed)

 public:
  void SetData(const CommonFilterOption& option, int index, CommonFilterList* list);
  Q_INVOKABLE void TapAction();

 private:
  QString itemText;
  bool isSelected = false, isMultiSelectEnabled = false;
  int index = 0;
  QPointer<CommonFilterList> list;
};

// One filter of the filter panel, such as TEAM, with its own tab and options. If `isMultiSelectEnabled`, the
// user can select several options at once.
class CommonFilterList : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Toggle, tab)
  PART(TableView, table)
  Q_PROPERTY(bool isMultiSelectEnabled MEMBER isMultiSelectEnabled NOTIFY changed)
  // whether the user can deselect all options
  Q_PROPERTY(bool isOptional MEMBER isOptional NOTIFY changed)
  Q_PROPERTY(bool hasLogos MEMBER hasLogos NOTIFY changed)  // the options are teams, shown with their logos
  Q_PROPERTY(bool isAvailable MEMBER isAvailable NOTIFY changed)
  Q_PROPERTY(QString summary READ Summary NOTIFY changed)
  Q_PROPERTY(bool isAnySelected READ IsAnySelected NOTIFY changed)
  Q_PROPERTY(bool isAllSelected READ IsAllSelected NOTIFY changed)

 public:
  using Options = GridAdapter<CommonFilterOption, CommonFilterItem>;
  Options options;
  bool isMultiSelectEnabled = false, isOptional = false, hasLogos = false, isAvailable = false;

  void SetAvailable(bool available);  // shows the filter, or hides it and removes its options
  void Refresh();                     // call this after changing `options`
  void Clear();
  QStringList Selected() const;  // the selected options' values
  bool IsAnySelected() const;
  bool IsAllSelected() const;

  // These functions change the selection without emitting tapped().
  bool Select(const QString& title);  // selects only this option; returns false if no option has this title
  void UnselectAll();

  void Tap(int index);
  Q_INVOKABLE void SelectAll();  // selects all options, or none if all are already selected

 signals:
  void tapped();  // emitted when the user changes the selection

 protected:
  void OnCreated() override;
  void OnActivated() override { options.Next(); }  // loads the options when the tab is opened

 private:
  QString Summary() const;
};

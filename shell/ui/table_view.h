#pragma once
#include <set>

#include "engine/scroll_view.h"
#include "shell/ui/object_pools.h"
#include "shell/ui/table_layouts.h"

class TableViewCell;

// A list or grid of any length that creates cells only for its visible entries. Set cellCountForTableView to
// return the number of entries, and willShowCellAtIndex to fill each cell that scrolls into view:
//
//   TableView { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }                             list
//   TableView { cell: "Prefabs/Common/CardCell"; cellWidth: 480; cellHeight: 690; fixedCol: 3 }  grid
//
// Use a GridAdapter for lists that are loaded from the server. It also updates `isEmpty`, so that the QML
// file can show a message if there are no entries:
//
//   EmptyState { visible: table.isEmpty; text: "No friends yet." }
class TableView : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(TableViewBase)
  Q_PROPERTY(QString cell READ CellTemplate WRITE SetCellTemplate)  // path of the cell template
  // A vertical list needs only a cellHeight, a horizontal one only a cellWidth.
  Q_PROPERTY(int cellWidth MEMBER cellWidth NOTIFY cellSizeChanged)
  Q_PROPERTY(int cellHeight MEMBER cellHeight NOTIFY cellSizeChanged)
  Q_PROPERTY(int leadHeight MEMBER leadHeight)  // height of the first row; 0 if all rows have the same height
  Q_PROPERTY(int fixedRow MEMBER fixedRow)
  Q_PROPERTY(int fixedCol MEMBER fixedCol)
  Q_PROPERTY(bool startsAtEnd MEMBER startsAtEnd)
  Q_PROPERTY(Pending pending READ GetPending NOTIFY pendingChanged)
  Q_PROPERTY(int tail READ TailLength NOTIFY pendingChanged)
  // whether the list has finished loading and has no entries; false before loading starts and if it fails
  Q_PROPERTY(bool isEmpty READ IsEmpty NOTIFY isEmptyChanged)
 public:
  explicit TableView(QQuickItem* parent = nullptr);
  ~TableView() override;

  std::function<int(TableView*)> cellCountForTableView;
  std::function<void(TableView*, TableViewCell*, int index)> willShowCellAtIndex;
  std::function<void(TableView*, TableViewCell*)> willHideCell;

  int cellWidth = 100, cellHeight = 100, leadHeight = 0;
  // fixedRow is the number of rows in a horizontal grid, fixedCol the number of columns in a vertical one.
  // Both are 0 for a list.
  int fixedRow = 0, fixedCol = 0;
  bool startsAtEnd = false;  // the first entry is at the bottom, or at the right in a horizontal list

  QString CellTemplate() const { return cellPooler_.templatePath; }
  void SetCellTemplate(const QString& path) { cellPooler_.templatePath = path; }

  // The loading state of the list. The spinner or RELOAD button is in the center of the view while the first
  // page is loading or the list is empty. Otherwise, it's in the tail, the space after the last entry.
  enum Pending { Nothing, FirstPage, NextPage, Failed };
  Q_ENUM(Pending)
  Pending GetPending() const { return pending_; }
  // Also updates IsEmpty(), so call this whenever the number of entries may have changed.
  void SetPending(Pending pending);
  bool IsEmpty() const { return isEmpty_; }
  int TailLength() const;

  // Creates cells ahead of time, one per frame, to avoid a visible stutter when the first page appears.
  void Prepare(int cells);
  // Rebuilds all cells and scrolls to the start.
  void Reload();
  // Call this when the number of entries has changed. Keeps the scroll position.
  void LoadMore();
  // Updates the contents of the visible cells.
  void Rebind();

  // Call these after adding or removing entries, to animate the change.
  void InsertCells(const std::set<int>& indexes);
  void RemoveCells(const std::set<int>& indexes);

  void ScrollTo(int index);
  Point VisibleRange() const { return visibleRange_; }
  // Returns `nullptr` if the entry isn't visible.
  TableViewCell* CellAt(int index) const;

 signals:
  void cellSizeChanged();
  void visibleRangeChanged();
  void pendingChanged();
  void isEmptyChanged();
  void reloadTapped();

 protected:
  virtual int Room() const { return 0; }  // empty space before the first entry and after the last one
  virtual void StopScrolling() { Stop(); }
  // Lays out the visible cells again after the list or its cells have changed size.
  virtual void Relayout();
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  void Layout();
  void FitContent();
  void Refresh();
  void RecycleHiddenCells();
  double ScrolledDistance() const;
  TableViewCell* ShowCell(int index);
  void Place(TableViewCell* cell, int index);
  // newIndex maps an old index to the new one, or to -1 if the entry was removed. oldIndex does the reverse,
  // and returns -1 for an added entry.
  void Rearrange(const std::function<int(int old)>& newIndex, const std::function<int(int index)>& oldIndex);

  IntKeyedPooler cellPooler_;
  Flow flow_;
  Point visibleRange_;
  Pending pending_ = Nothing;
  bool isEmpty_ = false;
};

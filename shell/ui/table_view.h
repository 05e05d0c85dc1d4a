#pragma once
#include <set>

#include "engine/scroll_view.h"
#include "shell/ui/object_pools.h"
#include "shell/ui/table_layouts.h"

class TableViewCell;

// A list or grid of any length that holds cells only for what is seen. Whoever fills it says how many entries
// there are and fills each cell that comes into view:
//
//   TableView { cell: "Prefabs/Social/FriendCell"; cellHeight: 220 }                             rows
//   TableView { cell: "Prefabs/Common/CardCell"; cellWidth: 480; cellHeight: 690; fixedCol: 3 }  a grid
//
// Lists that come in pages, or from a server at all, are filled by a GridAdapter.
class TableView : public ScrollView {
  Q_OBJECT
  QML_NAMED_ELEMENT(TableViewBase)
  Q_PROPERTY(QString cell READ CellTemplate WRITE SetCellTemplate)  // the path of the cells' view template
  // Rows don't need a width, and columns don't need a height.
  Q_PROPERTY(int cellWidth MEMBER cellWidth NOTIFY cellSizeChanged)
  Q_PROPERTY(int cellHeight MEMBER cellHeight NOTIFY cellSizeChanged)
  Q_PROPERTY(int leadHeight MEMBER leadHeight)  // of the first row, if it is to be taller
  Q_PROPERTY(int fixedRow MEMBER fixedRow)
  Q_PROPERTY(int fixedCol MEMBER fixedCol)
  Q_PROPERTY(bool startsAtEnd MEMBER startsAtEnd)
  Q_PROPERTY(Pending pending READ GetPending NOTIFY pendingChanged)
  Q_PROPERTY(int tail READ Tail NOTIFY pendingChanged)
 public:
  explicit TableView(QQuickItem* parent = nullptr);
  ~TableView() override;

  std::function<int(TableView*)> cellCountForTableView;
  std::function<void(TableView*, TableViewCell*, int index)> willShowCellAtIndex;
  std::function<void(TableView*, TableViewCell*)> willHideCell;

  int cellWidth = 100, cellHeight = 100, leadHeight = 0;
  int fixedRow = 0, fixedCol = 0;  // cells in each line of a grid; the first one that is set counts
  bool startsAtEnd = false;        // the first entry stands at the bottom, or at the right

  QString CellTemplate() const { return cellPooler_.templatePath; }
  void SetCellTemplate(const QString& path) { cellPooler_.templatePath = path; }

  // What the list waits for. It is seen in the middle while the list begins or has nothing to show, and
  // behind the last entry, in its tail, while the list goes on.
  enum Pending { Nothing, FirstPage, NextPage, Failed };
  Q_ENUM(Pending)
  Pending GetPending() const { return pending_; }
  void SetPending(Pending pending);
  int Tail() const;

  // Makes so many cells ahead, one a frame: those of a first page come all at once, which would be felt.
  void Prepare(int cells);
  // Everything anew, from the start of the list.
  void Reload();
  // The number of entries has changed; what is seen stays as it is.
  void LoadMore();
  // Fills the cells that are seen again.
  void Rebind();

  // The data has changed already; the cells slide to their new places.
  void InsertCells(const std::set<int>& indexes);
  void RemoveCells(const std::set<int>& indexes);

  void ScrollTo(int index);
  Point VisibleRange() const { return visibleRange_; }
  // None while it isn't seen.
  TableViewCell* CellAt(int index) const;

 signals:
  void cellSizeChanged();
  void visibleRangeChanged();
  void pendingChanged();
  void reloadTapped();

 protected:
  virtual int Room() const { return 0; }  // left free before the first entry and after the last
  virtual void Halt() { Stop(); }         // whatever moves it
  // Lays out the visible cells again after the size of the list or of its cells has changed.
  virtual void Relayout();
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  void Layout();
  void FitContent();
  void Refresh();
  void PutUnseenAway();
  double Scrolled() const;
  TableViewCell* Take(int index);
  void Place(TableViewCell* cell, int index);
  // Where each entry stands now, and where it stood before; < 0: it is gone, or new.
  void Rearrange(const std::function<int(int old)>& newIndex, const std::function<int(int index)>& oldIndex);

  IntKeyedPooler cellPooler_;
  Flow flow_;
  Point visibleRange_;
  Pending pending_ = Nothing;
};

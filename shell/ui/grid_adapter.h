#pragma once
#include <algorithm>
#include <optional>

#include "engine/frames.h"
#include "engine/stage.h"
#include "shell/ui/table_view.h"
#include "shell/ui/table_view_cell.h"

// Fills a TableView with records and loads more pages as the user scrolls. Example of a paged list of cards:
//
//   class WishlistView : public BaseView {
//     Q_OBJECT
//     QML_ELEMENT
//     PART(TableView, table)
//     GridAdapter<Card, SmallCardCell> cards;
//
//     void OnCreated() override {
//       cards.fetch = [this](const auto& page) {
//         api->GetAllWishlistCard(page.number + 1, "", {this, page.Answer});
//       };
//       cards.Show(table, [](SmallCardCell* cell, Card& card) { cell->Load(card); });
//       cards.Restart();
//     }
//   };
//
// Only one page is loaded at a time, and outdated replies are ignored. The list itself shows a spinner, or a
// RELOAD button after a failure, so the rest of the screen stays usable.
template <class Record, class Cell>
class GridAdapter {
 public:
  using Records = std::vector<Record>;
  struct Page {
    int number;                  // page number, starting at 0
    std::optional<Record> last;  // last record of the previous page, even if `keep` rejected it
    // Call this with the result: success, the records, and whether more pages follow.
    Callback<bool, const Records&, bool> Answer;
  };

  GridAdapter() = default;
  Q_DISABLE_COPY_MOVE(GridAdapter)
  ~GridAdapter() {
    if (!table_) return;
    table_->cellCountForTableView = {};
    table_->willShowCellAtIndex = {};
  }

  Records items;                           // call Refresh() after changing them
  std::function<void(const Page&)> fetch;  // requests a page; leave it unset if `items` is already complete
  // returns whether to keep a received record; if unset, all are kept
  std::function<bool(const Record&)> keep;
  // returns a row's unique key; set it to animate rows that are added or removed
  std::function<QString(const Record&)> key;
  int nextPageAt = 12;  // loads the next page when only this many rows are left below the visible ones
  // skips the reload when the app resumes, so that the user doesn't lose their selection
  bool keepsSelection = false;

  // `bind` fills a cell. Its parameters are the cell, the record, and optionally the record's index.
  template <class Function>
  void Show(TableView* table, Function bind) {
    const Callback<Cell*, Record&, int> bindCell(table, std::move(bind));
    table_ = table;
    table->cellCountForTableView = [this](TableView*) { return int(items.size()); };
    table->willShowCellAtIndex = [=, this](TableView*, TableViewCell* cell, int index) {
      if (index < int(items.size())) bindCell(qobject_cast<Cell*>(cell), items[index], index);
    };
    QObject::connect(table, &TableView::visibleRangeChanged, &context_, [this] { LoadNextIfNeeded(); });
    QObject::connect(table, &TableView::reloadTapped, &context_, [this] { Next(); });
    // Reloads the list if the app was in the background for more than five minutes, because the list is
    // probably out of date.
    if (Stage* stage = Stage::Get())
      stage->onResume.Listen({&context_, [this](double secondsAway) {
                                if (secondsAway > 300 && page_ && !keepsSelection) Restart();
                              }});
  }

  // Shows the current items without changing the scroll position.
  void Refresh() {
    if (!table_) return;
    if (!AnimateSingleChange()) table_->LoadMore();
    table_->Rebind();
    LoadNextIfNeeded();
    ShowState();
  }

  void Clear() {
    ResetPaging();
    items.clear();
    keys_.reset();
    Refresh();
  }

  // Reloads from the first page. The old rows stay visible until the new page arrives.
  void Restart() {
    ResetPaging();
    Next();
  }

  // Like Restart(), but scrolls to the top, even if the first page has the same rows as before. Call this
  // when the user has changed a filter.
  void RestartAtTop() {
    keys_.reset();
    Restart();
  }

  // Like Restart(), but with a first page that the caller has already loaded.
  void Begin(const Records& firstPage, bool isMore) {
    ResetPaging();
    AddPage(firstPage, isMore);
  }

  // Call this whenever the search text changes. Reloads the list once the user has stopped typing.
  void Search() {
    Frames::Stop(typing_);
    typing_ = Frames::After(&context_, 0.75, [this] { RestartAtTop(); });
    ShowState();
  }

  void Next() {
    if (isFetching_ || isComplete_ || !fetch) return;
    isFetching_ = true;
    hasFailed_ = false;
    ShowState();
    // If entries were removed, continue from an earlier page, because the server has moved the following
    // entries up into pages that were already loaded. `keep` must reject duplicates.
    const int itemCount = int(items.size()), removedCount = qMax(0, loadedCount_ - itemCount);
    const int number = qMax(0, page_ - (removedCount + pageSize_ - 1) / pageSize_);
    const auto answer = [=, this, request = request_](bool success, const Records& records, bool isMore) {
      if (request != request_) return;
      ++request_;
      isFetching_ = false;
      // entries were removed while the page was loading, so try again
      if (page_ && int(items.size()) < itemCount) return Next();
      success ? AddPage(records, isMore, number) : Fail();
    };
    fetch({number, last_, {&context_, answer}});
  }

  bool IsFetching() const { return isFetching_; }

 private:
  void ResetPaging() {
    Frames::Stop(typing_);
    ++request_;
    isFetching_ = isComplete_ = hasFailed_ = false;
    page_ = loadedCount_ = 0;
    last_.reset();
  }

  void AddPage(const Records& records, bool isMore, int number = 0) {
    isComplete_ = !isMore || records.empty();
    if (!records.empty()) last_ = records.back();
    const bool isFirst = page_ == 0;
    page_ = number + 1;
    if (isFirst) items.clear();
    for (const Record& record : records)
      if (!keep || keep(record)) items.push_back(record);
    loadedCount_ = int(items.size());
    pageSize_ = qMax(1, int(records.size()));
    if (!table_) return;
    if (AnimateSingleChange())
      table_->Rebind();
    else
      isFirst ? table_->Reload() : table_->LoadMore();
    LoadNextIfNeeded();
    ShowState();
  }

  // If the first page fails to load, removes the old rows, because they don't match the new request.
  void Fail() {
    hasFailed_ = true;
    if (!page_) {
      items.clear();
      keys_.reset();
      if (table_) table_->Reload();
    }
    ShowState();
  }

  // If exactly one row was added or removed since the last update, animates the change. Returns false if the
  // caller must lay out the list again.
  bool AnimateSingleChange() {
    if (!key) return false;
    std::vector<QString> now;
    for (const Record& item : items) now.push_back(key(item));
    const auto shown = std::exchange(keys_, now);
    if (!shown || !table_->isVisible()) return false;
    const std::vector<QString>& before = *shown;
    if (now == before) return true;
    const bool isAdded = now.size() > before.size();
    const auto &longer = isAdded ? now : before, &shorter = isAdded ? before : now;
    if (longer.size() != shorter.size() + 1) return false;
    const auto [next, changed] = std::ranges::mismatch(shorter, longer);
    if (!std::equal(next, shorter.end(), changed + 1)) return false;
    const int index = int(changed - longer.begin());
    isAdded ? table_->InsertCells({index}) : table_->RemoveCells({index});
    return true;
  }

  // Loads the next page if the user has scrolled near the end, or if the rows loaded so far don't fill the
  // screen, for example because `keep` rejected most records.
  void LoadNextIfNeeded() {
    const int lastVisible = table_->VisibleRange().IsEmpty() ? -1 : table_->VisibleRange().y;
    if (page_ && !hasFailed_ && lastVisible + nextPageAt + 1 >= int(items.size())) Next();
  }

  void ShowState() {
    if (!table_) return;
    const bool isTyping = Frames::IsRunning(typing_);
    table_->SetPending(isTyping                  ? TableView::FirstPage
                       : hasFailed_              ? TableView::Failed
                       : !isFetching_            ? TableView::Nothing
                       : page_ && !items.empty() ? TableView::NextPage
                                                 : TableView::FirstPage);
  }

  QObject context_;  // context object for callbacks and timers, which are canceled when it's destroyed
  QPointer<TableView> table_;
  int request_ = 0, page_ = 0;
  // number of items after the latest page was added, and number of records in that page
  int loadedCount_ = 0, pageSize_ = 1;
  bool isFetching_ = false, isComplete_ = false, hasFailed_ = false;
  std::optional<Record> last_;
  // row keys at the last update, for detecting which row was added or removed
  std::optional<std::vector<QString>> keys_;
  Frames::Id typing_ = 0;
};

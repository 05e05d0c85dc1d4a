#pragma once
#include <algorithm>
#include <optional>

#include "engine/frames.h"
#include "engine/stage.h"
#include "shell/ui/table_view.h"
#include "shell/ui/table_view_cell.h"

// Fills a TableView with records, page by page as the player scrolls. A paged list of cards is this:
//
//   class WishlistView : public BaseView {
//     Q_OBJECT
//     QML_ELEMENT
//     PART(TableView, table)
//     PART(QQuickItem, noDataObject)
//     GridAdapter<Card, SmallCardCell> cards;
//
//     void OnCreated() override {
//       cards.fetch = [this](const auto& page) {
//         const auto answer = [page](bool success, auto& cards, bool isMore, bool) {
//           page.Answer(success, cards, isMore);
//         };
//         api->GetAllWishlistCard(page.number + 1, "", {this, answer});
//       };
//       cards.Show(table, [](SmallCardCell* cell, Card& card, int) { cell->Load(card); }, noDataObject);
//       cards.Restart();
//     }
//   };
//
// One page is on its way at a time, and an answer that nobody waits for any more changes nothing. The list
// itself shows that it loads, and offers to try again when that has failed: nothing covers the screen, and
// the player goes on with what is there.
template <class Record, class Cell>
class GridAdapter {
 public:
  using Records = std::vector<Record>;
  struct Page {
    int number;                  // from 0
    std::optional<Record> last;  // the last record of the page before, shown or not
    // Whether it came, its records, and whether more pages follow.
    Callback<bool, const Records&, bool> Answer;
  };

  GridAdapter() = default;
  Q_DISABLE_COPY_MOVE(GridAdapter)
  ~GridAdapter() {
    if (!table_) return;
    table_->cellCountForTableView = {};
    table_->willShowCellAtIndex = {};
  }

  Records items;                              // whoever changes them calls Refresh()
  std::function<void(const Page&)> fetch;     // unset: all there is stands in items
  std::function<bool(const Record&)> keep;    // unset: every record that comes is shown
  std::function<QString(const Record&)> key;  // set: a row that comes or goes alone is seen to do so
  int nextPageAt = 12;                        // entries left below those in view
  bool holdsChoice = false;                   // then it stays as it is, however long he is away

  // The empty state is seen when the list is known to be empty.
  void Show(TableView* table, std::function<void(Cell*, Record&, int)> bind,
            QQuickItem* emptyState = nullptr) {
    table_ = table;
    emptyState_ = emptyState;
    table->cellCountForTableView = [this](TableView*) { return int(items.size()); };
    table->willShowCellAtIndex = [this, bind = std::move(bind)](TableView*, TableViewCell* cell, int index) {
      if (index < int(items.size())) bind(qobject_cast<Cell*>(cell), items[index], index);
    };
    QObject::connect(table, &TableView::visibleRangeChanged, &life_, [this] { NextIfNear(); });
    QObject::connect(table, &TableView::reloadTapped, &life_, [this] { Next(); });
    // Who comes back after a while finds no list of what has long ended.
    if (Stage* stage = Stage::Get())
      stage->onResume.Listen({&life_, [this](double away) {
                                if (away > 300 && page_ && !holdsChoice) Restart();
                              }});
  }

  // Shows the items as they are now; the list stays where it is.
  void Refresh() {
    if (!table_) return;
    if (!MoveOne()) table_->LoadMore();
    table_->Rebind();
    NextIfNear();
    ShowState();
  }

  void Clear() {
    Forget();
    items.clear();
    keys_.reset();
    Refresh();
  }

  // Begins again with the first page; what is shown stays until it comes.
  void Restart() {
    Forget();
    Next();
  }

  // Begins with a first page that somebody else has fetched.
  void Begin(const Records& firstPage, bool isMore) {
    Forget();
    Take(firstPage, isMore);
  }

  // Begins again once the player has stopped typing.
  void Search() {
    Frames::Stop(typing_);
    typing_ = Frames::After(&life_, 0.75, [this] {
      keys_.reset();  // starts at the top, even if the same rows are found
      Restart();
    });
    ShowState();
  }

  void Next() {
    if (isFetching_ || isOver_ || !fetch) return;
    isFetching_ = true;
    hasFailed_ = false;
    ShowState();
    // For each entry that was taken out, another one has moved up to a page that came before: it is asked for
    // again, and `keep` leaves out what is there.
    const int held = int(items.size()), gone = qMax(0, held_ - held);
    const int number = qMax(0, page_ - (gone + pageSize_ - 1) / pageSize_);
    const auto answer = [=, this, request = request_](bool success, const Records& records, bool isMore) {
      if (request != request_) return;
      ++request_;
      isFetching_ = false;
      if (page_ && int(items.size()) < held) return Next();  // out of date before it came
      success ? Take(records, isMore, number) : Fail();
    };
    fetch({number, last_, {&life_, answer}});
  }

  bool IsFetching() const { return isFetching_; }

 private:
  void Forget() {
    Frames::Stop(typing_);
    ++request_;
    isFetching_ = isOver_ = hasFailed_ = false;
    page_ = held_ = 0;
    last_.reset();
  }

  void Take(const Records& records, bool isMore, int number = 0) {
    isOver_ = !isMore || records.empty();
    if (!records.empty()) last_ = records.back();
    const bool isFirst = page_ == 0;
    page_ = number + 1;
    if (isFirst) items.clear();
    for (const Record& record : records)
      if (!keep || keep(record)) items.push_back(record);
    held_ = int(items.size());
    pageSize_ = qMax(1, int(records.size()));
    if (!table_) return;
    if (MoveOne())
      table_->Rebind();
    else
      isFirst ? table_->Reload() : table_->LoadMore();
    NextIfNear();
    ShowState();
  }

  // What was there before the list began anew isn't what was asked for.
  void Fail() {
    hasFailed_ = true;
    if (!page_) {
      items.clear();
      keys_.reset();
      if (table_) table_->Reload();
    }
    ShowState();
  }

  // If one row has come or gone since the list was last shown, it slides in or out, and the others make room.
  // If none has, the list stays where it is.
  bool MoveOne() {
    if (!key) return false;
    std::vector<QString> now;
    for (const Record& item : items) now.push_back(key(item));
    const auto shown = std::exchange(keys_, now);
    if (!shown || !table_->isVisible()) return false;
    const std::vector<QString>& before = *shown;
    if (now == before) return true;
    const bool hasCome = now.size() > before.size();
    const auto &more = hasCome ? now : before, &fewer = hasCome ? before : now;
    if (more.size() != fewer.size() + 1) return false;
    const auto [rest, one] = std::ranges::mismatch(fewer, more);
    if (!std::equal(rest, fewer.end(), one + 1)) return false;
    const int index = int(one - more.begin());
    hasCome ? table_->InsertCells({index}) : table_->RemoveCells({index});
    return true;
  }

  // A page that fills no more than the screen, or of which nothing was kept, asks for the next one at once.
  void NextIfNear() {
    const int lastSeen = table_->VisibleRange().IsEmpty() ? -1 : table_->VisibleRange().y;
    if (page_ && !hasFailed_ && lastSeen + nextPageAt + 1 >= int(items.size())) Next();
  }

  void ShowState() {
    if (!table_) return;
    const bool isTyping = Frames::IsRunning(typing_);
    table_->SetPending(isTyping                  ? TableView::FirstPage
                       : hasFailed_              ? TableView::Failed
                       : !isFetching_            ? TableView::Nothing
                       : page_ && !items.empty() ? TableView::NextPage
                                                 : TableView::FirstPage);
    if (emptyState_) emptyState_->setVisible(items.empty() && table_->GetPending() == TableView::Nothing);
  }

  QObject life_;  // what is under way ends with it
  QPointer<TableView> table_;
  QPointer<QQuickItem> emptyState_;
  int request_ = 0, page_ = 0;
  int held_ = 0, pageSize_ = 1;  // entries after the last page, and how many that had
  bool isFetching_ = false, isOver_ = false, hasFailed_ = false;
  std::optional<Record> last_;
  std::optional<std::vector<QString>> keys_;  // of the rows as they were last shown
  Frames::Id typing_ = 0;
};

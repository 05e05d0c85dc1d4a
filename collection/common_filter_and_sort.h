#pragma once
#include "api/models/filter_body.h"
#include "collection/common_filter_list.h"
#include "collection/common_filter_sort_item.h"
#include "shell/navigation/general_base.h"

// The kind of list that a filter panel belongs to. It determines which filters and sort options are
// available.
enum class FilterType {
  All,
  Collection,
  Contest,
  Trade,
  Auction,
  MyAuction,
  MyTrades,
  ContestColSpecific,
  TradeCardIGive,
  TradeCardIWant,
  CardHunter,
};

// A panel to filter and sort a list. While it's closed, only its header with the FILTER and SORT buttons is
// visible, at the bottom. The list must end above it, so leave a margin of Theme.filterBarHeight. Example:
//
//   filter = CommonFilterAndSort::Create(this);
//   filter->filterApply.Listen({this, [this](const FilterBody& body, bool isReset) { … }});
//   filter->SetType(FilterType::All, "Collections");
class CommonFilterAndSort : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CommonFilterList, teams)
  PART(CommonFilterList, albums)
  PART(CommonFilterList, collections)     // shows the selected album's collections
  PART(CommonFilterList, subCollections)  // shows the selected collection's sub-collections
  PART(CommonFilterList, positions)
  PART(CommonFilterList, lockKinds)
  PART(CommonFilterList, tradeStatuses)
  PARTS(CommonFilterSortItem, sortOptions)
  PART(Button, filterButton)
  PART(Toggle, filterTab)
  PART(Toggle, sortTab)
  // labels of the header's buttons; an empty label hides the button
  Q_PROPERTY(QString filterText MEMBER filterText NOTIFY changed)
  Q_PROPERTY(QString sortText MEMBER sortText NOTIFY changed)
  // false if the screen that contains this panel has its own buttons to open it
  Q_PROPERTY(bool hasHeader MEMBER hasHeader NOTIFY changed)
  Q_PROPERTY(bool isShowing MEMBER isShowing NOTIFY changed)
  Q_PROPERTY(bool isFilterApplied READ IsFilterApplied NOTIFY changed)
  Q_PROPERTY(bool isSortApplied MEMBER isSortApplied NOTIFY changed)
  // whether APPLY is disabled until the user selects a sub-collection
  Q_PROPERTY(bool needsSubCollection READ NeedsSubCollection NOTIFY changed)

 public:
  static CommonFilterAndSort* Create(QQuickItem* owner, bool hasHeader = true);

  // `module` is the list's name in analytics events. `defaultSortOrder` is 1 for ascending or 2 for
  // descending. With FilterType::MyTrades, the selected status is passed to `tradeStatus` instead of
  // filterApply.
  void SetType(FilterType type, const QString& module, int defaultSortBy = 0, int defaultSortOrder = 2,
               Callback<const QString&> tradeStatus = {});
  Event<const FilterBody&, bool> filterApply;

  // Call this when the list switches to another album. Clears the collection filters, because each collection
  // belongs to only one album.
  void SelectAlbum(const QString& album_name);
  // Selects a trade status ("ACTIVE", "COMPLETED" or "DECLINED") and notifies the list.
  void SetTradeData(const QString& status);
  void ResetToDefault();

  Q_INVOKABLE void ShowFilter();
  Q_INVOKABLE void ShowSort();
  Q_INVOKABLE void MoveFilter();  // opens or closes the panel
  Q_INVOKABLE void ApplyFilter() { SetFilterBody(false); }
  Q_INVOKABLE void ResetFilter();

 protected:
  void OnCreated() override;

 private:
  struct PanelContent {
    QList<CommonFilterList*> sections;
    QStringList sorts;
  };
  PanelContent GetPanelContent() const;
  void ShowFirstSection();

  void FillAlbums();
  void FetchAlbums(Callback<bool> callback);
  void FetchCollections(const CommonFilterList::Options::Page& page);
  void FetchSubCollections(const CommonFilterList::Options::Page& page);
  void ClearCollections();

  void SetFilterBody(bool isResetFilter);
  FilterBody GetFilterBody() const;
  const CommonFilterSortItem* SelectedSort() const;
  void SendAnalytics() const;
  bool IsFilterApplied() const;
  bool NeedsSubCollection() const { return type_ == FilterType::TradeCardIWant; }

  FilterType type_ = FilterType::All;
  QString module_, filterText, sortText;
  int level_ = 0, defaultSortBy_ = 0, defaultSortOrder_ = 0;
  Callback<const QString&> onTradeStatus_;
  FilterBodyAttributes applied_;
  bool hasHeader = true, isShowing = false, isSortApplied = false;

  // The collection and sub-collections that the user selected last. They are selected again when the user
  // switches back to the album that contains them.
  struct {
    QString album, collection;
    QStringList subCollections;
  } lastSelection_;
};

#pragma once
#include "api/models/filter_body.h"
#include "collection/common_filter_list.h"
#include "collection/common_filter_sort_item.h"
#include "shell/navigation/general_base.h"

// What a list offers to filter and sort by.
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

// The panel behind the filter and sort buttons at the lower end of a list. It fills its owner, closed but for
// its header:
//
//   filter = CommonFilterAndSort::Create(this);
//   filter->filterApply.Listen({this, [this](const FilterBody& body, bool isReset) { … }});
//   filter->SetType(FilterType::All, "Collections");
class CommonFilterAndSort : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CommonFilterList, teams)
  PART(CommonFilterList, albums)
  PART(CommonFilterList, collections)     // of the chosen album
  PART(CommonFilterList, subCollections)  // of the chosen collection
  PART(CommonFilterList, positions)
  PART(CommonFilterList, lockKinds)
  PART(CommonFilterList, tradeStatuses)
  PARTS(CommonFilterSortItem, sortOptions)
  PART(Button, filterButton)  // opens it
  PART(Toggle, filterTab)
  PART(Toggle, sortTab)
  Q_PROPERTY(QString filterText MEMBER filterText NOTIFY changed)  // on the header's buttons; none: no button
  Q_PROPERTY(QString sortText MEMBER sortText NOTIFY changed)
  Q_PROPERTY(bool hasHeader MEMBER hasHeader NOTIFY changed)  // false: its owner has a button that opens it
  Q_PROPERTY(bool isShowing MEMBER isShowing NOTIFY changed)
  Q_PROPERTY(bool isFilterApplied READ IsFilterApplied NOTIFY changed)
  Q_PROPERTY(bool isSortApplied MEMBER isSortApplied NOTIFY changed)
  Q_PROPERTY(bool needsSubCollection READ NeedsSubCollection NOTIFY changed)  // before it can be applied

 public:
  static CommonFilterAndSort* Create(QQuickItem* owner, bool hasHeader = true);
  static constexpr int kHeaderHeight = 150;  // what a list leaves free at its lower end

  // `module` names the owner in the analytics. A list of trades is told the chosen status instead of a
  // filter.
  void SetType(FilterType type, const QString& module, int defaultSortBy = 0, int defaultSortOrder = 2,
               Callback<const QString&> tradeStatus = {});
  Event<const FilterBody&, bool> filterApply;

  // The owner shows another album. A collection of the one before is no longer filtered by.
  void SelectAlbum(const QString& album_name);
  // "ACTIVE", "COMPLETED" or "DECLINED" is shown as chosen, and the owner told.
  void SetTradeData(const QString& status);
  void ResetToDefault();

  Q_INVOKABLE void ShowFilter();
  Q_INVOKABLE void ShowSort();
  Q_INVOKABLE void MoveFilter();  // opens and closes it
  Q_INVOKABLE void ApplyFilter() { SetFilterBody(false); }
  Q_INVOKABLE void ResetFilter();

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  struct Offer {
    QList<CommonFilterList*> sections;
    QStringList sorts;
  };
  Offer GetOffer() const;
  void ShowFirstSection();

  void FillAlbums();
  void FetchAlbums(Callback<bool> callback);
  void FetchCollections(const CommonFilterList::Options::Page& page);
  void FetchSubCollections(const CommonFilterList::Options::Page& page);
  void DropCollection();

  void SetFilterBody(bool isResetFilter);
  FilterBody GetFilterBody() const;
  const CommonFilterSortItem* ChosenSort() const;
  void SendAnalytics() const;
  bool IsFilterApplied() const;
  bool NeedsSubCollection() const { return type_ == FilterType::TradeCardIWant; }

  FilterType type_ = FilterType::All;
  QString module_, filterText, sortText;
  int level_ = 0, defaultSortBy_ = 0, defaultSortOrder_ = 0;
  Callback<const QString&> onTradeStatus_;
  FilterBodyAttributes applied_;
  bool hasHeader = true, isShowing = false, isSortApplied = false;

  // Chosen again when its album is looked at once more.
  struct {
    QString album, collection;
    QStringList subCollections;
  } remembered_;
};

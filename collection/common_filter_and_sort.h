#pragma once
#include "api/models/filter_body.h"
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

 public:
  static CommonFilterAndSort* Create(QQuickItem* owner);
  static constexpr int kHeaderHeight = 150;  // what a list leaves free at its lower end

  // `module` names the owner in the analytics. A list of trades is told the chosen status instead of a
  // filter.
  void SetType(FilterType type, const QString& module, int defaultSortBy = 0, int defaultSortOrder = 2,
               Callback<const QString&> tradeStatus = {});
  Event<const FilterBody&, bool> filterApply;

  // The owner shows another album.
  void SelectAlbum(const QString& album_name);
  void ResetToDefault();
};

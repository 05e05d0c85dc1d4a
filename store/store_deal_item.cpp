#include "store/store_deal_item.h"

void StoreDealItem::SetDealData(const StoreDealData&, const QString&) {}

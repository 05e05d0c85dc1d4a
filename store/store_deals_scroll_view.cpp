#include "store/store_deals_scroll_view.h"

void StoreDealsScrollView::SetData(const QString&, const Others&) {}

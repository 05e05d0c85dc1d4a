#include "store/store_coins_scroll_view.h"

void StoreCoinsScrollView::SetData(const QString&, const Others&) {}

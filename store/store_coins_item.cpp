#include "store/store_coins_item.h"

void StoreCoinsItem::SetData(const CoinsBundle&, const QString&) {}

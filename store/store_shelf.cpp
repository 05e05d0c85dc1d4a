#include "store/store_shelf.h"

#include "store/store_sale.h"

void StoreShelf::Sell(const ShelfOrder& order, const Callback<bool>& ended) { StoreSale{order}.Start(ended); }

void StoreShelf::OnDeclined(const ShelfOrder& order) { StoreSale{order}.Report("Cancel"); }

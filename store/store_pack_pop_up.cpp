#include "store/store_pack_pop_up.h"

void StorePackPopUp::SetView(const QString& drivenFrom, const PacksWanted&, Callback<> shown) {
  packs->drivenFrom = drivenFrom;
  shown();
}

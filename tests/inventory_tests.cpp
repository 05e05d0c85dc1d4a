#include "gameserver/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

// As if he had bought them, one after the other; in each one card of every kind.
void GivePacks(Phone& phone, int count) {
  phone.Server().Visit([&](Database& db) {
    for (int i = 0; i < count; ++i) {
      db.Run(R"(insert into pack (offer, user, created)
                select '5001', id, ? from user where email_id = 'demo@example.com')",
             {i});
      for (const char* kind : {"base", "rare", "limited"})
        db.Run(R"(insert into copy (card_meta_id, pack, serial)
                  select card_meta_id, (select max(id) from pack), 1 from design where kind = ?
                  limit 1 offset ?)",
               {kind, i});
    }
  });
}

}  // namespace

TEST(Inventory, Look) {
  Phone phone;
  GivePacks(phone, 3);
  phone.PlayAsDemo().Tap("ALBUM").Tap("PACKS").Wait(2).Picture("packs");
  phone.Tap("OPEN").Wait(5).Picture("cards");
}

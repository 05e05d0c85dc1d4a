#include "api/me.h"
#include "engine/stage.h"
#include "gameserver/database.h"
#include "gameserver/mini_games.h"
#include "tests/phone.h"

// What the landing page offers, in windows of any shape; the pictures are for people.
TEST(Boxes, OfferAFreeGameOneForCoinsOrTheOneThatRuns) {
  for (const QSize size : {QSize(540, 960), QSize(1400, 788), QSize(460, 1000)}) {
    Phone phone;
    Stage::Get()->Window()->resize(size);
    phone.PlayAsDemo().Tap("MYSTERY BOX").Tap("LET'S PLAY").Wait(4);
    const auto look = [&](const char* state) {
      phone.Wait(1).Picture(QString("boxes-%1-%2").arg(size.width()).arg(state));
    };
    look("free");
    phone.Server().Visit([](Database& db) {
      db.Run("replace into free_game values (?, 'mystery', now() + 7200)", {Me().user_id});
    });
    phone.Tap("HOME").Wait(1).Tap("MYSTERY BOX").Sees("01:59:5").Sees("PLAY FOR 400");
    look("paid");
    phone.Server().Visit([](Database& db) {
      db.Run("update mystery_game set paid = 1, point = 24, until = now() + 3600 where user = ?", {Me().user_id});
    });
    phone.Tap("HOME").Wait(1).Tap("MYSTERY BOX").Sees("RESUME");
    look("resume");
  }
}

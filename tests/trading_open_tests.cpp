#include "gameserver/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"

namespace {

// Running trades, or offers, that the player has made.
int Running(Phone& phone, const char* table) {
  int count = 0;
  const QString me = GameManager::GetInstance()->dataHandler->User().user_id;
  phone.Server().Visit([&](Database& db) {
    count = int(db.Number(
        qPrintable(QString("select count(*) from %1 where status = 'running' and user = ?").arg(table)),
        {me}));
  });
  return count;
}

}  // namespace

TEST(OpenTrade, IsMadeOfOneCard) {
  Phone phone;
  phone.PlayAsDemo().Tap("TRADING").Tap("OPEN TRADE").Wait(2).Picture("open-empty");
  phone.Tap("pick").Wait(1).Picture("open-picked").Tap("go on").Wait(1).Picture("open-wants");
  phone.Tap("go on").Wait(1).Sees("THIS OPEN TRADE WILL AUTO EXPIRE IN 24 HOURS").Picture("open-confirm");
  const int before = Running(phone, "trade");
  phone.Tap("CONFIRM").Wait(2).Picture("open-sent");
  EXPECT_EQ(Running(phone, "trade"), before + 1);
}

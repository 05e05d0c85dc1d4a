#include "gameserver/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "tests/phone.h"
#include "trading/selected_cards.h"

// Three copies of a card, one of another, and a wish that any copy fulfils: what is sent is what is seen.
TEST(SelectedCards, AreSentAsTheyAreChosen) {
  const auto card = [](const QString& name) {
    Card one;
    one.card_meta_id = name.left(1);
    if (name == "b") one.card_ids = QStringList{"b1"};  // of an only copy, the grid shows just the card
    if (name.size() > 1) one.card_id = name;
    return one;
  };
  const struct {
    const char *taps, *sent;
  } cases[] = {{"+a1 +a2 -a2", "a1"},  // the second copy of a card is taken out, and not the first
               {"+a1 +a2 -a1", "a2"},
               {"+a1 +b -b", "a1"},
               {"+b +a3 -a3 +a2", "b1 a2"},
               {"+a1 +a2 +b -a1 +a3", "a3 a2 b1"},  // a free place is filled first
               {"+w +a1 -w", "a1"},
               {"+w", "w"}};
  for (const auto& [taps, sent] : cases) {
    SelectedCards selected(nullptr);
    for (const QString& tap : QString(taps).split(' ')) {
      const Card tapped = card(tap.mid(1));
      tap[0] == '+' ? void(selected.Add(tapped)) : selected.Remove(selected.PlaceOf(tapped));
    }
    EXPECT_EQ(CardsListExtensions::GetCardIds(selected.Cards()).join(' '), QString(sent)) << taps;
    for (const char* name : {"a", "b", "w"}) {
      const bool isIn = QString(sent).contains(name);
      EXPECT_EQ(selected.Marked(card(name), {}).lock_status, isIn) << taps << ": the mark of " << name;
    }
  }
}

namespace {

class Trader {
 public:
  explicit Trader(Phone& phone) : phone_(phone) {
    phone.PlayAsDemo();
    id_ = GameManager::GetInstance()->dataHandler->User().user_id;
  }
  // The question mark stands for him.
  int Count(const char* sql) const {
    int count = 0;
    phone_.Server().Visit([&](Database& db) { count = int(db.Number(sql, {id_})); });
    return count;
  }
  int Trades() const { return Count("select count(*) from trade where status = 'running' and user = ?"); }

 private:
  Phone& phone_;
  QString id_;
};

}  // namespace

TEST(OpenTrade, IsSentOnceThoughTheAnswerIsLost) {
  Phone phone;
  const Trader trader(phone);
  phone.Tap("TRADING").Tap("OPEN TRADE").Wait(2).Picture("empty");
  phone.Tap("pick").Wait(1).Picture("picked").Tap("go on").Wait(1).Picture("wants");
  phone.Tap("CHOOSE A COLLECTION").Wait(1).Picture("filter").Back().Wait(1);
  phone.Tap("go on").Wait(1).Sees("THIS OPEN TRADE WILL AUTO EXPIRE IN 24 HOURS").Picture("confirm");
  phone.Server().BreakOnce("POST /trades/v5/trade", Fault::Lost);
  phone.Tap("CONFIRM").Wait(2).Sees("DELETE TRADE");
  EXPECT_EQ(trader.Trades(), 1);
}

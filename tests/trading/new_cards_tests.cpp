#include "engine/stage.h"
#include "tests/phone.h"
#include "trading/tm_new_cards.h"

TEST(NewCards, AppearOneByOneWithTheRarestLast) {
  Phone phone;
  phone.PlayAsGuest();
  const auto card = [](const char* name, const char* type, int rating) {
    Card card;
    card.player_first_name = card.player_last_name = card.card_meta_id = name;
    card.card_type = type;
    card.card_limit = "99999";
    card.power_rank = rating;
    return card;
  };
  const auto isThere = [](const char* name) {
    const QQuickItem* face = FindNamedBelow(Stage::Get()->Canvas(), QString("%1 %1").arg(name));
    return face && face->isVisible();
  };
  Card videoCard = card("Rare", "insert", 60);
  videoCard.is_video = true;
  TMNewCards::Open({videoCard, card("Better", "base", 80), card("Plain", "base", 70)});
  phone.Wait(0.3).DoesNotSee("DONE");
  EXPECT_TRUE(isThere("Plain") && !isThere("Better") && !isThere("Rare"));
  phone.Wait(0.5);
  EXPECT_TRUE(isThere("Better") && !isThere("Rare"));
  const auto* face = qobject_cast<CardFace*>(FindNamedBelow(Stage::Get()->Canvas(), "Better Better"));
  EXPECT_TRUE(face && face->Marks().isEmpty());
  phone.Wait(2).Picture("new-film");
  face = qobject_cast<CardFace*>(FindNamedBelow(Stage::Get()->Canvas(), "Rare Rare"));
  EXPECT_TRUE(face && face->Marks() == QStringList{"play"});
  phone.Tap("DONE").Wait(0.1).DoesNotSee("YOUR NEW CARDS");

  // A tap skips the animation.
  TMNewCards::Open({card("Plain", "base", 70), card("Rare", "insert", 60)});
  phone.Wait(0.1).Tap("hurry").Wait(0.1);
  EXPECT_TRUE(isThere("Rare"));
  phone.Tap("Rare Rare").Sees("Tap to flip, swipe down to close").Back().Tap("DONE");
}

#include "api/models/card.h"
#include "collection/follow_cards.h"
#include "tests/phone.h"

namespace {

Card Design(const char* meta, QStringList copies) {
  Card card;
  card.card_meta_id = meta;
  card.card_ids = std::move(copies);
  return card;
}

Card Copy(const char* meta, const char* id) {
  Card card = Design(meta, {id});
  card.card_id = id;
  return card;
}

}  // namespace

TEST(Cards, ListsFollowWhatIsDoneToACard) {
  std::vector<Card> all = {Design("7", {"70", "71"}), Design("8", {"80"})}, vault,
                    copies = {Copy("7", "70"), Copy("7", "71")};
  const auto put = [&](bool isAdded, const Card& copy) {
    Follow(all, ECardMark::Vault, isAdded, copy);
    Follow(copies, ECardMark::Vault, isAdded, copy);
    Follow(vault, ECardMark::Vault, isAdded, copy, ECopies::Vault);
  };
  put(true, Copy("7", "70"));
  put(true, Copy("7", "71"));
  EXPECT_EQ(all[0].keep_safe_card_ids, (QStringList{"70", "71"}));
  ASSERT_EQ(vault.size(), 1u) << "both stand in one row";
  EXPECT_EQ(vault[0].CardCount(), 2);
  put(false, Copy("7", "70"));
  EXPECT_TRUE(all[0].keep_safe) << "there is still one";
  EXPECT_FALSE(copies[0].keep_safe);
  EXPECT_TRUE(copies[1].keep_safe);
  EXPECT_EQ(vault[0].keep_safe_card_ids, QStringList{"71"});
  put(false, Copy("7", "71"));
  EXPECT_FALSE(all[0].IsKeepSafe() || all[1].IsKeepSafe());
  EXPECT_TRUE(vault.empty());

  std::vector<Card> wishes;
  Follow(wishes, ECardMark::Wish, true, Design("9", {}), ECopies::Wished);
  EXPECT_TRUE(wishes.at(0).wishIt);
  EXPECT_FALSE(Follow(wishes, ECardMark::Showcase, true, Copy("7", "70"), ECopies::Wished));
  Follow(wishes, ECardMark::Wish, false, Design("9", {}), ECopies::Wished);
  EXPECT_TRUE(wishes.empty());
}

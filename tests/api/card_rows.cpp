#include "api/models/card_lists.h"
#include "api/models/filter_body.h"
#include "tests/api/call_table.h"

namespace {

FilterBody Filter(const FilterBodyAttributes& attributes) {
  FilterBody body;
  body.attributes = attributes;
  return body;
}

std::string Text(const FilterBodyAttributes& attributes) { return ToJson(Filter(attributes)).toStdString(); }

const AddRows card_rows({
    {"GetAllUserCardMetas",
     [](auto& api, auto& heard) {
       FilterBody body =
           Filter({.collections = "c1", .collectionIds = {"old"}, .sortBy = 4, .safe_cards = false});
       api.GetAllUserCardMetas(body, 2, heard);
     },
     "POST /user-cards?p=2&l=60",
     Text({.collections = "c1", .collectionIds = {"c1"}, .sortBy = 4, .filterBy = 1})},
    {"GetFriendAllCards",
     [](auto& api, auto& heard) {
       FilterBody body = Filter({.collections = "c1", .sortBy = 2, .safe_cards = false});
       api.GetFriendAllCards(body, "77", 0, heard);
     },
     "POST /user-cards?p=0&l=60&u_id=77", Text({.collections = "c1", .sortBy = 2})},
    {"GetAllUserNeedCards",
     [](auto& api, auto& heard) {
       CardBody body;
       body.attributes = {.groups = {"g1"}, .sortBy = 2, .sortOrder = 1, .usr_crds_cnt = 1};
       api.GetAllUserNeedCards(body, "0", "0", heard);
     },
     "POST /catalogue/v3/fetchCardMetas?t=0&l=60&p=0",
     R"({"attributes":{"keyword":"","teams":[],"collections":[],"groups":["g1"],"positions":[],"sortBy":2,)"
     R"("sortOrder":1,"usr_crds_cnt":1}})"},
    {"GetUserCardIDsFromMeta",
     [](auto& api, auto& heard) {
       UserCardMetaBody body;
       body.attributes.card_meta_id = "m1";
       api.GetUserCardIDsFromMeta(body, "77", 1, heard);
     },
     "POST /inventory/v7/user/cards?p=0&u_id=77&l=1", R"({"attributes":{"card_meta_id":"m1"}})"},
    {"GetUserCardIDsFromMeta",
     [](auto& api, auto& heard) {
       UserCardBody body;
       body.attributes.card_id = "c1";
       api.GetUserCardIDsFromMeta(body, "77", 1, heard);
     },
     "POST /inventory/v7/user/cards?p=0&u_id=77&l=1", R"({"attributes":{"card_id":"c1"}})"},
    {"GetCardBackDetail", [](auto& api, auto& heard) { api.GetCardBackDetail("m1", heard); },
     "GET /card-back/api/cardback/details?cardId=m1"},
    {"WishlistUserCard", [](auto& api, auto& heard) { api.WishlistUserCard("m1", heard); },
     "POST /inventory/user/wishlist/m1"},
    {"RemoveWishlistUserCard", [](auto& api, auto& heard) { api.RemoveWishlistUserCard("m1", heard); },
     "DELETE /inventory/user/wishlist/m1"},
    {"GetAllWishlistCard", [](auto& api, auto& heard) { api.GetAllWishlistCard(1, "", heard); },
     "GET /inventory/user/wishlist?t=&l=60&p=1"},
    {"GetAllWishlistCard", [](auto& api, auto& heard) { api.GetAllWishlistCard(2, "a&b", heard); },
     "GET /inventory/user/wishlist?t=&l=60&p=2&keyword=a%26b"},
    {"GetFriendAllWishlistCards",
     [](auto& api, auto& heard) { api.GetFriendAllWishlistCards("77", "9", heard); },
     "GET /inventory/wishlist/77?t=9&l=60"},
    {"AddKeepSafeUserCard", [](auto& api, auto& heard) { api.AddKeepSafeUserCard("c1", heard); },
     "PUT /inventory/user-inventory/keepsafe/cards/c1"},
    {"RemoveKeepSafeUserCard", [](auto& api, auto& heard) { api.RemoveKeepSafeUserCard("c1", heard); },
     "DELETE /inventory/user-inventory/keepsafe/cards/c1"},
    {"AddShowcaseUserCard", [](auto& api, auto& heard) { api.AddShowcaseUserCard("c1", heard); },
     "PUT /inventory/user-inventory/showcase/cards/c1"},
    {"RemoveShowcaseUserCard", [](auto& api, auto& heard) { api.RemoveShowcaseUserCard("c1", heard); },
     "DELETE /inventory/user-inventory/showcase/cards/c1"},
    {"GetAllShowcaseCards",
     [](auto& api, auto& heard) {
       api.GetAllShowcaseCards(0, Filter({.sortBy = 4, .safe_cards = false}), heard);
     },
     "POST /user-cards?p=0&l=60&show_case=true", Text({.sortBy = 4, .safe_cards = false})},
    {"GetOtherUserShowcaseCards",
     [](auto& api, auto& heard) { api.GetOtherUserShowcaseCards("77", Filter({}), heard); },
     "POST /user-cards?u_id=77&l=60&p=0&show_case=true", Text({})},
    {"GetAllKeepsafeCards", [](auto& api, auto& heard) { api.GetAllKeepsafeCards(1, Filter({}), heard); },
     "POST /user-cards?p=1&l=60&keep_safe=true",
     R"({"attributes":{"level":0,"keyword":"","albumNames":[],"teams":[],"collections":"","collectionIds":[],)"
     R"("groups":[],"positions":[],"sortBy":0,"sortOrder":1,"is_featured":false,"is_L_N":false,)"
     R"("filter_card_type":0,"usr_crds_cnt":0,"lock_type":[],"exclude_card_ids":[],"src_typ":"","filterBy":0,)"
     R"("safe_cards":true,"from_trade":false}})"},
    {"GetUserPacks", [](auto& api, auto& heard) { api.GetUserPacks("0", 100, heard); },
     "GET /inventory/v2/user/packs?t=0&l=100"},
    {"UpdatePackStatusForPackId",
     [](auto& api, auto& heard) {
       api.UpdatePackStatusForPackId({"p1", "p2"}, false, heard);
     },
     "PUT /inventory/v3/user/packs", R"({"attributes":{"is_opened":1,"pack_ids":["p1","p2"]}})"},
    {"UpdatePackStatusForPackId",
     [](auto& api, auto& heard) { api.UpdatePackStatusForPackId({"p1"}, true, heard); },
     "PUT /inventory/v3/user/packs", R"({"attributes":{"is_opened":1,"pack_ids":["p1"],"is_fotl":true}})"},
});

}  // namespace

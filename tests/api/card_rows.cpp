/*
 * Adds the card, wishlist, showcase and pack calls to the table in AddRows::All(), each with the
 * request it should send. Filter() builds the body that goes into a call, and Text() the JSON that
 * should come out. Where the two are given different attributes, the row shows what the call
 * itself changes in the filter.
 */
#include "api/models/card_lists.h"
#include "api/models/filter_body.h"
#include "tests/api/call_table.h"

namespace {

// Wraps the attributes in a body, so that a row can name just the fields it sets and leave the
// others at their defaults.
FilterBody Filter(const FilterBodyAttributes& attributes) {
  FilterBody body;
  body.attributes = attributes;
  return body;
}

// Uses the same conversion as the bodies, so the expected text follows when a default changes. The
// row for GetAllKeepsafeCards writes its JSON out in full and so pins the field names, their order
// and the default values.
std::string Text(const FilterBodyAttributes& attributes) { return ToJson(Filter(attributes)).toStdString(); }

// Some calls have two rows to cover two forms of the request. For GetAllWishlistCard, an empty
// keyword is left out of the path, and "a&b" is sent as a%26b, because a plain & would start a new
// parameter.
const AddRows card_rows({
    {"GetAllUserCardMetas",
     [](auto& api, auto& callback) {
       // The call replaces the old collectionIds with the value of `collections`, sets filterBy to
       // 1 and puts safe_cards back to its default. The sort order passes through unchanged.
       FilterBody body =
           Filter({.collections = "c1", .collectionIds = {"old"}, .sortBy = 4, .safe_cards = false});
       api.GetAllUserCardMetas(body, 2, callback);
     },
     "POST /user-cards?p=2&l=60",
     Text({.collections = "c1", .collectionIds = {"c1"}, .sortBy = 4, .filterBy = 1})},
    {"GetFriendAllCards",
     [](auto& api, auto& callback) {
       // Here too safe_cards goes back to its default, but collectionIds and filterBy stay as they
       // were, unlike in GetAllUserCardMetas.
       FilterBody body = Filter({.collections = "c1", .sortBy = 2, .safe_cards = false});
       api.GetFriendAllCards(body, "77", 0, callback);
     },
     "POST /user-cards?p=0&l=60&u_id=77", Text({.collections = "c1", .sortBy = 2})},
    {"GetAllUserNeedCards",
     [](auto& api, auto& callback) {
       CardBody body;
       // Lists that aren't set still appear in the JSON, as empty arrays.
       body.attributes = {.groups = {"g1"}, .sortBy = 2, .sortOrder = 1, .usr_crds_cnt = 1};
       api.GetAllUserNeedCards(body, "0", "0", callback);
     },
     "POST /catalogue/v3/fetchCardMetas?t=0&l=60&p=0",
     R"({"attributes":{"keyword":"","teams":[],"collections":[],"groups":["g1"],"positions":[],"sortBy":2,)"
     R"("sortOrder":1,"usr_crds_cnt":1}})"},
    {"GetUserCardIDsFromMeta",
     [](auto& api, auto& callback) {
       // The type of the body selects the overload. This row and the next expect the same path and
       // differ only in the key of the body: card_meta_id here, card_id there. The number 1
       // becomes the limit, l=1, while the page is 0.
       UserCardMetaBody body;
       body.attributes.card_meta_id = "m1";
       api.GetUserCardIDsFromMeta(body, "77", 1, callback);
     },
     "POST /inventory/v7/user/cards?p=0&u_id=77&l=1", R"({"attributes":{"card_meta_id":"m1"}})"},
    {"GetUserCardIDsFromMeta",
     [](auto& api, auto& callback) {
       UserCardBody body;
       body.attributes.card_id = "c1";
       api.GetUserCardIDsFromMeta(body, "77", 1, callback);
     },
     "POST /inventory/v7/user/cards?p=0&u_id=77&l=1", R"({"attributes":{"card_id":"c1"}})"},
    {"GetCardBackDetail", [](auto& api, auto& callback) { api.GetCardBackDetail("m1", callback); },
     "GET /card-back/api/cardback/details?cardId=m1"},
    {"WishlistUserCard", [](auto& api, auto& callback) { api.WishlistUserCard("m1", callback); },
     "POST /inventory/user/wishlist/m1"},
    {"RemoveWishlistUserCard", [](auto& api, auto& callback) { api.RemoveWishlistUserCard("m1", callback); },
     "DELETE /inventory/user/wishlist/m1"},
    {"GetAllWishlistCard", [](auto& api, auto& callback) { api.GetAllWishlistCard(1, "", callback); },
     "GET /inventory/user/wishlist?t=&l=60&p=1"},
    {"GetAllWishlistCard", [](auto& api, auto& callback) { api.GetAllWishlistCard(2, "a&b", callback); },
     "GET /inventory/user/wishlist?t=&l=60&p=2&keyword=a%26b"},
    {"GetFriendAllWishlistCards",
     [](auto& api, auto& callback) { api.GetFriendAllWishlistCards("77", "9", callback); },
     "GET /inventory/wishlist/77?t=9&l=60"},
    {"AddKeepSafeUserCard", [](auto& api, auto& callback) { api.AddKeepSafeUserCard("c1", callback); },
     "PUT /inventory/user-inventory/keepsafe/cards/c1"},
    {"RemoveKeepSafeUserCard", [](auto& api, auto& callback) { api.RemoveKeepSafeUserCard("c1", callback); },
     "DELETE /inventory/user-inventory/keepsafe/cards/c1"},
    {"AddShowcaseUserCard", [](auto& api, auto& callback) { api.AddShowcaseUserCard("c1", callback); },
     "PUT /inventory/user-inventory/showcase/cards/c1"},
    {"RemoveShowcaseUserCard", [](auto& api, auto& callback) { api.RemoveShowcaseUserCard("c1", callback); },
     "DELETE /inventory/user-inventory/showcase/cards/c1"},
    {"GetAllShowcaseCards",
     [](auto& api, auto& callback) {
       // This call sends the filter as given: safe_cards stays false, and the path asks for the
       // showcase with show_case=true.
       api.GetAllShowcaseCards(0, Filter({.sortBy = 4, .safe_cards = false}), callback);
     },
     "POST /user-cards?p=0&l=60&show_case=true", Text({.sortBy = 4, .safe_cards = false})},
    {"GetOtherUserShowcaseCards",
     [](auto& api, auto& callback) { api.GetOtherUserShowcaseCards("77", Filter({}), callback); },
     "POST /user-cards?u_id=77&l=60&p=0&show_case=true", Text({})},
    {"GetAllKeepsafeCards",
     [](auto& api, auto& callback) { api.GetAllKeepsafeCards(1, Filter({}), callback); },
     "POST /user-cards?p=1&l=60&keep_safe=true",
     R"({"attributes":{"level":0,"keyword":"","albumNames":[],"teams":[],"collections":"","collectionIds":[],)"
     R"("groups":[],"positions":[],"sortBy":0,"sortOrder":1,"is_featured":false,"is_L_N":false,)"
     R"("filter_card_type":0,"usr_crds_cnt":0,"lock_type":[],"exclude_card_ids":[],"src_typ":"","filterBy":0,)"
     R"("safe_cards":true,"from_trade":false}})"},
    {"GetUserPacks", [](auto& api, auto& callback) { api.GetUserPacks("0", 100, callback); },
     "GET /inventory/v2/user/packs?t=0&l=100"},
    {"UpdatePackStatusForPackId",
     [](auto& api, auto& callback) {
       // The flag decides whether is_fotl is in the body at all: with false the field is left out,
       // with true it is added after the pack ids. is_opened is 1 either way.
       api.UpdatePackStatusForPackId({"p1", "p2"}, false, callback);
     },
     "PUT /inventory/v3/user/packs", R"({"attributes":{"is_opened":1,"pack_ids":["p1","p2"]}})"},
    {"UpdatePackStatusForPackId",
     [](auto& api, auto& callback) { api.UpdatePackStatusForPackId({"p1"}, true, callback); },
     "PUT /inventory/v3/user/packs", R"({"attributes":{"is_opened":1,"pack_ids":["p1"],"is_fotl":true}})"},
});

}  // namespace

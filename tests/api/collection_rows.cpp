/*
 * Pairs calls about albums, collections and groups with the exact requests they must make. The
 * rows go to AddRows as static data, and GetAlbums appears twice because one argument changes the
 * shape of its query.
 */
#include "api/models/collection_tree.h"
#include "tests/api/call_table.h"

// An empty user id removes u_id from the GetAlbums query, while an empty first argument is still
// written as "t=". The slash in "c/1" must become %2F, or the id would split into two path
// segments.
static const AddRows collection_rows({
    {"GetAlbums", [](auto& api, auto& callback) { api.GetAlbums("", "20", "", callback); },
     "GET /catalogue/v3/latestAlbums?t=&l=20&filter=0"},
    {"GetAlbums", [](auto& api, auto& callback) { api.GetAlbums("5", "20", "77", callback); },
     "GET /catalogue/v3/latestAlbums?t=5&l=20&filter=0&u_id=77"},
    {"GetAllCollectionForAlbumId",
     [](auto& api, auto& callback) { api.GetAllCollectionForAlbumId("a1", "", "100", callback); },
     "GET /catalogue/albums/a1/collections?t=&l=100"},
    {"GetAllCollectionAndGroupForAlbumId",
     [](auto& api, auto& callback) { api.GetAllCollectionAndGroupForAlbumId("all", callback); },
     "GET /catalogue/v5/getAllCollections?album_id=all"},
    {"GetCollectionGroupForCollectionId",
     [](auto& api, auto& callback) { api.GetCollectionGroupForCollectionId("c/1", "", "100", callback); },
     "GET /catalogue/collections/c%2F1?t=&l=100"},
    {"GetCollectionAndSubCollectionCounter",
     [](auto& api, auto& callback) { api.GetCollectionAndSubCollectionCounter(callback); },
     "GET /inventory/v5/user/collection/sub/stats"},
    {"UpdateSubCollectionLockStatus",
     [](auto& api, auto& callback) {
       Unlockbody body;
       // The lists are positional: groups first, then coll_id. If they were swapped, the ids would
       // land under the wrong keys.
       body.attributes = {{"g1", "g2"}, {"c1"}};
       api.UpdateSubCollectionLockStatus(body, callback);
     },
     "PUT /catalogue/v3/updateGroups", R"({"attributes":{"groups":["g1","g2"],"coll_id":["c1"]}})"},
    {"ClaimSubCollectionCompletionReward",
     [](auto& api, auto& callback) { api.ClaimSubCollectionCompletionReward("g1", "r1", callback); },
     "GET /catalogue/group/g1/rule/r1/claim"},
});

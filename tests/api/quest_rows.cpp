/*
 * Lists the achievement and quest calls, none of which has a body; claiming a quest is a GET, but
 * claiming an achievement's tier is a PUT.
 */
#include "tests/api/call_table.h"

static const AddRows quest_rows({
    {"GetAchievementsList", [](auto& api, auto& callback) { api.GetAchievementsList(callback); },
     "GET /achievements"},
    {"ClaimAchievement", [](auto& api, auto& callback) { api.ClaimAchievement("a1", "gold", callback); },
     "PUT /achievements/a1/tier/gold/claim"},
    {"GetQuestList", [](auto& api, auto& callback) { api.GetQuestList(callback); }, "GET /quests"},
    {"UpdateQuestClaim", [](auto& api, auto& callback) { api.UpdateQuestClaim("q1", callback); },
     "GET /quests/q1/claim"},
});

#include "tests/api/call_table.h"

static const AddRows quest_rows({
    {"GetAchievementsList", [](auto& api, auto& heard) { api.GetAchievementsList(heard); },
     "GET /achievements"},
    {"ClaimAchievement", [](auto& api, auto& heard) { api.ClaimAchievement("a1", "gold", heard); },
     "PUT /achievements/a1/tier/gold/claim"},
    {"GetQuestList", [](auto& api, auto& heard) { api.GetQuestList(heard); }, "GET /quests"},
    {"UpdateQuestClaim", [](auto& api, auto& heard) { api.UpdateQuestClaim("q1", heard); },
     "GET /quests/q1/claim"},
});

/*
 * Reports shown story steps to the server and asks it for the story's sally. Optional values enter
 * the form only when they are given, and the sally's reply is returned as raw JSON once it has
 * proved readable.
 */
#include "Scripts/Api/Repository/Stories/StoryApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

Task<> StoryApiRepository::Update(const std::vector<int>& inStoryIdArray, CancellationToken inToken,
                                  const std::optional<std::vector<int>>& inSceneArray, std::optional<int> inSwordId)
{
    Form form {{"story_id", inStoryIdArray}};
    if (inSceneArray)
        form.Add("scene_id", *inSceneArray);
    if (inSwordId)
        form.Add("sword_id", *inSwordId);
    return Post("/story/update", inToken, std::move(form));
}

Task<JsonValue> StoryApiRepository::Sally(CancellationToken inToken, std::optional<int> inForceBattleStatus,
                                          std::optional<int> inSelectSwordId)
{
    Form form;
    // One value alone is not sent: a battle status without a sword leaves the form empty.
    if (inForceBattleStatus && inSelectSwordId)
        form = {{"force_battle_status", *inForceBattleStatus}, {"select_sword_id", *inSelectSwordId}};
    JsonValue reply = co_await RequestManager::Instance()->PostRequestAsync("/story/sally", inToken, std::move(form));
    // The converted value is discarded. The conversion is there as a check, made before the caller
    // gets the JSON.
    reply.To<StorySallyApi>(); // throws when it is none
    co_return reply;
}

}

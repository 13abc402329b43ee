/*
 * Sends the story update and the sally request, with the cancellation token as the last parameter.
 * Optional values are left out of the form when absent, and no local data changes.
 */
#include "Scripts/Api/Repository/StoryApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"

namespace Morvek {

Task<> StoryApiRepository::Update(const std::vector<int>& inStoryIds, const std::optional<std::vector<int>>& inSceneIds,
                                  std::optional<int> inSwordId, CancellationToken inToken)
{
    Form form {{"story_id", inStoryIds}};
    if (inSceneIds)
        form.Add("scene_id", *inSceneIds);
    if (inSwordId)
        form.Add("sword_id", *inSwordId);
    return Post("/story/update", inToken, std::move(form));
}

Task<JsonValue> StoryApiRepository::Sally(std::optional<int> inForceBattleStatus, std::optional<int> inSelectSwordId,
                                          CancellationToken inToken)
{
    Form form;
    // The two values go together; if either is missing, the form stays empty.
    if (inForceBattleStatus && inSelectSwordId)
        form = {{"force_battle_status", *inForceBattleStatus}, {"select_sword_id", *inSelectSwordId}};
    // The JSON is passed on unconverted, so reading it is up to the caller.
    return RequestManager::Instance()->PostRequestAsync("/story/sally", inToken, std::move(form));
}

}

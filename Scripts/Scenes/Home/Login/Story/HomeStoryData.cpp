/*
 * Copies one story of the home summary into the form that the login steps use, and orders its
 * choices by the category table.
 */
#include "Scripts/Scenes/Home/Login/Story/HomeStoryData.h"

#include "Scripts/MasterData/MasterTable/Stories/SceneCategoryMasterTable.h"

namespace Morvek {

HomeStoryData::HomeStoryData(const HomeIndexApi::RStory& inStory)
    : StoryId(inStory.story_id), InfoFoxData(inStory.info), SceneId(inStory.story_id),
      FirstSwordId(inStory.first_sword_id), IsReserveReward(inStory.is_reserve_reward), DigestDataList(inStory.digest),
      FoxBgImage(inStory.fox_bg_image)
{
    // Without any choice the dictionary stays unset. It can still be set and empty, if no category
    // of the table has forms.
    if (inStory.select.IsEmpty())
        return;
    Choices& choices = SelectDataListDic.emplace();
    for (const SceneCategoryMaster& category : SceneCategoryMasterTable::GetAllData()) {
        const auto* const forms = inStory.select.Find(category.CategoryId);
        if (forms && !forms->empty())
            choices[category.CategoryId] = *forms;
    }
}

}

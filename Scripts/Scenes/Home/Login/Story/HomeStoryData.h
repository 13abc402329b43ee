#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"

namespace Morvek {

using DigestData = HomeIndexApi::RStory::RDigest;

// One block of story in the home summary. What it holds decides which step shows it.
struct HomeStoryData {
    // By scene category, in the order of their table: the normal form, and perhaps the trained one. No list is empty.
    using Choices = OrderedMap<int, std::vector<HomeIndexApi::RStory::RSelect>>;

    explicit HomeStoryData(const HomeIndexApi::RStory& inStory);

    std::vector<std::string> FoxLines() const
    {
        return InfoFoxData ? InfoFoxData->file_name : std::vector<std::string>();
    }

    int StoryId;
    Maybe<HomeIndexApi::REvent::RInfo> InfoFoxData;
    int SceneId; // the story's own id: the reply's "scene" is not meant for this
    int FirstSwordId;
    bool IsReserveReward;
    Maybe<Choices> SelectDataListDic;
    std::vector<DigestData> DigestDataList;
    std::string FoxBgImage;
};

}

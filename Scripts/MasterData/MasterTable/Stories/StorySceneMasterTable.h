#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct StorySceneMaster {
    int SceneId;
    int CategoryId; // 0 for every category
    int ChapterId;
    std::string_view Name;
    int OrderNum; // up to 0 it is never listed
    int Type, Method;
    std::string_view ReleasedAt; // empty means always
    bool DisplayCheckFlag;       // listed only once it is unlocked

    RECORD(StorySceneMaster, SceneId, CategoryId, ChapterId, Name, OrderNum, Type, Method, ReleasedAt, DisplayCheckFlag)
};

class StorySceneMasterTable final : public AbstractMasterTable<StorySceneMaster> {
public:
    static constexpr int COMMON_CATEGORY_ID = 0;

    static const Row* GetData(int inSceneId)
    {
        return firstOrException({{&Row::SceneId, inSceneId}}, "x.Scene_id == {0}");
    }
    static Rows GetSortedAllSceneMasterList();
    static Rows GetSortedSceneMasterList(int inCategoryId);

private:
    static bool canDisplayed(const Row& inData);
};

}

/*
 * Brings up a scene and, once it has faded in, fills its dropdown with made-up categories.
 */
#include "Scripts/Debug/Templates/UIUXParts.h"

#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"

namespace Morvek {

VIEW(UIUXParts, m_morvekDropdown)

namespace {

// "A-1" to "D-11", with ids that count through all of them.
std::vector<DropdownData> sampleData()
{
    std::vector<DropdownData> dropdowns;
    int categoryId = 0;
    for (const auto& [name, count] : {std::pair {"A", 4}, {"B", 1}, {"C", 1}, {"D", 11}}) {
        dropdowns.push_back({.Name = name});
        // The id isn't reset between the lists, so it names one category among all: A-1 to A-4 get
        // 1 to 4, B-1 gets 5, C-1 gets 6, and D-1 to D-11 get 7 to 17.
        for (int number = 1; number <= count; ++number)
            dropdowns.back().CategoryDataList.push_back({Format("{}-{}", name, number), ++categoryId});
    }
    return dropdowns;
}

}

Task<> UIUXParts::MorvekSceneStart(Shared<SceneArguments>)
{
    co_await bundleLoad(DestroyToken());
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
    m_morvekDropdown->Initialize(sampleData());
    answer(m_morvekDropdown->SelectedCategoryObservable(), [] { }); // a screen would fill its list here
}

Task<> UIUXParts::bundleLoad(CancellationToken inToken)
{
    // The scene itself wants no assets, hence the empty list.
    return AssetBundleManager::Instance()->LoadAssetsAsync({}, std::move(inToken));
}

}

/*
 * Fills small banners from master rows and item counts, and puts copies of a prefab into a tab.
 * Initialize sets only the duration: the picture is left to the caller through Image, and the item
 * variant also needs SettingText.
 */
#include "Scripts/Scenes/Home/Banners/MiniBanners.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Events/CommonEventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/Player/Items/UserItemDataManager.h"

namespace Morvek {

VIEW(MiniBannerBase, m_image, m_durationText, m_button)
VIEW(MiniBannerNormal)
VIEW(MiniBannerAndItemPossession, m_itemCategoryText, m_itemNumText)
VIEW(ReserveMiniBanner, m_image, m_durationText)
VIEW(MiniBannerTab, m_bannerContentGO)

namespace {

constexpr float CLOSE_SECONDS = 0.2f;

void showDuration(Text& ioText, std::string_view inDuration)
{
    // Leaves the object as it is, so the prefab must have the text inactive for an empty duration
    // to stay hidden.
    if (inDuration.empty())
        return;
    ioText.GetGameObject().SetActive(true);
    ioText.SetText(inDuration);
}

}

void MiniBannerBase::Initialize(const MiniBannerMaster& inRow) { showDuration(*m_durationText, inRow.Description); }
// The return type is looked up outside the class, so plain Image is the engine's type here. Inside
// the class the method hides it, hence Engine::Image there.
Image& MiniBannerBase::Image() const { return *m_image; }
const Observable<Unit>& MiniBannerBase::OnClickAsObservable() const { return m_button->Clicked(); }

void MiniBannerAndItemPossession::SettingText(int inConsumableId, const std::string& inCategoryText)
{
    UpdateKeyNum(inConsumableId);
    m_itemCategoryText->SetText(inCategoryText);
}

void MiniBannerAndItemPossession::UpdateKeyNum(int inConsumableId)
{
    // Read once; call this again when the number of items has changed.
    m_itemNumText->SetText(std::to_string(UserItemDataManager::GetItemNum(inConsumableId)));
}

void ReserveMiniBanner::Initialize(const CommonEventMaster& inRow) { showDuration(*m_durationText, inRow.Description); }
Image& ReserveMiniBanner::Image() const { return *m_image; }

GameObject& MiniBannerTab::InstantiateMiniBanner(GameObject& inPrefab)
{
    return ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_bannerContentGO);
}

// The tween isn't awaited, so the tab is still moving when this returns.
void MiniBannerTab::Close() { Tweens::MoveAnchoredX(GetRectTransform(), 0, CLOSE_SECONDS); }

}

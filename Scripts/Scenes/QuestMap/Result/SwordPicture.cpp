/*
 * Loads a sword's prefab and sprite for one pose, and sets a tinted copy of them into a result
 * screen. SetAssetLoad only adds the requests, with this record's own fields as their targets, so
 * Place has to wait until they have been filled.
 */
#include "Scripts/Scenes/QuestMap/Result/SwordPicture.h"

#include "Engine/UI/Image.h"
#include "Scripts/Common/SwordSprites/SwordColorModifier.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

void SwordPicture::SetAssetLoad(std::vector<Asset>& ioAssetList, int inSwordId, std::string_view inPose)
{
    ioAssetList.emplace_back(SwordData::GetPrefabPath(inSwordId, inPose), prefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(inSwordId, inPose), sprite);
}

// Needs a loaded prefab, which it dereferences without a test, so a caller checks the field first
// where the picture is optional.
GameObject& SwordPicture::Place(GameObject& inPlace) const
{
    GameObject& placed = Clone(*prefab, &inPlace);
    placed.SetSiblingIndex(0);
    Image& image = *placed.GetComponent<Image>();
    image.SetSprite(sprite);
    // The picture takes no touches itself, so it doesn't block what it covers.
    image.SetCatchingTouches(false);
    placed.AddComponent<SwordColorModifier>().SetModulateColor(
        ColorManager::Instance()->GetOtherColor(MorvekColorOtherEnum::ResultSword));
    return placed;
}

std::string SwordPicture::VictoryVoice(int inSwordId)
{
    return VoicePathUtil::GetVoicePath(VoicePathUtil::BATTLE, inSwordId, VoiceCategory::BATTLE_WIN, 1);
}

}

/*
 * Holds small helpers for attack and wound effects: loading and placing a character's figure,
 * choosing and requesting voices, mirroring a view, and hiding the setting buttons for a while. A
 * BattleFigure must be loaded before PlaceIn, which clones its prefab and gives the clone the
 * loaded sprite.
 */
#include "Scripts/Battle/Effects/EffectParts.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Records/SwordStatusData.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

int BattleFigure::IdOf(const SwordStatusData& inMember)
{
    // Two enemies with different sword ids but the same ImageId therefore load the same figure.
    return inMember.HasEnemyId() ? inMember.ImageId : inMember.SwordId;
}

void BattleFigure::SetAssetLoad(std::vector<Asset>& ioAssetList, int inId, std::string_view inPose)
{
    ioAssetList.emplace_back(SwordData::GetPrefabPath(inId, inPose), prefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(inId, inPose), sprite);
}

void BattleFigure::SetAssetLoad(std::vector<Asset>& ioAssetList, const SwordStatusData& inMember)
{
    SetAssetLoad(ioAssetList, IdOf(inMember), inMember.TurnStartInjuryStatusName());
}

Image& BattleFigure::PlaceIn(GameObject& ioPlace) const
{
    // Each call makes a new clone under the given place and changes only that, so one loaded
    // figure can stand in several places.
    Image& image = *Clone(*prefab, &ioPlace).GetComponentInChildren<Image>(true);
    image.SetSprite(sprite);
    image.SetCatchingTouches(false);
    return image;
}

void SetBattleVoiceAssetLoad(std::vector<Asset>& ioAssetList, const SwordStatusData& inMember, int inCategory,
                             Ref<AudioClip>& outVoice)
{
    // When the master has no such voice, nothing is requested and outVoice keeps the value it came
    // with.
    if (SwordData::CheckVoiceExistInMaster(inMember.SwordId, inCategory, 1))
        ioAssetList.emplace_back(BattleData::GetSwordVoicePath(VoicePathUtil::BATTLE, inMember.SwordId, inCategory),
                                 outVoice);
}

int RandomAttackVoiceCategory()
{
    return BattleData::GetRandomlyHalf() ? VoiceCategory::BATTLE_ATTACK1 : VoiceCategory::BATTLE_ATTACK2;
}

int RandomMinorInjuryVoiceCategory()
{
    return BattleData::GetRandomlyHalf() ? VoiceCategory::BATTLE_MINOR_INJURY1 : VoiceCategory::BATTLE_MINOR_INJURY2;
}

void Mirror(Transform& ioView)
{
    // Scale (2, 1, 1) at position (30, 5, 0) becomes (-2, 1, 1) at (-30, 5, 0). A second call
    // undoes the first.
    const Vec3 scale = ioView.LocalScale(), position = ioView.LocalPosition();
    ioView.SetLocalScale({-scale.x, scale.y, scale.z});
    ioView.SetLocalPosition({-position.x, position.y, position.z});
}

// The caller must keep the returned guard for as long as the buttons should stay hidden; a
// discarded one shows them again at once. The guard tests its reference first, since the buttons
// may be gone when it runs.
Finally HideBattleSettingButton()
{
    const Ref<BattleSettingButtonContent> buttons = BattleBase::Instance()->BattleSettingButtonContent;
    buttons->SetActive(false);
    return Finally([buttons] {
        if (buttons)
            buttons->SetActive(true);
    });
}

}

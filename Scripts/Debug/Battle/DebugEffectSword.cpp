/*
 * Lists the assets that one sword needs for an effect and picks the figure that suits its status.
 * Each list method appends pairs of a path and a member of this struct, and the loader later fills
 * those members. The id and the status must be set beforehand, since the paths are built from
 * them.
 */
#include "Scripts/Debug/Battle/DebugEffectSword.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

namespace {

// By status.
const std::array<std::string, 3> POSES {SwordData::SPRITE_TALK_BATTLE, SwordData::SPRITE_TALK_INJURY,
                                        SwordData::SPRITE_TALK_SERIOUS};

// Adds a voice only if its file exists. The effect tool refuses a run when a listed path is
// missing, so an unchecked voice would block swords that lack it. Id 3 with category 12 gives the
// file name 000003_012_001.
void addVoice(std::vector<Asset>& ioAssetList, int inSwordId, int inCategory, Ref<AudioClip>& outVoice)
{
    const std::string path = VoicePathUtil::GetVoicePathFromFileName(VoicePathUtil::BATTLE, inSwordId,
                                                                     Format("{:06}_{:03}_001", inSwordId, inCategory));
    if (AssetBundleManager::Instance()->AssetPathExists(path))
        ioAssetList.emplace_back(path, outVoice);
}

}

void DebugEffectSword::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // All three poses are requested whatever the status, because some effects show a fixed pose or
    // two at once.
    battle.SetAssetLoad(ioAssetList, id, SwordData::SPRITE_TALK_BATTLE);
    injury.SetAssetLoad(ioAssetList, id, SwordData::SPRITE_TALK_INJURY);
    serious.SetAssetLoad(ioAssetList, id, SwordData::SPRITE_TALK_SERIOUS);
    ioAssetList.emplace_back(SwordData::GetSpritePath(id, SwordData::SPRITE_TALK_SERIOUS_GLOW), seriousGlowSprite);
    ioAssetList.emplace_back(SwordData::GetPrefabPath(id, SwordData::PREFAB_COMMON_BREAK), broken.prefab);
    // The broken figure has a prefab of its own but wears the injury sprite.
    ioAssetList.emplace_back(SwordData::GetSpritePath(id, SwordData::SPRITE_TALK_INJURY), broken.sprite);
    ioAssetList.emplace_back(SwordData::GetOneOnOneSpritePath(id), cutinSprite);
}

void DebugEffectSword::SetDeathAssetLoad(std::vector<Asset>& ioAssetList)
{
    addVoice(ioAssetList, id, VoiceCategory::BATTLE_DEATH, voiceDeath);
}

void DebugEffectSword::SetTwoSwordAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The status serves as an index, so POSES must keep the order of the enum: Injury is 1 and
    // picks the second pose.
    const std::string& pose = POSES[size_t(status)];
    ioAssetList.emplace_back(SwordData::GetTwoSwordPrefabPath(id, pose), twoSword.prefab);
    ioAssetList.emplace_back(SwordData::GetTwoSwordPrefabPath(id, pose + "Big"), twoSwordBig.prefab);
    // The normal and the big figure differ in prefab and share one sprite path.
    for (BattleFigure* const figure : {&twoSword, &twoSwordBig})
        ioAssetList.emplace_back(SwordData::GetSpritePath(id, pose), figure->sprite);
    addVoice(ioAssetList, id, VoiceCategory::BATTLE_DOUBLE, voiceDoubleAttack);
    addVoice(ioAssetList, id, VoiceCategory::BATTLE_DOUBLE_START, voiceDoubleStart);
}

const BattleFigure& DebugEffectSword::InStatus() const
{
    if (status == Status::Serious)
        return serious;
    return status == Status::Injury ? injury : battle;
}

}

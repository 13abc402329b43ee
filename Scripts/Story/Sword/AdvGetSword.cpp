/*
 * Two scenes that play a sword's presentation through AdvSwordBase, one for a sword just received
 * and one for an evolved sword. Each chooses the voice path and category; the first also sets the
 * icon for new swords, and the second adds two rank plates to the loading list.
 */
#include "Scripts/Story/Sword/AdvGetSword.h"

#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Story/Sword/AdvSwordParam.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

VIEW(AdvGetSword)
VIEW(AdvEvolutionSword)

const ComponentType& AdvGetSwordData::SceneType() const { return AdvGetSword::StaticType(); }
const ComponentType& AdvEvolutionSwordData::SceneType() const { return AdvEvolutionSword::StaticType(); }

std::string_view AdvGetSword::voicePath() const { return VoicePathUtil::FORGE; }

int AdvGetSword::voiceCategory() const
{
    return data<AdvGetSwordData>().IsSpecialFirstGet ? VoiceCategory::FIRST_SWORD_GET : VoiceCategory::SWORD_GET;
}

Task<> AdvGetSword::PlayAdv(CancellationToken inToken)
{
    // Set before the base starts playing, so the icon is right from the beginning. The cast is to
    // a reference and throws std::bad_cast if the scene holds another kind of parameter object.
    dynamic_cast<AdvGetSwordParam&>(*m_advSwordParam).NewSwordIcon->SetActive(data<AdvGetSwordData>().IsNewSword);
    return AdvSwordBase::PlayAdv(std::move(inToken));
}

std::string_view AdvEvolutionSword::voicePath() const { return VoicePathUtil::RANK; }
int AdvEvolutionSword::voiceCategory() const { return VoiceCategory::EVOLUTION_COMPLETE; }

void AdvEvolutionSword::SetAssetLoad(AssetList& ioAssetList)
{
    AdvSwordBase::SetAssetLoad(ioAssetList);
    // The parent is given as a function, so m_advSwordParam is read when the plate needs it and
    // not while the list is being filled.
    addPlate(ioAssetList, GetAdvPrefabPath("SwordRanks/RankIcon-1"),
             [this]() -> GameObject& { return *m_advSwordParam->RankIconContent; });
    // RankSpriteContent is reached through AdvGetSwordParam, so this scene needs that kind of
    // parameter object too.
    addPlate(ioAssetList, GetAdvPrefabPath("SwordRanks/RankSprite-1"),
             [this]() -> GameObject& { return *dynamic_cast<AdvGetSwordParam&>(*m_advSwordParam).RankSpriteContent; });
}

}

/*
 * Extends the base presentation with a first message window, the rarity before the rise and a
 * shadow figure. SetAssetLoad adds these to the base's list. PlayAdv prepares the first window,
 * hands the run to the base and unloads the shadow sprite at the end.
 */
#include "Scripts/Story/Sword/AdvUltimateEvolutionSword.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Story/Sword/AdvSwordParam.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(AdvUltimateEvolutionSword)

const ComponentType& AdvUltimateEvolutionSwordData::SceneType() const
{
    return AdvUltimateEvolutionSword::StaticType();
}

std::string_view AdvUltimateEvolutionSword::voicePath() const { return VoicePathUtil::RANK_MASTER; }
int AdvUltimateEvolutionSword::voiceCategory() const { return VoiceCategory::RETURN_COMPLETE; }

// The base knows the stage only by its base type. The cast to a reference throws for a stage of
// another kind, so the prefab named by effectPath() must carry an AdvClassMasterParam.
AdvClassMasterParam& AdvUltimateEvolutionSword::param() const
{
    return dynamic_cast<AdvClassMasterParam&>(*m_advSwordParam);
}

void AdvUltimateEvolutionSword::SetAssetLoad(AssetList& ioAssetList)
{
    const auto& sword = data<AdvUltimateEvolutionSwordData>();
    AdvSwordBase::SetAssetLoad(ioAssetList);
    addPlate(
        ioAssetList, GetMessageWindowPath(MessageWindowType::Message),
        [this]() -> GameObject& { return *param().TextObject; },
        [this](GameObject& window) { m_firstMessageWindow = window.GetComponent<AdvMessageWindow>(); });
    // The earlier sword id gives the old rarity; the base has already listed the present one for
    // RarityBackContent.
    addRarity(ioAssetList, sword.BeforeSwordId, [this]() -> GameObject& { return *param().RarityBeforeContent; });
    SwordFigure::AddAssetLoad(
        ioAssetList, sword.SwordId, SwordData::SPRITE_TALK_NORMAL,
        [this]() -> GameObject& { return *param().CharacterShadowContent; },
        [this](Image& shadow) { m_shadowSprite = shadow.GetSprite(); }, SwordData::SPRITE_TALK_NORMAL_SHADOW);
}

Task<> AdvUltimateEvolutionSword::PlayAdv(CancellationToken inToken)
{
    const float seconds = messageWindowFadeDuration();
    m_firstMessageWindow->MessageText().SetColor(Color::WHITE.WithAlpha(0));
    m_firstMessageWindow->SetMessageText(LocalizationKeys::ADV::LEAVE::RETURN);
    // Set before the base runs, since the stage can ask for the closing during that run. The
    // window is captured by value, so the callback does not need this scene object.
    param().CloseFirstMessageWindowAction = [window = m_firstMessageWindow, seconds] { window->Fade(0, seconds); };
    Tweens::Fade(m_firstMessageWindow->MessageText(), 1, seconds);

    // Comes back after the final fade out, so the shadow is out of sight when its sprite is
    // unloaded.
    co_await AdvSwordBase::PlayAdv(inToken);
    if (m_shadowSprite)
        GarbageManager::Instance()->UnloadSingleSprite(*m_shadowSprite);
}

}

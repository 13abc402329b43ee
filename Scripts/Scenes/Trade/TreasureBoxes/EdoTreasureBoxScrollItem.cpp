/*
 * Takes one treasure box from closed to opened. OpenAnimation first lifts the lid, which puts the
 * effect with the reward in place of the closed box, then introduces a sword if there is one, and
 * pauses for the finer rewards. The effect is kept in m_openBox between these steps and
 * afterwards, until SetOpened removes it and shows the lasting state.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxScrollItem.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(EdoTreasureBoxScrollItem, m_closedState, m_openedStateGO, m_boxClosedImage, m_boxToggle, m_boxClosedSpriteArray,
     m_openBoxSprite)

namespace {

constexpr double SECONDS_BEFORE_STORY = 1, SECONDS_TO_ADMIRE = 1.3;

bool isKeyOrSword(RarityType inRarity) { return inRarity == RarityType::Key || inRarity == RarityType::Sword; }

}

void EdoTreasureBoxScrollItem::Initialize(int inBoxIndex, bool inIsOpened, int inKeyCost)
{
    m_boxIndex = inBoxIndex;
    // Costs outside the array take the nearest picture: with three of them, a cost of 5 gets the
    // third and 0 the first. There must be at least one.
    m_boxClosedImage->SetSprite(
        m_boxClosedSpriteArray[std::clamp(inKeyCost, 1, int(m_boxClosedSpriteArray.size())) - 1]);
    SetOpened(inIsOpened);
}

void EdoTreasureBoxScrollItem::SetOpened(bool inIsOpened)
{
    m_isOpened = inIsOpened;
    m_closedState->GetGameObject().SetActive(!inIsOpened);
    m_openedStateGO->SetActive(inIsOpened);
    if (m_openBox)
        Destroy(&m_openBox->GetGameObject());
}

Task<> EdoTreasureBoxScrollItem::OpenAnimation(EdoTreasureBoxOpenArgs inArgs, EdoTreasureBoxEffects inEffects,
                                               CancellationToken inToken)
{
    co_await liftLid(inArgs, inEffects, inToken);
    // A story takes all locks off the input wall, so none is held across it.
    if (!inArgs.IsItem)
        co_await introduceSword(inArgs, inToken);
    // Covers the pause below; for other rewards it is released at once.
    const InputLock lock;
    if (isKeyOrSword(inArgs.Rarity))
        co_await Delay(SECONDS_TO_ADMIRE, inToken);
}

// Separate from OpenAnimation so that its lock is gone when it returns, before the story starts.
Task<> EdoTreasureBoxScrollItem::liftLid(EdoTreasureBoxOpenArgs inArgs, EdoTreasureBoxEffects inEffects,
                                         CancellationToken inToken)
{
    const InputLock lock;
    if (isKeyOrSword(inArgs.Rarity))
        co_await SimpleAnimationExtension::PlayClip(m_closedState, "Shake", inToken);
    // Hidden only now, since the shaking plays on the closed box itself.
    m_closedState->GetGameObject().SetActive(false);
    m_openBox = Clone(inArgs.IsItem ? *inEffects.itemPrefab : *inEffects.swordPrefab, &GetGameObject())
                    .GetComponent<AbstractEdoOpenTreasureBoxEffect>();
    m_openBox->Show(inArgs, m_openBoxSprite);
    // A sword stays hidden behind the shine for now, without the item's sound or rise;
    // introduceSword does the rest.
    if (!inArgs.IsItem) {
        co_await Delay(SECONDS_BEFORE_STORY, inToken);
        co_return;
    }
    MorvekSoundManager::PlaySe(inEffects.itemSound);
    // A key is heard on top of the item sound, not instead of it.
    if (inArgs.Rarity == RarityType::Key)
        MorvekSoundManager::PlaySe(inEffects.keySound);
    co_await AnimatorExtension::WaitForPlayAndFinish(m_openBox->ItemAnimator(), "TreasureAniItem", inToken);
}

Task<> EdoTreasureBoxScrollItem::introduceSword(EdoTreasureBoxOpenArgs inArgs, CancellationToken inToken)
{
    // A sword that went to the gift box gets a notice in place of the story.
    if (inArgs.IsInGiftBox) {
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
    } else {
        MorvekSoundManager::StopAllVoices();
        // Lasts to the end of this block, and so through the whole story.
        const BgmVolumeChangeScope quiet(inToken);
        co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(inArgs.ItemId, inArgs.IsNewSword, false, true, true,
                                                           [] { MorvekSoundManager::StopAllVoices(); }),
                                     inToken);
    }
    // Holds because liftLid picks the sword prefab by the same IsItem; with the item effect the
    // cast would throw.
    const auto& effect = dynamic_cast<EdoOpenTreasureBoxSwordEffect&>(*m_openBox);
    effect.HideEffectGetSwordGO();
    effect.ShowIcon();
}

}

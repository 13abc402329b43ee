/*
 * Plays a card in a fixed order: picture, effect, messages, fade. Play runs the whole of it and
 * completes m_countUp between the effect and the messages, so that whoever awaits CountUpStart can
 * go on while the pages are still being read. The card's object is destroyed when its fade
 * completes.
 */
#include "Scripts/Events/Treasure/MapProductionScript.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Events/Treasure/TreasureData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(MapProductionScript, m_ballesEffect, m_enemyEffect, m_ambushEffect, m_foxFireEffect, m_instrumentEffect,
     m_trapPoisonEffect, m_trapGrillEffect, m_trapFallingEffect, m_cardImageList, m_messageWindow, m_messageText,
     m_skipButton)

namespace {
constexpr float FADE_TIME = 0.2f;
}

using CardType = TreasureData::CardType;

Task<> MapProductionScript::Play(EventGimmickCardMaster inCard, std::vector<std::string> inPages,
                                 CancellationToken inToken)
{
    // However Play ends, by cancellation or an exception too, the signal is given, so that nobody
    // waits on CountUpStart for good. The lambda holds m_countUp itself and not the component.
    const Finally finish([countUp = m_countUp] { countUp.Set(); });
    const int cardId = inCard.Id;
    // The special card takes the ambush effect whatever its category says; the others go by
    // category, and traps by their type as well.
    const Ref<OneShotAnimator> effect =
        cardId == SPECIAL_EFFECT_CARD_ID ? m_ambushEffect : Ref(&effectOf(inCard.Category, inCard.EffectType));
    // The picture is awaited before the effect starts, so that the effect doesn't begin with an
    // old one. Cards of these two categories go without.
    if (inCard.Category != TreasureData::eTrap && inCard.Category != TreasureData::eChangedSituation)
        co_await loadPicture(cardId, inToken);
    co_await playEffect(effect, cardId != SPECIAL_EFFECT_CARD_ID, inToken);
    m_countUp.Set();

    // Without pages the window never opens: the card stays for WAIT_TIME and leaves.
    if (inPages.empty()) {
        co_await Delay(WAIT_TIME, inToken);
        co_return leave();
    }
    // The first page is set before the window opens, so that no earlier text shows in it. Three
    // pages then stand for 3 x 1.5 = 4.5 seconds, besides the time for showing and hiding.
    m_messageText->SetText(inPages.front());
    co_await m_messageWindow->Show(inToken);
    for (const std::string& page : inPages) {
        m_messageText->SetText(page);
        co_await Delay(WAIT_TIME, inToken);
    }
    co_await m_messageWindow->Hide(inToken);
    leave();
}

// Slowly at first, and nobody waits for it: so the board stays dim where the menu follows.
void MapProductionScript::leave()
{
    CanvasGroup& look = GetGameObject().GetOrAddComponent<CanvasGroup>();
    // Touches are let through at once, not only when the fade is over.
    look.SetBlockingTouches(false);
    Tweens::Fade(look, 0, FADE_TIME)->SetEase(Ease::InQuad)->OnComplete([self = Ref(this)] {
        Destroy(&self->GetGameObject());
    });
}

OneShotAnimator& MapProductionScript::effectOf(int inCategory, int inEffectType) const
{
    switch (inCategory) {
    case TreasureData::ePointAcquire:
        return *m_ballesEffect;
    case TreasureData::eChangedSituation:
        return *m_foxFireEffect;
    case TreasureData::eInstrumentAcquire:
        return *m_instrumentEffect;
    case TreasureData::eTrap:
        // A trap of any type but the two named here gets the poison effect.
        return *(CardType(inEffectType) == CardType::eEquipmentOrBall  ? m_trapGrillEffect
                     : CardType(inEffectType) == CardType::eLostPoints ? m_trapFallingEffect
                                                                       : m_trapPoisonEffect);
    default:
        return *m_enemyEffect;
    }
}

Task<> MapProductionScript::loadPicture(int inCardId, CancellationToken inToken)
{
    const Ref<Sprite> picture = co_await AssetBundleManager::Instance()->LoadAsset<Sprite>(
        AssetPathUtil::GetAssetbundleEventMajorPath(Format("Card/Hanafuda/Large/hanafuda_{0}", inCardId),
                                                    AssetPathUtil::TypeEnum::png),
        inToken);
    for (const Ref<Image>& image : m_cardImageList)
        image->SetSprite(picture);
}

Task<> MapProductionScript::playEffect(Ref<OneShotAnimator> inEffect, bool inCanSkip, CancellationToken inToken)
{
    inEffect->GetGameObject().SetActive(true);
    m_skipButton->SetInteractable(inCanSkip);
    // The wait for a click has its own source, so that it can be called off without stopping the
    // effect, which runs on inToken.
    CancellationSource skipping {inToken};
    const Task<> effect = inEffect->Play(inToken);
    // WhenAny gives the index of the task that finished first: 0 is the effect, 1 the click. If
    // skipping isn't allowed, no click is waited for at all.
    if (inCanSkip && co_await WhenAny({effect, m_skipButton->Clicked().Next(skipping.Token())}) == 1)
        inEffect->Skip();
    skipping.Cancel();
    // Awaited after a skip too, so that the messages don't start before the effect has really
    // ended.
    co_await effect;
    m_skipButton->SetInteractable(false);
}

}

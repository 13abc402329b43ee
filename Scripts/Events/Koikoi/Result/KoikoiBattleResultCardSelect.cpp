/*
 * Lets the player pick a fixed number of cards from those dealt. PlayCardSelect first has
 * playCardIn deal them from the pile, then waits until the toggles of the cards show the wanted
 * count, and finally fades the picked cards before the rest. Each card keeps its own state in its
 * toggle, and the count is taken from there whenever it is needed.
 */
#include "Scripts/Events/Koikoi/Result/KoikoiBattleResultCardSelect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(KoikoiBattleResultCardSelectCard, m_selectToggle, m_selectFrameImage, m_whiteCardImage)
VIEW(KoikoiBattleResultCardSelect, m_cardMoveToTargetRTArray, m_cardPrefab, m_headerCG, m_headerText, m_cardsFadeCG,
     m_cardDrawSE, m_cardMoveSpeed)

namespace {

constexpr float FADE_SECONDS = 0.2f, SCALE_UP_SIZE = 1.3f;

}

MorvekToggle& KoikoiBattleResultCardSelectCard::SelectToggle() const { return *m_selectToggle; }

void KoikoiBattleResultCardSelectCard::awake()
{
    answer(m_selectToggle->Changed(), [this](bool isOn) { m_selectFrameImage->GetGameObject().SetActive(isOn); });
}

Task<> KoikoiBattleResultCardSelectCard::WhiteFadeCard(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // A card that wasn't picked returns at once and stays, to fade later with the whole group. A
    // picked one destroys itself at the end.
    if (!m_selectToggle->IsOn())
        co_return;
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_selectFrameImage, 0, FADE_SECONDS))
        ->Append(Tweens::Fade(*m_whiteCardImage, 1, FADE_SECONDS))
        ->Append(Tweens::Scale(m_whiteCardImage->GetTransform(), {SCALE_UP_SIZE, SCALE_UP_SIZE, 1}, FADE_SECONDS))
        ->Wait(linked.Token());
    Destroy(&GetGameObject());
}

// Counted afresh from the toggles, so a card that is picked and then released is no longer
// included.
int KoikoiBattleResultCardSelect::selectedNum() const
{
    return int(std::ranges::count_if(m_cardList, [](const auto& card) { return card->SelectToggle().IsOn(); }));
}

Task<> KoikoiBattleResultCardSelect::PlayCardSelect(int inCardNum, int inSelectMaxNum, Ref<AudioClip> inCompleteStartSE,
                                                    CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_headerCG->SetAlpha(0);
    {
        // Keeps the player from picking while the cards are still moving.
        const InputLock lock;
        co_await playCardIn(inCardNum, linked.Token());
    }
    const auto showCount = [=, this](bool) {
        const int count = selectedNum();
        m_headerText->SetText(
            Format(LocalizeStringUtil::ParseTags(LocalizationKeys::EVENT::KOIKOI::RESULT_TEXT_CARDSELECT,
                                                 {inSelectMaxNum, count}),
                   inSelectMaxNum, count));
    };
    // Shows the starting count, as no toggle has changed yet. The argument is ignored.
    showCount(false);
    for (const auto& card : m_cardList)
        answer(card->SelectToggle().Changed(), showCount);
    m_headerCG->SetAlpha(1);
    // There is no confirmation: the wait ends as soon as the number is reached, and at once if it
    // is 0.
    co_await WaitUntil([=, this] { return selectedNum() == inSelectMaxNum; }, linked.Token());

    // Held until the function returns, so the choice can't change while the cards fade.
    const InputLock lock;
    Tweens::Fade(*m_headerCG, 0, FADE_SECONDS);
    MorvekSoundManager::PlaySe(inCompleteStartSE);
    std::vector<Task<>> fades;
    // The list is emptied as it is walked, because the picked cards destroy themselves and must
    // not be counted again.
    for (const auto& card : std::exchange(m_cardList, {}))
        fades.push_back(card->WhiteFadeCard(linked.Token()));
    co_await WhenAll(std::move(fades));
    // Not awaited, so the caller goes on while the other cards fade. The callback holds the object
    // itself and destroys it afterwards.
    Tweens::Fade(*m_cardsFadeCG, 0, FADE_SECONDS)->OnComplete([self = Ref(&GetGameObject())] { Destroy(self); });
}

// From the pile, all with the same speed.
Task<> KoikoiBattleResultCardSelect::playCardIn(int inCardNum, CancellationToken inToken)
{
    for (int i = 0; i < int(m_cardMoveToTargetRTArray.size()); ++i)
        m_cardMoveToTargetRTArray[size_t(i)]->GetGameObject().SetActive(i < inCardNum);
    co_await NextFrame(inToken); // they have their places

    MorvekSoundManager::PlaySe(m_cardDrawSE);
    std::vector<Task<>> moves;
    for (const Ref<RectTransform>& place : m_cardMoveToTargetRTArray) {
        // The active places are the first ones in the array, so the first inactive one ends the
        // deal.
        if (!place->GetGameObject().IsActive())
            break;
        m_cardList.emplace_back(&ObjectUtil::InstantiatePrefabToObject(*m_cardPrefab, place->GetGameObject()));
        Transform& card = m_cardList.back()->GetTransform();
        m_cardList.back()->GetGameObject().SetActive(true);
        // The pile's position as seen from the place. The card starts there and moves to the
        // origin of its place, in a time that grows with the distance: at a speed of 2400, a way
        // of 1200 takes 0.5 seconds.
        const float way = place->PointFromWorld(m_cardPrefab->GetTransform().Position()).x;
        card.SetLocalPosition({way, 0, 0});
        moves.push_back(Tweens::Move(card, {}, std::abs(way) / m_cardMoveSpeed)->Wait(inToken));
    }
    co_await WhenAll(std::move(moves));
}

}

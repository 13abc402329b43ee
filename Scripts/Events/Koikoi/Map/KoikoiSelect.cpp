/*
 * Runs the choice between going on and finishing after a hand. StartOpenAnimation resets the view
 * and unfolds it. A press on a toggle goes to choose, which lays the select frame over that
 * answer; a press on the frame goes to decide, which locks the toggles and sends the type. The
 * owner then calls StartCloseAnimation and ResetKoikoi, and without the latter no toggle would
 * answer at the next opening.
 */
#include "Scripts/Events/Koikoi/Map/KoikoiSelect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(KoikoiToggle, m_koikoiType, m_toggle, m_shadowImage)
VIEW(KoikoiSelect, m_backgroundRT, m_koikoiToggleList, m_selectFrame, m_koikoiCardImage, m_koikoiLimitSprite,
     m_koikoiBossSprite, m_messageCG, m_messageText)

namespace {

namespace Terms = LocalizationKeys::EVENT::KOIKOI;

constexpr float CLOSED_SCALE = 0.1f;

// Counts 0 to 2 pick one of the three levels and put the enemy's name into it, or the boss's when
// one move is left. Count 3 has a whole text of its own, without a name. Beyond that the level
// part stays empty.
std::string continueText(const KoikoiData& inData)
{
    const TermKey levels[] {Terms::KOIKOI_SELECT_CONTINUE_ENEMY_LEVEL_1, Terms::KOIKOI_SELECT_CONTINUE_ENEMY_LEVEL_2,
                            Terms::KOIKOI_SELECT_CONTINUE_ENEMY_LEVEL_3};
    if (inData.KoikoiCount == int(std::size(levels)))
        return Terms::KOIKOI_SELECT_CONTINUE_ENEMY_LEVEL_4;
    const TermKey enemy = inData.RemainMoveCount == 1 ? Terms::BOSS_NAME : Terms::ENEMY_NAME;
    const bool isKnown = inData.KoikoiCount >= 0 && inData.KoikoiCount < int(std::size(levels));
    return Format(Terms::KOIKOI_SELECT_CONTINUE,
                  isKnown ? Format(levels[inData.KoikoiCount], enemy.Text()) : std::string());
}

}

MorvekToggle& KoikoiToggle::Toggle() const { return *m_toggle; }
Image& KoikoiToggle::ShadowImage() const { return *m_shadowImage; }

void KoikoiSelect::Initialize(const KoikoiData& inData)
{
    m_koikoiData = &inData;
    // The usual picture is known only from the image itself, so it must be kept before
    // setKoikoiSprite first replaces it.
    m_usualSprite = m_koikoiCardImage->GetSprite();
    m_backgroundRT->SetLocalScale(Vec3::ONE * CLOSED_SCALE);
    for (const Ref<KoikoiToggle>& option : m_koikoiToggleList) {
        answer(option->Toggle().Changed(), [this, option](bool isOn) {
            // Switching a toggle off also lands here, as choose and resetView do; letting only
            // "on" through keeps these from choosing again.
            if (isOn && !m_isDecision)
                choose(*option);
        });
    }
    answer(m_selectFrame, &KoikoiSelect::decide);
}

void KoikoiSelect::choose(KoikoiToggle& inOption)
{
    for (const Ref<KoikoiToggle>& other : m_koikoiToggleList) {
        if (other != &inOption)
            other->Toggle().SetOn(false);
    }
    // As a child of the toggle the frame covers it and takes the second press. It also shrinks
    // with the toggle when the choice closes.
    m_selectFrame->GetGameObject().SetParent(&inOption.Toggle().GetGameObject());
    m_selectFrame->GetRectTransform().Fill();
    m_selectFrame->GetTransform().SetLocalScale(Vec3::ONE);
    m_selectFrame->GetGameObject().SetActive(true);
    m_currentSelectedType = inOption.Type();
    setText(m_currentSelectedType);
}

void KoikoiSelect::decide()
{
    // After ResetKoikoi nothing is chosen, and nothing is sent until choose has run again.
    if (m_currentSelectedType == KoikoiType::None)
        return;
    m_isDecision = true;
    m_onSelectKoikoiSubject.Send(KoikoiType(m_currentSelectedType));
}

void KoikoiSelect::ResetKoikoi()
{
    m_isDecision = false;
    m_currentSelectedType = KoikoiType::None;
}

void KoikoiSelect::setText(KoikoiType inType)
{
    m_messageText->SetText(inType == KoikoiType::Finish         ? Terms::KOIKOI_SELECT_FINISH.Text()
                               : inType == KoikoiType::Continue ? continueText(*m_koikoiData)
                                                                : Terms::KOIKOI_SELECT.Text());
}

void KoikoiSelect::setKoikoiSprite()
{
    // The boss comes before the limit: with one move left its picture is shown even at the maximum
    // count.
    m_koikoiCardImage->SetSprite(m_koikoiData->RemainMoveCount == 1                              ? m_koikoiBossSprite
                                     : m_koikoiData->KoikoiCount >= KoikoiData::MaxKoikoiCount() ? m_koikoiLimitSprite
                                                                                                 : m_usualSprite);
}

bool KoikoiSelect::isLastAtHighestLevel() const
{
    return m_koikoiData->RemainMoveCount == 1 && m_koikoiData->IsMaxKoikoiCount();
}

void KoikoiSelect::resetView()
{
    setText(KoikoiType::None);
    setKoikoiSprite();
    for (const Ref<KoikoiToggle>& option : m_koikoiToggleList) {
        option->GetGameObject().SetActive(true);
        // The toggles stay hidden until the background has opened, and the black shadows stand in
        // their place.
        option->Toggle().GetGameObject().SetActive(false);
        option->Toggle().SetOn(false);
        // StartCloseAnimation leaves the toggles with a height of 0, so they need their full scale
        // back.
        option->Toggle().GetTransform().SetLocalScale(Vec3::ONE);
        option->ShadowImage().GetGameObject().SetActive(true);
        option->ShadowImage().SetColor(Color::BLACK);
    }
    m_messageCG->SetAlpha(0);
    m_selectFrame->GetGameObject().SetActive(false);
    if (!isLastAtHighestLevel())
        return;
    // On the last move at the highest level going on is not offered. The answer to finish is first
    // in the list and moves to the middle, keeping its height.
    m_koikoiToggleList.at(1)->GetGameObject().SetActive(false);
    Transform& only = m_koikoiToggleList.front()->GetTransform();
    only.SetLocalPosition({0, only.LocalPosition().y, 0});
}

Task<> KoikoiSelect::StartOpenAnimation(CancellationToken inToken)
{
    const InputLock lock;
    const CancellationSource linked {inToken, DestroyToken()};
    // The reset comes before the object is made active, so the state of the last choice does not
    // show.
    resetView();
    GetGameObject().SetActive(true);
    const Shared<Sequence> opening = Tweens::MakeSequence();
    opening->Append(Tweens::Scale(*m_backgroundRT, Vec3::ONE, 0.176f))->AppendCallback([this] {
        for (const Ref<KoikoiToggle>& option : m_koikoiToggleList)
            option->Toggle().GetGameObject().SetActive(true);
    });
    // Two rounds: the shadows go from black to white, then from white to clear, which uncovers the
    // toggles.
    for (const Color color : {Color::WHITE, Color(1, 1, 1, 0)}) {
        bool isJoined = false;
        for (const Ref<KoikoiToggle>& option : m_koikoiToggleList) {
            const Ref<Image> shadow = &option->ShadowImage();
            // The functions hold their own copy of the reference, as the loop's variable is gone
            // when the tween runs.
            const Shared<Tween> fade = Tweens::To<Color>([shadow] { return shadow->GetColor(); },
                                                         [shadow](Color now) { shadow->SetColor(now); }, color, 0.5f);
            // The exchange gives false for the first shadow of a round, which is appended, and
            // true for the others, which join it. So two answers take 0.5 a round and not 1, and
            // the whole opening takes 0.176 + 0.5 + 0.5 + 0.1 = 1.276.
            std::exchange(isJoined, true) ? opening->Join(fade) : opening->Append(fade);
        }
    }
    opening->AppendCallback([this] {
        for (const Ref<KoikoiToggle>& option : m_koikoiToggleList)
            option->ShadowImage().GetGameObject().SetActive(false);
    });
    opening->Append(Tweens::Fade(*m_messageCG, 1, 0.1f));
    co_await opening->Wait(linked.Token());
}

Task<> KoikoiSelect::StartCloseAnimation(CancellationToken inToken)
{
    const InputLock lock;
    const CancellationSource linked {inToken, DestroyToken()};
    const Shared<Sequence> closing = Tweens::MakeSequence();
    // All toggles are inserted at 0 and flatten together in 0.064; the background and the message
    // follow, for 0.192 in all.
    for (const Ref<KoikoiToggle>& option : m_koikoiToggleList)
        closing->Insert(0, Tweens::Scale(option->Toggle().GetTransform(), {1, 0, 1}, 0.064f));
    // This is also the scale from which the next opening starts, since resetView does not set it.
    closing->Append(Tweens::Scale(*m_backgroundRT, Vec3::ONE * CLOSED_SCALE, 0.128f));
    closing->Join(Tweens::Fade(*m_messageCG, 0, 0.128f));
    co_await closing->Wait(linked.Token());
    GetGameObject().SetActive(false);
}

}

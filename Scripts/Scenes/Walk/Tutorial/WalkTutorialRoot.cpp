/*
 * Runs one guide on the screen: it loads the guide's content, brings in its fox and goes through
 * the messages in order. Each message is typed out and waits for a tap; a mask may light with it
 * and stay over later messages. A mask that asks for a click makes the player touch the real thing
 * before the next message comes. WalkTutorial calls Play, then HideFox, which needs the fox that
 * Play has chosen.
 */
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialRoot.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialClickThrough.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(WalkTutorialRoot, m_charDuration, m_messageBoxFadeTime, m_clickThrough, m_pellamiro, m_varkosi, m_messageBoxCG,
     m_messageText, m_nextArrowGO, m_nextButton, m_guideRootGO)

namespace {

constexpr int EVERY_CHARACTER = std::numeric_limits<int>::max();

// A root is tested before what lies below it, and the first match wins, so names of targets should
// be unique in the scene. Null when there is none.
GameObject* findInScene(const std::string& inName)
{
    for (GameObject* root : Scenes::Roots()) {
        if (root->Name() == inName)
            return root;
        if (GameObject* const found = root->FindDeep(inName))
            return found;
    }
    return nullptr;
}

}

Task<> WalkTutorialRoot::Play(RGuide inGuide, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await initialize(inGuide, linked.Token());
    co_await m_fox->Show(linked.Token());
    for (const std::string& fileName : inGuide.file_name)
        co_await playMessage(fileName, linked.Token());
}

Task<> WalkTutorialRoot::initialize(RGuide inGuide, CancellationToken inToken)
{
    // Holds off taps while the content loads; it ends with this method, before the first message
    // needs them.
    const InputLock lock;
    for (const Ref<VisibleAnimator>& fox : {m_pellamiro, m_varkosi})
        fox->GetGameObject().SetActive(false);
    // The alpha of 0 also tells playMessage that the box must be faded in for the first message.
    m_messageBoxCG->SetAlpha(0);
    m_nextArrowGO->SetActive(false);
    setNextButtonRaycastTarget(false);

    const std::string path = AssetPathUtil::GetAssetbundleScenePath(
        Format("Tutorial/Guides/WalkTutorialGuide{}", inGuide.guide_no), AssetPathUtil::TypeEnum::prefab);
    const Ref<GameObject> prefab =
        co_await MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->LoadAsset<GameObject>(path, inToken);
    m_guideContent = ObjectUtil::InstantiatePrefabToObject<WalkTutorialGuideContent>(*prefab, *m_guideRootGO);

    m_fox = m_guideContent->FoxType() == WalkFoxType::Pellamiro ? m_pellamiro : m_varkosi;
    m_fox->GetGameObject().SetActive(true);
}

Task<> WalkTutorialRoot::playMessage(std::string inFileName, CancellationToken inToken)
{
    m_nextArrowGO->SetActive(false);
    // Set before the new text, so that it doesn't flash up whole before it is typed.
    m_messageText->SetVisibleCharacters(0);
    m_messageText->SetText(EventFoxTextMasterTable::GetFoxText(inFileName));
    const MaskInfo* const mask = m_guideContent->FindMaskInfo(inFileName);
    // True for the first message and again after playMask has taken the box away. Between other
    // messages the box simply stays.
    if (m_messageBoxCG->Alpha() <= 0)
        co_await fadeMessageBox(true, inToken);
    // A message without a mask of its own leaves the present one lit. A mask that begins at
    // message 1 and ends after message 3 thus stays over message 2.
    if (mask)
        lightMask(mask);
    co_await typeMessage(inToken);
    co_await waitForTap(inToken);
    // Tested after the tap, so the mask lasts as long as its closing message is shown. It may even
    // be the message that lit it.
    if (m_currentMask && m_currentMask->IsEndedBy(inFileName))
        lightMask(nullptr);
    // If the named thing wasn't found there is no target, and the guide goes on instead of waiting
    // for a click that can't come.
    if (m_currentMask && m_clickThrough->HasTarget())
        co_await playMask(inToken);
}

void WalkTutorialRoot::lightMask(const MaskInfo* inMask)
{
    m_currentMask = inMask;
    m_guideContent->SetActiveMask(inMask);
    const bool isForClick = inMask && inMask->m_endCondition == WalkMaskEndCondition::ButtonClick;
    // Looked up when the mask lights, so the thing must be in the scene by then. A mask that ends
    // by message clears the target.
    m_clickThrough->SetTarget(isForClick ? findInScene(inMask->m_endConditionString) : nullptr);
}

// The player does himself what has just been explained.
Task<> WalkTutorialRoot::playMask(CancellationToken inToken)
{
    // The box goes first, so it doesn't cover what is to be tapped.
    co_await fadeMessageBox(false, inToken);
    co_await m_clickThrough->WaitForClick(inToken);
    lightMask(nullptr);
}

// A tap shows the rest at once.
Task<> WalkTutorialRoot::typeMessage(CancellationToken inToken)
{
    // Cancelled by a tap or by the caller. Shared, because the tap's callback holds it too.
    const auto typing = std::make_shared<CancellationSource>(std::initializer_list<CancellationToken> {inToken});
    // Lasts only for this method, so the next tap belongs to waitForTap and not to the typing.
    const ScopedSubscription tap = answer(m_nextButton->Clicked(), [typing] { typing->Cancel(); });
    setNextButtonRaycastTarget(true);
    co_await EndsCancelled(m_messageText->PlayTypingAnimation(m_charDuration, typing->Token()));
    // A tap and the caller's cancellation both end the typing quietly. This line tells them apart:
    // only the caller's stops the guide.
    inToken.ThrowIfCancelled();
    m_nextArrowGO->SetActive(true);
    // After a tap part of the text is still hidden; the highest limit shows it whatever its
    // length.
    m_messageText->SetVisibleCharacters(EVERY_CHARACTER);
}

Task<> WalkTutorialRoot::waitForTap(CancellationToken inToken)
{
    co_await m_nextButton->Clicked().Next(inToken);
    // Off until the next message is typed, so taps during a fade or a mask don't count for the
    // text.
    setNextButtonRaycastTarget(false);
    MorvekSoundManager::PlaySelectionSe();
}

// The button stays visible and active; only its graphic stops catching touches.
void WalkTutorialRoot::setNextButtonRaycastTarget(bool inIsTarget)
{
    m_nextButton->GetComponent<Graphic>()->SetCatchingTouches(inIsTarget);
}

Task<> WalkTutorialRoot::fadeMessageBox(bool inIsVisible, CancellationToken inToken)
{
    const Shared<Tween> fade = Tweens::Fade(*m_messageBoxCG, inIsVisible ? 1 : 0, m_messageBoxFadeTime);
    fade->SetEase(Ease::OutCubic);
    co_await fade->Wait(inToken);
}

Task<> WalkTutorialRoot::HideFox(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The box fades before the fox leaves, one after the other.
    co_await fadeMessageBox(false, linked.Token());
    co_await m_fox->Hide(linked.Token());
    m_nextArrowGO->SetActive(false);
}

}

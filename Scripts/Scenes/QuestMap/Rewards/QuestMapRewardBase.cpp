/*
 * Supplies the steps that a presentation of rewards is put together from: a band slides in, a
 * title flashes, the items follow one by one behind a cover that fades, and a tap moves things on.
 * SetView has to come before the pictures arrive, because the loading callbacks and the steps
 * write straight into the view. The steps for items read the list in m_rewardData. One full order
 * of the steps, from the fade in to the end callback, is in playBetweenFades.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Material.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(QuestMapRewardBase)

namespace {

using RewardPaths = AssetData::Battle::QuestReward;

constexpr auto PICTURE = AssetPathUtil::TypeEnum::png;
constexpr std::string_view BACKGROUND = "UI/BGTexture/SharedBackground/BG_UI_Battle_Result_Sprite_2";

Shared<Tween> recolor(Ref<Image> inImage, Color inColor, float inSeconds)
{
    // Both functions hold their own reference to the image, since the tween calls them after this
    // function has returned.
    return Tweens::To<Color>([inImage] { return inImage->GetColor(); },
                             [inImage](Color color) { inImage->SetColor(color); }, inColor, inSeconds);
}

}

void QuestMapRewardBase::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleCommonPath(BACKGROUND, PICTURE),
                             [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(RewardPaths::CLEAR_SE_PATH), m_clearSE);
}

void QuestMapRewardBase::AddGetItemBundles(std::vector<Asset>& ioAssetList) const
{
    std::vector<ItemStruct> items;
    for (const QuestMapRewardItemData& reward : m_rewardData->RewardItemDataList) {
        // An id of zero or less has no icon to load. Such a line is left out of the bundles only;
        // its message stays in the list.
        if (reward.ItemInfo.ItemId() > 0)
            items.push_back(reward.ItemInfo);
    }
    CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, items, SizeCategory::L);
}

void QuestMapRewardBase::SetView(QuestMapRewardView& inView)
{
    m_rewardView = &inView;
    inView.GetGameObject().SetActive(true);
    inView.ResetView();
}

std::string QuestMapRewardBase::getRewardPath(std::string_view inName)
{
    // The name goes into the format first, and then the language placeholder in the result is
    // replaced, so each language has its own picture.
    return AssetPathUtil::GetAssetbundleBattleEffectsQuestRewardPath(
        LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(Format(RewardPaths::REWARD_FORMAT, inName)), PICTURE);
}

void QuestMapRewardBase::setTitleAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inName)
{
    ioAssetList.emplace_back(getRewardPath(inName),
                             [this](Sprite* sprite) { m_rewardView->CutInTextImage->SetSprite(sprite); });
}

Task<> QuestMapRewardBase::startBgIn(bool inIsActiveTextBg, bool inShowBackground, CancellationToken inToken)
{
    Image& band = *m_rewardView->TextBgImage;
    band.GetGameObject().SetActive(inIsActiveTextBg);
    // This fade isn't awaited and runs beside the band's. It needs a sprite, without which the
    // image would fade in blank. The returned task follows only the band and is done after its
    // slide of 0.2 seconds.
    if (inShowBackground && m_rewardView->BgImage->GetSprite())
        Tweens::Fade(*m_rewardView->BgImage, 1, 0.15f);
    return Tweens::MakeSequence()
        ->Append(Slide::To(band.GetRectTransform(), 0, 0.2f))
        ->Join(Tweens::Fade(band, 1, 0.15f))
        ->Wait(inToken);
}

Task<> QuestMapRewardBase::startCutInClearText(CancellationToken inToken)
{
    constexpr Color FLASH {180 / 255.f, 180 / 255.f, 180 / 255.f, 1};
    const Ref<Image> title = m_rewardView->CutInTextImage;
    title->GetGameObject().SetActive(true);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(title->GetRectTransform(), 0, 0.3f)->SetEase(m_rewardView->CustomElasticEasing))
        ->Join(Tweens::Fade(*title, 1, 0.2f))
        ->Wait(inToken);

    playClearSE();
    setOverlay(Color::BLACK, m_rewardView->CutInTextImageOverlayMaterial);
    // Two loops with Yoyo go from the overlay's black to grey and back, 0.5 seconds each way, so
    // the flash takes one second.
    co_await recolor(title, FLASH, 0.5f)->SetLoops(2, LoopType::Yoyo)->SetTarget(title)->Wait(inToken);
    // White without a material leaves the sprite in its own colours, so the overlay must not be
    // left on after the flash.
    setOverlay(Color::WHITE, nullptr);
}

Task<> QuestMapRewardBase::showTitle(CancellationToken inToken)
{
    co_await startCutInClearText(inToken);
    co_await waitForOnClick(inToken);
}

void QuestMapRewardBase::setOverlay(Color inColor, Ref<Material> inMaterial)
{
    m_rewardView->CutInTextImage->SetMaterial(inMaterial);
    m_rewardView->CutInTextImage->SetColor(inColor);
}

void QuestMapRewardBase::playClearSE()
{
    // The sound is optional: without a loaded clip the title flashes in silence.
    if (m_clearSE)
        MorvekSoundManager::PlaySe(m_clearSE);
}

void QuestMapRewardBase::setItemTextBox(int inIndex)
{
    // An index outside the list throws. A negative one does too, as the cast turns it into a huge
    // number.
    const QuestMapRewardItemData& reward = m_rewardData->RewardItemDataList.at(size_t(inIndex));
    setItemTextBox(reward.ItemInfo, reward.Message);
}

void QuestMapRewardBase::setItemTextBox(ItemStruct inItem, const std::string& inMessage)
{
    // The title gives way to the first item's line; for the later ones this changes nothing.
    m_rewardView->CutInTextImage->GetGameObject().SetActive(false);
    Sprite* const icon = CommonItemManager::Instance()->GetItemSprite(inItem, SizeCategory::L);
    m_rewardView->ShowLine(inMessage, icon);
}

Task<> QuestMapRewardBase::setTextBoxContents(std::function<void()> inCallback, float inWaitTime,
                                              CancellationToken inToken)
{
    const Ref<Image> cover = m_rewardView->TextFadeContentImage;
    // The cover must be opaque before the callback runs, so that the old line isn't seen turning
    // into the new one. Without extra waiting the whole change takes 0.5 + 0.3 + 0.3 = 1.1
    // seconds.
    co_await Tweens::Fade(*cover, 1, 0.5f)->Wait(inToken);
    if (inCallback)
        inCallback();
    co_await Tweens::MakeSequence()
        ->AppendInterval(0.3f)
        ->Append(Tweens::Fade(*cover, 0, 0.3f))
        ->AppendInterval(inWaitTime)
        ->Wait(inToken);
}

Task<> QuestMapRewardBase::setTextBoxContents(ItemStruct inItem, std::string inMessage, CancellationToken inToken)
{
    // The item and the message are captured by value, because the callback runs half a second
    // later, when this function has long returned.
    return setTextBoxContents([=, this] { setItemTextBox(inItem, inMessage); }, 0, inToken);
}

Task<> QuestMapRewardBase::playRewardContents(int inRewardContentNum, CancellationToken inToken)
{
    const auto first = m_rewardData->RewardItemDataList.begin();
    // The number is kept within the list: of three rewards, 5 gives all three and -1 gives none.
    const int count = std::clamp(inRewardContentNum, 0, int(m_rewardData->RewardItemDataList.size()));
    return playRewardContents({first, first + count}, inToken);
}

Task<> QuestMapRewardBase::playRewardContents(std::vector<QuestMapRewardItemData> inRewards, CancellationToken inToken)
{
    for (const QuestMapRewardItemData& reward : inRewards) {
        co_await setTextBoxContents(reward.ItemInfo, reward.Message, inToken);
        // The last line is known by its address and not by its contents, so an equal line earlier
        // in the list doesn't get its shorter or longer wait by mistake.
        co_await Delay(&reward == &inRewards.back() ? WAITTIME_FAST : WAITTIME_COMMON, inToken);
    }
}

Task<> QuestMapRewardBase::playEveryReward(float inLastWaitTime, CancellationToken inToken)
{
    const int count = int(m_rewardData->RewardItemDataList.size());
    for (int i = 0; i < count; ++i) {
        // With three rewards, the first two wait WAITTIME_COMMON and the third inLastWaitTime.
        // Each line is read from the list only when the cover is closed, so the list must not
        // shrink while this plays.
        co_await setTextBoxContents([this, i] { setItemTextBox(i); }, i + 1 < count ? WAITTIME_COMMON : inLastWaitTime,
                                    inToken);
    }
}

Task<> QuestMapRewardBase::playBetweenFades(float inFadeSeconds, CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await startBgIn(true, inToken);
    co_await scenes->Fade(SceneFadeType::In, inToken, inFadeSeconds);
    co_await showTitle(inToken);
    co_await playEveryReward(WAITTIME_COMMON, inToken);
    co_await waitForOnClick(inToken);
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, inFadeSeconds);
    // The view goes, and the callback is called, only after the screen has turned dark, so the
    // player doesn't see the presentation vanish.
    m_rewardView->GetGameObject().SetActive(false);
    callEndCallback();
}

Task<> QuestMapRewardBase::fadeOutRewardItemInfo(CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_rewardView->RewardItemImage, 0, 0.3f))
        ->Join(Tweens::Fade(m_rewardView->RewardItemText(), 0, 0.3f))
        ->Wait(inToken);
}

Task<> QuestMapRewardBase::tellRewards(std::vector<QuestMapRewardItemData> inRewards, CancellationToken inToken)
{
    // With nothing to tell, the player isn't made to tap an empty band away.
    if (inRewards.empty())
        co_return;
    co_await playRewardContents(std::move(inRewards), inToken);
    co_await waitForOnClick(inToken);
    co_await fadeOutRewardItemInfo(inToken);
}

// Not by a ResultScreenButton: its hint stays a frame longer, and here it would outlast the band.
Task<> QuestMapRewardBase::waitForOnClick(CancellationToken inToken)
{
    // Captures the view and not this object, because it runs again when the wait is broken off,
    // and the view may be gone by then.
    const auto setWaiting = [view = m_rewardView](bool isWaiting) {
        if (!view || !view->WaitTapButton)
            return; // the map is being left
        view->WaitTapButton->SetInteractable(isWaiting);
        view->TapHint->SetActive(isWaiting);
    };
    setWaiting(true);
    // Runs after a tap and also when a cancellation unwinds the wait, so the button and the hint
    // don't stay on.
    const Finally stop([setWaiting] { setWaiting(false); });
    co_await m_rewardView->WaitTapButton->Clicked().Next(inToken);
}

Task<> QuestMapRewardBase::waitForOnClickOrTime(float inWaitTime, CancellationToken inToken)
{
    CancellationSource waiting {inToken};
    // The delay doesn't follow the game's time scale, so a changed speed neither shortens nor
    // stretches the wait.
    co_await WhenAny({waitForOnClick(waiting.Token()), Delay(inWaitTime, waiting.Token(), {.isScaled = false})});
    // Stops whichever of the two is still running; otherwise the button would go on waiting after
    // the time is up.
    waiting.Cancel();
    // Passes a cancellation from outside on to the caller, who could otherwise take it for a tap
    // or the end of the time.
    inToken.ThrowIfCancelled();
}

Task<> QuestMapRewardBase::fadeHideEffect(CancellationToken inToken)
{
    co_await m_rewardView->RewardFadeHideAnimator->Play(inToken);
    // Comes after the animation, which has to play on an active object.
    m_rewardView->GetGameObject().SetActive(false);
}

void QuestMapRewardBase::callEndCallback() const
{
    if (m_rewardData->EndCallback)
        m_rewardData->EndCallback();
}

void QuestMapRewardBase::hideBand()
{
    // The background isn't among these parts, and the view itself stays active, so a presentation
    // can go on without its band.
    for (GameObject* const part :
         {&m_rewardView->TextBgImage->GetGameObject(), &m_rewardView->CutInTextImage->GetGameObject(),
          &m_rewardView->RewardItemText().GetGameObject(), &m_rewardView->RewardItemImage->GetGameObject()})
        part->SetActive(false);
}

}

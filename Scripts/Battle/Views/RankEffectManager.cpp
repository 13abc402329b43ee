/*
 * Plays the banner of a battle's result as a chain of tweens. StartEffect looks up the rank's
 * resources, puts the view back to its starting pose and launches play, which opens the
 * background, sounds the result, slides in the lettering and, except for a loss, drops in the
 * emblem. The two highest honours add a flash and sparkles. At the end the banner hides itself,
 * gives up its lettering and calls the callback. SetRankAssets and Initialize must both come
 * before StartEffect.
 */
#include "Scripts/Battle/Views/RankEffectManager.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RankEffectManager, m_tweenData, m_resourcesList, m_backgroundImage, m_wrapperRT, m_resultImage, m_resultImageAC,
     m_rankAC, m_resultOverlayMaterial, m_resultLightEffectImage, m_rankWrapGO, m_rankBackgroundCG, m_rankImage,
     m_rankLightEffectPrefab, m_rankLightEffectPositionArr)

namespace {

using Rank = BattleData::Rank;

constexpr float SOUND_DELAY = 0.2f;
constexpr float EMBLEM_START_SCALE = 3;
constexpr Color FLASH {180 / 255.0f, 180 / 255.0f, 180 / 255.0f, 1};

float widthOf(const Component& inPart) { return inPart.GetRectTransform().Size().x; }

const char* letteringOf(Rank inRank)
{
    switch (inRank) {
    case Rank::Duel:
        return "OneOnOneWinText";
    case Rank::S:
        return "PerfectWinText";
    case Rank::A:
    case Rank::B:
    case Rank::C:
        return "WinText";
    case Rank::Lose:
        return "LoseText";
    }
    return "";
}

}

// Rank::S, for example, gives FontSprite/##/PerfectWinText, in which the current language then
// takes the place of ##.
std::string RankEffectManager::GetRankAssetPath(int inRank)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(Format("FontSprite/##/{}", letteringOf(Rank(inRank))),
                                                                  AssetPathUtil::TypeEnum::png));
}

std::string RankEffectManager::GetDeffenssiveRankTextFileName(bool inIsTelop)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(inIsTelop ? "##/ResultRankTelopText"
                                                                             : "##/ResultRankSmallText");
}

// Keeps the banner hidden until StartEffect, and fetches the canvas group that reset and play
// dereference.
void RankEffectManager::Initialize(std::function<void()> inCallback)
{
    GetGameObject().SetActive(false);
    m_callback = std::move(inCallback);
    m_backgroundCG = m_backgroundImage->GetComponent<CanvasGroup>();
}

void RankEffectManager::StartEffect(int inRank)
{
    // Looked up before anything changes, so that an unknown rank throws without disturbing an
    // announcement that is still running.
    const auto resources = Find(m_resourcesList, inRank, &RankResourcesData::RankId);
    if (!resources)
        throw std::out_of_range(Format("The banner has no rank {}", inRank));
    // Ends an earlier run, so that two never animate the same view. The new source is linked to
    // the destroy token, so the run also ends with the banner.
    m_playing.Cancel();
    m_playing = CancellationSource {DestroyToken()};
    GetGameObject().SetActive(true);
    reset(*resources);
    play(*resources, m_playing.Token()).Forget();
}

void RankEffectManager::reset(const RankResourcesData& inResources)
{
    // A cancelled run does not reach its own clean-up, so its sparkles may still be here.
    stopSparkles();
    m_backgroundImage->SetSprite(inResources.BackgroundSprite);
    m_backgroundImage->SetAlpha(0.5f);
    // With no height at first, the background opens vertically while play scales it to full size.
    m_backgroundImage->GetTransform().SetLocalScale({1, 0, 1});
    m_backgroundCG->SetAlpha(1);
    m_resultImage->SetSprite(m_resultSprite);
    m_resultImage->SetNativeSize();
    m_resultImage->SetAlpha(0);
    m_resultLightEffectImage->GetGameObject().SetActive(false);
    m_resultLightEffectImage->SetAlpha(0);
    m_rankImage->SetSprite(inResources.RankSprite);
    m_rankBackgroundCG->SetAlpha(0);
    // The emblem starts at three times its size and shrinks into place as it fades in.
    m_rankBackgroundCG->GetTransform().SetLocalScale(Vec3::ONE * EMBLEM_START_SCALE);

    // Lettering and emblem stand side by side, around the middle.
    const float emblemWidth = Rank(inResources.RankId) == Rank::Lose ? 0 : widthOf(*m_rankBackgroundCG);
    // With lettering 400 wide and an emblem of 100, the width is 500. The lettering is centred on
    // -50 and covers -250 to 150; the emblem is centred on 200 and covers 150 to 250. A loss
    // counts the emblem as 0, which leaves the lettering in the middle.
    const float width = widthOf(*m_resultImage) + emblemWidth;
    m_resultImage->GetRectTransform().SetAnchoredPosition({-emblemWidth / 2, 0});
    m_rankWrapGO->GetRectTransform().SetAnchoredPosition({widthOf(*m_resultImage) / 2, 0});
    m_wrapperRT->SetSize({width, m_wrapperRT->Size().y});
    // The pair waits one full width to the left, from where appendLettering slides it to 0.
    m_wrapperRT->SetAnchoredPosition({-width, 0});
}

// Takes the resources by value, because the coroutine goes on after StartEffect has returned.
Task<> RankEffectManager::play(RankResourcesData inResources, CancellationToken inToken)
{
    // Fade and scaling run together and the pause follows them: with a BackgroundInTime of 0.3 the
    // sound starts after 0.5 seconds at normal speed.
    co_await makeSequence()
        ->Append(Tweens::Fade(*m_backgroundImage, 1, m_tweenData.BackgroundInTime))
        ->Join(Tweens::Scale(m_backgroundImage->GetTransform(), Vec3::ONE, m_tweenData.BackgroundInTime))
        ->AppendInterval(SOUND_DELAY)
        ->Wait(inToken);
    MorvekSoundManager::PlaySe(inResources.ResultSE);

    const Shared<Sequence> result = makeSequence();
    if (Rank(inResources.RankId) == Rank::Lose)
        appendLettering(*result, m_tweenData.ResultLoseInTime);
    else
        appendWin(*result);
    // The flash is queued behind the emblem, but the sparkles start at once in a sequence of their
    // own. As children of the emblem's canvas group, which is still at alpha 0, they become
    // visible only as it fades in.
    if (Rank(inResources.RankId) == Rank::Duel || Rank(inResources.RankId) == Rank::S) {
        appendFlash(*result);
        startSparkles();
    }
    result->AppendInterval(m_tweenData.EffectEndWaitTime)
        ->Append(Tweens::Fade(*m_backgroundCG, 0, m_tweenData.BackgroundInTime));
    co_await result->Wait(inToken);

    GetGameObject().SetActive(false);
    stopSparkles();
    // The lettering serves one announcement, so SetRankAssets is due again before the next
    // StartEffect.
    m_resultImage->SetSprite(m_resultSprite = nullptr);
    // Calls a copy, because destroying the banner would also destroy m_callback while it runs.
    if (const std::function<void()> callback = m_callback) // it may destroy the banner
        callback();
}

Shared<Sequence> RankEffectManager::makeSequence() { return SpeedStream::OfPlayerSetting().MakeSequence(*this); }

void RankEffectManager::appendLettering(Sequence& ioSequence, float inSeconds)
{
    // Takes effect at once, while the sequence is still being built, so the fade runs from 0.5 to
    // 1.
    m_resultImage->SetAlpha(0.5f);
    ioSequence.Append(Tweens::Fade(*m_resultImage, 1, inSeconds)->SetEase(Ease::InCubic))
        ->Join(Tweens::MoveAnchoredX(*m_wrapperRT, 0, inSeconds)->SetEase(m_resultImageAC));
}

// The emblem is appended, so it starts once the lettering has arrived; its fade and its scaling
// then run side by side.
void RankEffectManager::appendWin(Sequence& ioSequence)
{
    appendLettering(ioSequence, m_tweenData.ResultWinInTime);
    ioSequence.Append(Tweens::Fade(*m_rankBackgroundCG, 1, m_tweenData.ResultRankInTime))
        ->Join(Tweens::Scale(m_rankBackgroundCG->GetTransform(), Vec3::ONE, m_tweenData.ResultRankInTime)
                   ->SetEase(m_rankAC));
}

void RankEffectManager::appendFlash(Sequence& ioSequence)
{
    const float seconds = m_tweenData.ResultLightEffectViewTime;
    const Ref<Image> lettering = m_resultImage;
    // The returned callbacks run long after appendFlash has returned, so they hold the lettering,
    // material and colour by value.
    const auto setLook = [lettering](Ref<Material> inMaterial, Color inColor) {
        return [=] {
            lettering->SetMaterial(inMaterial);
            lettering->SetColor(inColor);
        };
    };
    Image& sweep = *m_resultLightEffectImage;
    sweep.GetGameObject().SetActive(true);
    sweep.GetRectTransform().SetAnchoredPosition({-widthOf(sweep), 0});

    // Three tracks share the same time. With 1 second, the colour climbs to FLASH by 0.5 and is
    // back at black by 1, while the sweep crosses, fading in until 0.25, holding until 0.75 and
    // gone at 1. The last callback restores the default material and white, since the image is
    // used again.
    ioSequence.AppendCallback(setLook(m_resultOverlayMaterial, Color::BLACK))
        ->Append(Tweens::To<Color>([] { return Color::BLACK; },
                                   [lettering](Color color) { lettering->SetColor(color); }, FLASH, seconds / 2)
                     ->SetLoops(2, LoopType::Yoyo))
        ->Join(Tweens::MoveAnchoredX(sweep.GetRectTransform(), widthOf(sweep) - widthOf(*m_rankBackgroundCG), seconds))
        ->Join(Tweens::MakeSequence()
                   ->Append(Tweens::Fade(sweep, 0.5f, seconds / 4))
                   ->AppendInterval(seconds / 2)
                   ->Append(Tweens::Fade(sweep, 0, seconds / 4)))
        ->AppendCallback(setLook(nullptr, Color::WHITE));
}

void RankEffectManager::startSparkles()
{
    const float seconds = m_tweenData.ResultRankLightEffectTime;
    // Bound to m_rankWrapGO, the target by which stopSparkles ends it.
    const Shared<Sequence> sparkles = SpeedStream::OfPlayerSetting().MakeSequence(*m_rankWrapGO);
    for (const Vec2 position : m_rankLightEffectPositionArr) {
        // The list remembers each clone, so that stopSparkles can destroy it.
        GameObject& sparkle = *m_rankLightEffectGOList.emplace_back(
            &Clone(*m_rankLightEffectPrefab, &m_rankBackgroundCG->GetGameObject()));
        sparkle.SetActive(true);
        sparkle.GetRectTransform().SetAnchoredPosition(position);
        // Each sparkle waits for the one before it, while its own fade, turn and growth run
        // together: three positions at 1 second each make a round of 3 seconds.
        sparkles->Append(Tweens::Fade(*sparkle.GetComponent<Image>(), 1, seconds / 2)->SetLoops(2, LoopType::Yoyo))
            ->Join(Tweens::Rotate(sparkle.GetTransform(), {0, 0, 90}, seconds))
            ->Join(Tweens::Scale(sparkle.GetTransform(), Vec3::ONE * 3, seconds));
    }
    // Repeats without end, so only stopSparkles or the end of its target finishes it.
    sparkles->SetLoops(-1);
}

void RankEffectManager::stopSparkles()
{
    // The tweens go first, as they would otherwise keep moving objects that are being destroyed.
    // The exchange empties the list, so a second call finds nothing to do.
    Tweens::Kill(*m_rankWrapGO);
    for (const Ref<GameObject>& sparkle : std::exchange(m_rankLightEffectGOList, {}))
        Destroy(sparkle);
}

}

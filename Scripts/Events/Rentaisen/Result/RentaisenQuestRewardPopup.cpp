/*
 * Stages the earnings of a series: a title band, large lettering for won or lost, the reward
 * window, and a special telop if one was loaded. Initialisation sets the start state and hands
 * over the data, SetLoadAssets lists the pictures and remembers the outcome, and StartEffect
 * awaits the parts one after another. It must run only once the listed assets have arrived, as the
 * lettering and the telop come from them.
 */
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestRewardPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestRewardWindow.h"
#include "Scripts/Events/Rentaisen/Result/ResultSpecialRewardGetTelop.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(RentaisenQuestRewardTitle, m_backgroundImage, m_titleTextImage, m_titleTextEffectImage)
VIEW(RentaisenQuestRewardDifficultyResult, m_textImage, m_textEffectImage, m_saturatedLineworkImage, m_whiteImage)
VIEW(RentaisenQuestRewardPopup, m_rewardTitle, m_rewardDifficultyResult, m_rewardWindow, m_backgroundGO)

namespace {

using AssetType = AssetPathUtil::TypeEnum;

constexpr float SCREEN_FADE_SECONDS = 0.1f;

void setScale(Image& ioImage, float inScale) { ioImage.GetTransform().SetLocalScale(Vec3::ONE * inScale); }

Shared<Tween> scale(Image& ioImage, float inScale, float inSeconds)
{
    return Tweens::Scale(ioImage.GetTransform(), Vec3::ONE * inScale, inSeconds);
}

}

// ---- The title.

void RentaisenQuestRewardTitle::Initialize()
{
    // No width but full height, so that StartEffect opens the band sideways.
    m_backgroundImage->GetTransform().SetLocalScale({0, 1, 1});
    m_titleTextImage->SetAlpha(0);
    m_titleTextEffectImage->SetAlpha(0);
    setScale(*m_titleTextEffectImage, 1.3f);
}

Task<> RentaisenQuestRewardTitle::StartEffect(CancellationToken inToken)
{
    // The effect copy shrinks onto the title's place while fading in, the plain title appears in
    // one step, and the copy then swells and fades away from it. Altogether this takes 0.15 + 0.2
    // + 0.2 + 0.3 + 0.5 = 1.35 seconds, the last half second being a pause before the result.
    return Tweens::MakeSequence()
        ->Append(Tweens::Scale(m_backgroundImage->GetTransform(), Vec3::ONE, 0.15f)->SetEase(Ease::InCirc))
        ->AppendInterval(0.2f)
        ->Append(scale(*m_titleTextEffectImage, 1, 0.2f))
        ->Join(Tweens::Fade(*m_titleTextEffectImage, 1, 0.2f))
        ->AppendCallback([this] { m_titleTextImage->SetAlpha(1); })
        ->Append(scale(*m_titleTextEffectImage, 1.45f, 0.3f))
        ->Join(Tweens::Fade(*m_titleTextEffectImage, 0, 0.3f))
        ->AppendInterval(0.5f)
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

// ---- Won or lost.

void RentaisenQuestRewardDifficultyResult::SetLoadAssets(std::vector<Asset>& ioAssetList,
                                                         const RentaisenQuestRewardPopupArguments& inArguments)
{
    // Kept because StartEffect gets no arguments and has to choose between the two animations.
    m_isBattleWin = inArguments.IsBattleWin;
    const std::string name =
        RentaisenData::GetResultTitleName(m_isBattleWin, inArguments.Difficulty, inArguments.ImageId);
    // A bonus stage finds its picture by the season path, other fields by the event map path.
    // Either path then has its language placeholder replaced.
    const std::string path = inArguments.Data->IsBonusStageSally()
        ? RentaisenData::GetSeasonTypeAssetbundlePath(name, AssetType::png)
        : AssetPathUtil::EventMapPath(name, AssetType::png);
    ioAssetList.emplace_back(LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(path), m_title);
}

Task<> RentaisenQuestRewardDifficultyResult::StartEffect(CancellationToken inToken)
{
    // The loader fills m_title, so this must not run before the asset listed in SetLoadAssets has
    // been delivered.
    m_textImage->SetSprite(m_title);
    m_textEffectImage->SetSprite(m_title);
    m_textImage->SetAlpha(0);
    m_textEffectImage->SetAlpha(0);
    m_textImage->GetGameObject().SetActive(true);
    m_textEffectImage->GetGameObject().SetActive(true);
    // The rays belong to a victory only; setting the flag both ways also switches them off for a
    // defeat.
    m_saturatedLineworkImage->GetGameObject().SetActive(m_isBattleWin);
    GetGameObject().SetActive(true);
    return m_isBattleWin ? showWon(std::move(inToken)) : showLost(std::move(inToken));
}

Task<> RentaisenQuestRewardDifficultyResult::showWon(CancellationToken inToken)
{
    startRays();
    m_textEffectImage->SetAlpha(0.65f);
    setScale(*m_textEffectImage, 1.6f);
    // The copy drops from 1.6 to normal size in 0.15 seconds. The white flash covers the moment
    // when the plain lettering switches on, and the copy then spreads to 1.3 while it fades.
    return Tweens::MakeSequence()
        ->Append(scale(*m_textEffectImage, 1, 0.15f))
        ->Join(Tweens::Fade(*m_textEffectImage, 0.6f, 0.15f))
        ->AppendCallback([this] {
            playWhiteFlash();
            m_textImage->SetAlpha(1);
        })
        ->Append(scale(*m_textEffectImage, 1.3f, 0.35f))
        ->Join(Tweens::Fade(*m_textEffectImage, 0, 0.35f))
        ->SetTarget(this)
        ->Wait(std::move(inToken), TweenCancel::Complete);
}

Task<> RentaisenQuestRewardDifficultyResult::showLost(CancellationToken inToken)
{
    constexpr float FALL = 30;
    RectTransform& text = m_textImage->GetRectTransform();
    // The resting height has to be read before the text is lifted. With a rest at y 10 the text
    // starts at 40 and falls back to 10; read after the lift, it would stay 30 too high.
    const float height = text.AnchoredPosition().y;
    text.SetAnchoredPosition({text.AnchoredPosition().x, height + FALL});
    m_textImage->SetAlpha(1);
    setScale(*m_textEffectImage, 1);
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredY(text, height, 0.15f))
        ->AppendCallback([this] {
            playWhiteFlash();
            m_textEffectImage->SetAlpha(0.95f);
        })
        ->Append(scale(*m_textEffectImage, 1.13f, 0.35f))
        ->Join(Tweens::Fade(*m_textEffectImage, 0, 0.35f))
        ->SetTarget(this)
        ->Wait(std::move(inToken), TweenCancel::Complete);
}

// They turn behind the letters for a while, and nobody waits for them.
void RentaisenQuestRewardDifficultyResult::startRays()
{
    Image& rays = *m_saturatedLineworkImage;
    setScale(rays, 1.2f);
    rays.SetAlpha(0.8f);
    Tweens::Rotate(rays.GetTransform(), {0, 0, 42}, 7.5f)->SetTarget(this);
    scale(rays, 1.1f, 4)->SetTarget(this);
    // The fades last 3 + 1.5 + 2 = 6.5 seconds: out, back to 0.6, and out for good. The rays are
    // therefore invisible before their turn of 7.5 seconds stops.
    Tweens::MakeSequence()
        ->Append(Tweens::Fade(rays, 0, 3))
        ->Append(Tweens::Fade(rays, 0.6f, 1.5f))
        ->Append(Tweens::Fade(rays, 0, 2))
        ->SetTarget(this);
}

void RentaisenQuestRewardDifficultyResult::playWhiteFlash()
{
    m_whiteImage->GetGameObject().SetActive(true);
    m_whiteImage->SetAlpha(1);
    // Nobody awaits the flash, so it switches its own image off when it has faded.
    Tweens::Fade(*m_whiteImage, 0, 0.1f)->SetTarget(this)->OnComplete([this] {
        m_whiteImage->GetGameObject().SetActive(false);
    });
}

// ---- The whole.

Task<> RentaisenQuestRewardPopup::onInitialize(Shared<RentaisenQuestRewardPopupArguments> inArguments,
                                               CancellationToken)
{
    m_rewardTitle->Initialize();
    // The window needs the data before SetLoadAssets is called, because its reward content reads
    // the reward list to know what to load.
    m_rewardWindow->Initialize(inArguments->Data);
    return {};
}

void RentaisenQuestRewardPopup::SetLoadAssets(std::vector<Asset>& ioAssetList)
{
    m_rewardDifficultyResult->SetLoadAssets(ioAssetList, *m_arguments);
    m_rewardWindow->SetLoadAssets(ioAssetList);
    RentaisenData& data = *m_arguments->Data;
    // The telop needs a bonus stage and a gauge gain of at least 1. Otherwise its reference stays
    // unset, and StartEffect ends with the window.
    if (!data.HasBonusStage || data.SettleUp->takeout->gauge < 1)
        return;
    ioAssetList.emplace_back(AssetPathUtil::EventMapPath("Result/ResultSpecialRewardGetTelop", AssetType::prefab),
                             [this, &data](GameObject& prefab) {
                                 m_resultSpecialRewardGetTelop =
                                     Clone(prefab, &GetGameObject()).GetComponent<ResultSpecialRewardGetTelop>();
                                 m_resultSpecialRewardGetTelop->Initialize(data);
                             });
    // This callback uses the telop that the prefab's callback creates, so the prefab has to be
    // listed, and delivered, before the icon.
    ioAssetList.emplace_back(RentaisenData::GetSeasonTypeAssetbundlePath("SpecialIcon", AssetType::png),
                             [this](Sprite* icon) { m_resultSpecialRewardGetTelop->SetIcon(icon); });
}

Task<> RentaisenQuestRewardPopup::StartEffect(CancellationToken inToken)
{
    // The background is up before the screen fades in, so that the fade already reveals this
    // popup.
    m_backgroundGO->SetActive(true);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, SCREEN_FADE_SECONDS);
    co_await m_rewardTitle->StartEffect(inToken);
    co_await m_rewardDifficultyResult->StartEffect(inToken);
    co_await m_rewardWindow->StartEffect(inToken);
    if (m_resultSpecialRewardGetTelop)
        co_await m_resultSpecialRewardGetTelop->StartEffects(inToken);
}

}

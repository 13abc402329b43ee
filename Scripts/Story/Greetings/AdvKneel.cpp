/*
 * Shows one picture in a row of views by fading between two layers that both carry it.
 * SetAssetLoad fetches the kneel data first, since the lines, the picture and the views are read
 * from it. PlayAdv then goes from view to view: crossFade swaps the layers, so that m_shownLayer
 * is the one the next move acts on, and showMessageWindow speaks the lines in between. Only the
 * standing style has lines for the face view; without them that view is left out.
 */
#include "Scripts/Story/Greetings/AdvKneel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/KneelBaseData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Story/Greetings/AdvKneelParam.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/StoryAssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

VIEW(AdvKneel)
VIEW(AdvKneelParam, StartCrossFadeDelayTime, StartCrossFadeTime, ZoomUpCrossFadeDelayTime, ZoomUpCrossFadeTime,
     ZoomUpDelayTime, ZoomUpEaseTypeOther, ZoomUpEaseTypeDagger, BustShotCrossFadeDelayTime, BustShotCrossFadeTime,
     BustShotDelayTime, BustShotMessageDelayTime, FaceCrossFadeDelayTime, FaceCrossFadeTime, FaceMessageDelayTime,
     EndCrossFadeDelayTime, EndCrossFadeTime, EndFadeDelayTime, EndFadeTime, EndDelayTime, BackLayer, FrontLayer,
     BackLayerCharacterImg, FrontLayerCharacterImg)

const ComponentType& AdvKneelData::SceneType() const { return AdvKneel::StaticType(); }

namespace {

constexpr float SWORD_WINDOW_FADE_DURATION = 1;

// These swords may have a second, smaller picture for devices with small textures.
constexpr std::array REDUCED_PICTURE_SWORD_IDS {9, 10, 65, 66, 136, 137, 138, 139, 140, 141, 152, 153, 162, 194};
constexpr int REDUCED_TEXTURE_SIZE = 2048;
// Makes up for the smaller picture, as the same scale and position are applied to both: a side of
// 2048 is laid out as 2048 * 1.40625 = 2880.
constexpr float REDUCED_PICTURE_EXPANSION = 1.40625f;

CanvasGroup& groupOf(GameObject& inLayer) { return inLayer.GetOrAddComponent<CanvasGroup>(); }

void deform(RectTransform& inTargetRT, Vec3 inScale, Vec2 inPosition)
{
    inTargetRT.SetLocalScale(inScale);
    inTargetRT.SetAnchoredPosition(inPosition);
}

}

void AdvKneel::SetAssetLoad(AssetList& ioAssetList)
{
    m_kneelData = PlayerData::Current().KneelData;
    if (!m_kneelData)
        throw std::logic_error("The secretary has no kneel greeting");
    addLines(ioAssetList);
    // showPicture reaches the layers through m_advKneelParam, so this prefab must be in place by
    // the time the picture arrives.
    addPiece(ioAssetList, GetAdvPrefabPath(AssetData::Adv::Kneel::ADV_PREFAB), &AdvHandler::PostCharactersContentGO,
             m_advKneelParam);
    addPicture(ioAssetList);
    addParticles(ioAssetList, AssetData::Adv::Kneel::START_PARTICLE, m_startSakuraParticleGo);
    addParticles(ioAssetList, AssetData::Adv::Kneel::END_PARTICLE, m_endSakuraParticleGo);
    addWindow(ioAssetList, MessageWindowType::SwordMessage, m_swordMessageWindow);
}

void AdvKneel::addLines(AssetList& ioAssetList)
{
    const int swordId = m_kneelData->SwordId;
    m_kneelLine.AddAssetLoad(ioAssetList, VoicePathUtil::ANNIVERSARY, swordId,
                             CalcElapsedDay::ServiceAnniversaryVoiceID());
    if (!m_kneelData->isEffectStyleStanding())
        return;
    const int anniversaryId = PlayerData::Current().AnniversaryEffectData->anniversary_id;
    // The lines come from the second category listed for the anniversary. With no rows the list
    // stays empty, and PlayAdv skips the face view.
    const auto rows =
        VoiceMasterTable::GetDataList(swordId, AnniversaryVoiceMasterTable::GetCategoryList(anniversaryId).at(1));
    // Without the reserve a growing vector would move its lines and leave the loads writing to the
    // old places. With 3 rows there is room for 3 from the start, and none may be added beyond
    // that.
    m_standingLines.reserve(rows.size()); // their voices are written into them later
    for (const VoiceMaster* row : rows)
        m_standingLines.emplace_back().AddAssetLoad(ioAssetList, VoicePathUtil::ANNIVERSARY, swordId, row);
}

void AdvKneel::addPicture(AssetList& ioAssetList)
{
    const int swordId = m_kneelData->SwordId;
    const std::string reducedPath =
        SwordData::GetSpritePath(swordId, Format("{}_{}", SwordData::SPRITE_TALK_KNEEL, REDUCED_TEXTURE_SIZE));
    // Sword 9 on a device whose largest texture is 2048 gets the reduced picture if that file
    // exists; with 4096, or for sword 11, the full one is taken.
    const bool isReduced = Contains(REDUCED_PICTURE_SWORD_IDS, swordId)
        && Screen::LargestTexture() <= REDUCED_TEXTURE_SIZE
        && AssetBundleManager::Instance()->AssetPathExists(reducedPath);
    ioAssetList.emplace_back(
        isReduced ? reducedPath : SwordData::GetSpritePath(swordId, SwordData::SPRITE_TALK_KNEEL),
        [this, isReduced](Sprite& asset) { showPicture(asset, isReduced ? REDUCED_PICTURE_EXPANSION : 1); });
}

// The images keep this scale and position for the whole scene; later views change the layer around
// them, so the two combine. The back layer counts as shown although its alpha is 0, because
// adventSword fades it in without a swap.
void AdvKneel::showPicture(Sprite& inSprite, float inExpansion)
{
    for (const Ref<Image>& image : {m_advKneelParam->BackLayerCharacterImg, m_advKneelParam->FrontLayerCharacterImg}) {
        image->SetSprite(&inSprite);
        RectTransform& rect = image->GetRectTransform();
        deform(rect, m_kneelData->MainScale, m_kneelData->MainPos);
        rect.SetSizeDelta(inSprite.Size() * inExpansion);
    }
    m_shownLayer = m_advKneelParam->BackLayer;
    m_hiddenLayer = m_advKneelParam->FrontLayer;
    groupOf(*m_shownLayer).SetAlpha(0);
    groupOf(*m_hiddenLayer).SetAlpha(0);
}

// The reference is held until the prefab arrives, so outParticles must be a variable that lives
// that long, such as a member. The particles stay inactive until PlayAdv needs them.
void AdvKneel::addParticles(AssetList& ioAssetList, std::string_view inName, Ref<GameObject>& outParticles)
{
    addPiece(ioAssetList, GetAdvPrefabPath(inName), &AdvHandler::PostCharactersContentGO,
             [&outParticles](GameObject& particles) {
                 outParticles = &particles;
                 particles.SetActive(false);
             });
}

Task<> AdvKneel::PlayAdv(CancellationToken inToken)
{
    const Ref<AdvKneelParam> param = m_advKneelParam;
    m_swordMessageWindow->CanvasGroup().SetAlpha(0);
    co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    co_await adventSword(inToken);
    co_await weaponZoomUp(inToken);
    co_await bustShot(inToken);
    co_await showMessageWindow({m_kneelLine}, param->BustShotMessageDelayTime, inToken);
    if (!m_standingLines.empty()) {
        co_await crossFade(m_kneelData->FaceScale, m_kneelData->FaceMoveStartPos, param->FaceCrossFadeTime,
                           param->FaceCrossFadeDelayTime, inToken);
        co_await showMessageWindow(m_standingLines, param->FaceMessageDelayTime, inToken);
    }
    // Left out only for a standing sword without lines, which stays in the bust view to the end.
    // Scale 1 at position 0 leaves just the picture's own MainScale and MainPos.
    if (!m_kneelData->isEffectStyleStanding() || !m_standingLines.empty())
        co_await crossFade(Vec3::ONE, Vec2::ZERO, param->EndCrossFadeTime, param->EndCrossFadeDelayTime, inToken);
    m_endSakuraParticleGo->SetActive(true);
    co_await Delay(param->EndFadeDelayTime, inToken);
    co_await fadeScreen(SceneFadeType::Out, param->EndFadeTime, inToken);
    co_await Delay(param->EndDelayTime, inToken);
}

Task<> AdvKneel::adventSword(CancellationToken inToken)
{
    m_startSakuraParticleGo->SetActive(true);
    return Tweens::Fade(groupOf(*m_shownLayer), 1, m_advKneelParam->StartCrossFadeTime)
        ->SetDelay(m_advKneelParam->StartCrossFadeDelayTime)
        ->Wait(std::move(inToken));
}

Task<> AdvKneel::weaponZoomUp(CancellationToken inToken)
{
    const Ref<AdvKneelParam> param = m_advKneelParam;
    co_await crossFade(m_kneelData->TopScale, m_kneelData->TopMoveStartPos, param->ZoomUpCrossFadeTime,
                       param->ZoomUpCrossFadeDelayTime, inToken);
    // Taken after the crossfade, whose swap decides which layer is shown; taken earlier, it would
    // be the one that fades out.
    RectTransform& layer = m_shownLayer->GetRectTransform();
    const Vec2 end = m_kneelData->TopMoveEndPos;
    const float seconds = m_kneelData->TopMoveTime;
    // The end value has two meanings. With (1.5, 1.2) a dagger type is scaled to 1.5 by 1.2 and
    // not moved, while the other types move to that position and keep their scale.
    const Shared<Tween> move = m_kneelData->isAnimationTypeDagger()
        ? Tweens::Scale(layer, {end.x, end.y, 1}, seconds)->SetEase(param->ZoomUpEaseTypeDagger)
        : Tweens::MoveAnchored(layer, end, seconds)->SetEase(param->ZoomUpEaseTypeOther);
    co_await move->SetDelay(param->ZoomUpDelayTime)->Wait(inToken);
}

Task<> AdvKneel::bustShot(CancellationToken inToken)
{
    co_await crossFade(m_kneelData->BustScale, m_kneelData->BustMoveStartPos, m_advKneelParam->BustShotCrossFadeTime,
                       m_advKneelParam->BustShotCrossFadeDelayTime, inToken);
    co_await Tweens::MoveAnchored(m_shownLayer->GetRectTransform(), m_kneelData->BustMoveEndPos,
                                  m_kneelData->BustMoveTime)
        ->SetDelay(m_advKneelParam->BustShotDelayTime)
        ->Wait(inToken);
}

// The old layer starts to go at once and the new one comes after the delay: a fade of 1 with a
// delay of 0.5 lasts 1.5 seconds in all. A delay longer than the fade leaves a gap with neither
// layer in sight.
Task<> AdvKneel::crossFade(Vec3 inScale, Vec2 inPosition, float inFadeTime, float inDelayTime,
                           CancellationToken inToken)
{
    std::swap(m_shownLayer, m_hiddenLayer);
    // The layer coming in has alpha 0, so its jump to the new view goes unseen.
    deform(m_shownLayer->GetRectTransform(), inScale, inPosition);
    return Tweens::MakeSequence()
        ->Insert(inDelayTime, Tweens::Fade(groupOf(*m_shownLayer), 1, inFadeTime))
        ->Insert(0, Tweens::Fade(groupOf(*m_hiddenLayer), 0, inFadeTime))
        ->Wait(std::move(inToken));
}

// The window stays up from the first line to the last. The lines are taken by value because they
// must outlive the waits in here, even when the caller passes a temporary list.
Task<> AdvKneel::showMessageWindow(Lines inLines, float inDelayTime, CancellationToken inToken)
{
    co_await m_swordMessageWindow->Fade(1, SWORD_WINDOW_FADE_DURATION)->SetDelay(inDelayTime)->Wait(inToken);
    for (const SwordLine& line : inLines) {
        co_await waitForSpokenLine(m_swordMessageWindow, line, inToken);
        m_swordMessageWindow->Reset();
    }
    co_await m_swordMessageWindow->Fade(0, SWORD_WINDOW_FADE_DURATION)->Wait(inToken);
}

}

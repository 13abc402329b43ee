/*
 * Shows the canvas that opens a battle, in a usual, a Rentaisen and a defensive form. SetAssetLoad
 * queues each asset together with the member it belongs to, and StartEffect needs those members
 * filled before it calls placeCanvas. That shared step creates the canvas, hooks up its end
 * callback and calls the virtual initTopUiSettings, where the forms differ. The canvas outlives
 * StartEffect: its title line can still be changed and the whole be hidden, until EndAnimation
 * plays it out and DestroyStartBattle removes it.
 */
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/ClosingAnimation.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Battle/Views/BattleStartCanvas.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

namespace {

using Formation = PreBattle::FormationData;

constexpr auto PREFAB = AssetPathUtil::TypeEnum::prefab;

// Null when there is no PreBattle; the helpers below accept that null, so callers pass the result
// on unchecked.
const Formation* findFormation(const Ref<PreBattle>& inPreBattle, int inId)
{
    return inPreBattle ? inPreBattle->GetFormationData(BattleData::FormationIdEnum(inId)) : nullptr;
}

// A formation with DisadvantageId 4 is beaten by 4 and by no other id; a missing formation is
// beaten by none.
bool isBeatenBy(const Formation* inFormation, int inOtherId)
{
    return inFormation && int(inFormation->DisadvantageId) == inOtherId;
}

// Picture and name are independent: without a sprite the image is hidden, yet the name still shows
// if the formation is known.
void showFormation(Image& ioImage, Text& ioName, const Ref<Sprite>& inSprite, const Formation* inFormation)
{
    ioImage.GetGameObject().SetActive(bool(inSprite));
    ioImage.SetSprite(inSprite);
    ioName.SetText(inFormation ? inFormation->ShortName : "");
}

}

void BattleEffectStartBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // A formation with no image file name queues nothing, so its sprite stays empty and
    // showFormation later hides the image.
    const auto addFormation = [&](const char* inSide, int inId, Ref<Sprite>& outSprite) {
        if (!BattleData::GetFormationNameImageFileName(BattleData::FormationIdEnum(inId)).empty())
            ioAssetList.emplace_back(spritePath(Format("UI/BattleStart/TextureSprite/Formation_{}_{}", inSide, inId)),
                                     outSprite);
    };
    ioAssetList.emplace_back(prefabPath("UI/BattleStart/BattleStartCanvas"), m_battleStartCanvasPrefab);
    // An empty path means no voice; it must not reach the list as an asset.
    if (const std::string voice = getBattleStartVoicePath(); !voice.empty())
        ioAssetList.emplace_back(voice, m_battleStartVoice);
    addFormation("Sword", m_battleTurnData->PlayerFormationId, m_playerFormationSprite);
    addFormation("Enemy", m_battleTurnData->EnemyFormationId, m_enemyFormationSprite);
}

std::string BattleEffectStartBattle::getBattleStartVoicePath() const
{
    // The first entry of the dictionary speaks, so the dictionary must not be empty, even when the
    // turn names its own voice file.
    const SwordStatusData& speaker = *m_battleTurnData->SwordStatusDataDic.First().second;
    // A voice file named by the turn data wins over the usual call. That one is looked up by
    // BaseId, the usual one by SwordId.
    if (!m_battleTurnData->BattleVoice.empty())
        return VoicePathUtil::GetVoicePathFromFileName(VoicePathUtil::BATTLE, speaker.BaseId,
                                                       m_battleTurnData->BattleVoice);
    const bool isSparring = battle().BattleType == BattleBase::BattleTypeEnum::Practice;
    return BattleData::GetSwordVoicePath(VoicePathUtil::BATTLE, speaker.SwordId,
                                         isSparring ? VoiceCategory::PRACTICE_START : VoiceCategory::BATTLE_START);
}

Task<> BattleEffectStartBattle::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // The canvas comes first, because it sets m_mainAnimator and the formation flags; the voice
    // clip is in place before the animator is driven.
    placeCanvas();
    m_mainAnimator->SetBool("BattleStartFlg", true);
    m_battleStartCanvasClass->StartVoiceObject->clip = m_battleStartVoice;
    inSpeed.Drive(m_mainAnimator);
    co_await waitForPlaying(inToken);

    // Just the opening banner and the situation display go. The canvas itself stays active, since
    // later phases write their titles on it.
    m_battleStartCanvasClass->BattleStartGo->SetActive(false);
    m_battleStartCanvasClass->SituationGoGo->SetActive(false);
    // The tutorial is awaited, so this effect isn't over until the player is through with it. It
    // needs a quest map as well as the flag.
    if (battle().IsMainTutorialAvailable && battle().QuestMapClass)
        co_await battle().QuestMapClass->ShowBattleStartTutorial(inToken);
}

// The order matters: the canvas class must be set before the title can be cleared, and both it and
// the animator before initTopUiSettings, which uses them unchecked.
void BattleEffectStartBattle::placeCanvas()
{
    GameObject& canvas = battle().InstantiatePrefabToCanvas(*m_battleStartCanvasPrefab);
    m_battleStartCanvasClass = canvas.GetComponent<BattleStartCanvas>();
    m_battleStartCanvasClass->EndDelegate = endCallback();
    m_mainAnimator = canvas.GetComponent<Animator>();
    SetBattleStartSelectFormationText("");
    initTopUiSettings();
    m_battleStartCanvasClass->SelectFormationText->GetGameObject().SetActive(true);
}

void BattleEffectStartBattle::initTopUiSettings()
{
    const Formation* const player = findFormation(battle().PreBattleClass, m_battleTurnData->PlayerFormationId);
    const Formation* const enemy = findFormation(battle().PreBattleClass, m_battleTurnData->EnemyFormationId);
    // The advantage is read from the enemy's side: if the player has formation 2 and the enemy's
    // DisadvantageId is 2, AdvFlg is true. DisaFlg asks the same the other way round. With
    // neither, both are false.
    m_mainAnimator->SetBool("AdvFlg", isBeatenBy(enemy, m_battleTurnData->PlayerFormationId));
    m_mainAnimator->SetBool("DisaFlg", isBeatenBy(player, m_battleTurnData->EnemyFormationId));
    const BattleStartCanvas& canvas = *m_battleStartCanvasClass;
    showFormation(*canvas.PlayerFormationImage, *canvas.PlayerFormationText, m_playerFormationSprite, player);
    showFormation(*canvas.EnemyFormationImage, *canvas.EnemyFormationText, m_enemyFormationSprite, enemy);
}

Task<> BattleEffectStartBattle::EndAnimation(CancellationToken inToken)
{
    return PlayClosingAnimation(m_mainAnimator, std::move(inToken));
}

// Does nothing until placeCanvas has run, so a title set earlier is lost, not kept for later.
void BattleEffectStartBattle::SetBattleStartSelectFormationText(const std::string& inText) const
{
    if (m_battleStartCanvasClass)
        m_battleStartCanvasClass->SelectFormationText->SetText(inText);
}

void BattleEffectStartBattle::SetActiveStartCanvas(bool inIsActive) const
{
    if (m_battleStartCanvasClass)
        m_battleStartCanvasClass->GetGameObject().SetActive(inIsActive);
}

void BattleEffectStartBattle::DestroyStartBattle()
{
    if (!m_battleStartCanvasClass)
        return;
    // The animator is stopped before its canvas is destroyed. Without a canvas there is nothing to
    // undo, so a call before StartEffect does no harm.
    if (m_mainAnimator)
        m_mainAnimator->SetEnabled(false);
    Destroy(&m_battleStartCanvasClass->GetGameObject());
}

// Replaces the base list instead of adding to it: the canvas is all this form queues, so the voice
// and formation sprites stay empty.
void BattleEffectStartBattleRentaisen::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(AssetPathUtil::EventView("Battle/RentaisenBattleStartCanvas"), m_battleStartCanvasPrefab);
}

Task<> BattleEffectStartBattleRentaisen::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    placeCanvas();
    // EndAnimation uses this without a check, so StartEffect has to come before it.
    m_visibleAnimator = m_battleStartCanvasClass->GetComponent<VisibleAnimator>();
    inSpeed.Drive(m_mainAnimator);
    co_await m_visibleAnimator->Show(inToken);
    // The end is reported by hand once Show is done, where the other forms wait in waitForPlaying.
    endEffect();
}

Task<> BattleEffectStartBattleRentaisen::EndAnimation(CancellationToken inToken)
{
    return m_visibleAnimator->Hide(std::move(inToken));
}

void BattleEffectStartDefensiveBattle::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(m_canvasPath, m_battleStartCanvasPrefab);
}

// The default for the constructor's path; a caller with a banner of its own passes another path
// instead.
std::string BattleEffectStartDefensiveBattle::usualCanvas()
{
    return AssetPathUtil::GetAssetbundleEventDefensiveBattlePath("Battle/DefensiveBattleStartCanvas", PREFAB,
                                                                 SceneData::SCENE_QUESTMAP);
}

Task<> BattleEffectStartDefensiveBattle::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    placeCanvas();
    // Taking over the line-up's place among its siblings is what puts the banner behind it.
    // Without a line-up the canvas stays where it was placed.
    if (battle().BattleEffectMemberContentClass && lineUp().MemberContentClass)
        m_battleStartCanvasClass->GetGameObject().SetSiblingIndex(
            lineUp().MemberContentClass->GetGameObject().SiblingIndex());
    m_mainAnimator->SetBool("BattleStartFlg", true);
    inSpeed.Drive(m_mainAnimator);
    co_await waitForPlaying(inToken);
    m_battleStartCanvasClass->BattleStartGo->SetActive(false);
}

// Clears both flags, as no formations are compared here. The images and names are left as the
// prefab has them.
void BattleEffectStartDefensiveBattle::initTopUiSettings()
{
    m_mainAnimator->SetBool("AdvFlg", false);
    m_mainAnimator->SetBool("DisaFlg", false);
}

}

/*
 * Puts the player's secretary in the room and decides what he says. Load picks the pose, gathers
 * missing pictures and the voices into one batch, waits for it and lets reset swap the figure.
 * Pictures are kept by pose in m_outfits, while the list of random voices is built anew on each
 * Load. Touches and the idle timer share the touch count and its drawn threshold: an idle line
 * starts both afresh.
 */
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Random.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/HitFilter.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Room/SecretaryVoice.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/SwordClickHitTest.h"

namespace Morvek {

VIEW(HomeSecretary, m_button)

namespace {

// As large as it can be within its rectangle, without being stretched.
void fitToPicture(Image& ioFigure)
{
    RectTransform& rect = ioFigure.GetRectTransform();
    const Vec2 picture = ioFigure.GetSprite()->Size();
    // A picture of 400 by 800 in a rectangle of 300 by 800 gives the ratios 0.75 and 1. The
    // smaller one wins, and the figure becomes 300 by 600.
    const Vec2 room = rect.Size() / picture;
    rect.SetSize(picture * std::min(room.x, room.y));
}

}

void HomeSecretary::awake() { answer(m_button, &HomeSecretary::playTouchVoice); }

void HomeSecretary::setShown(bool inIsShown)
{
    GetGameObject().SetActive(inIsShown);
    // The component is switched along with its object because the touch mask asks IsEnabled, and
    // onEnable starts the idle time again.
    SetEnabled(inIsShown);
}

Task<> HomeSecretary::Load(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    // Remembers which state the picture is loaded for, so update can notice a repair. It is set
    // before the wait, so that a Load under way is not started again for the same repair.
    m_isHurt = HomeSceneUtil::SecretaryIsMoreThanMediumDamaged();
    const std::string pose = m_isHurt ? SwordData::PREFAB_COMMON_INJURY : player.GetClothesAssetPathName();
    // A std::map keeps references to its elements valid when others are added, so this one and the
    // callback's capture outlast the wait.
    Outfit& outfit = m_outfits[pose];
    // Emptied before the batch, whose callbacks fill it again as the clips arrive.
    m_randomVoiceClipList.clear();
    std::vector<Asset> assets;
    if (!outfit.prefab)
        assets.emplace_back(SwordData::GetPrefabPath(player.secretary, pose), outfit.prefab);
    if (!outfit.sprite) {
        assets.emplace_back(SwordData::GetSpritePath(player.secretary, pose),
                            [&outfit](Sprite* asset) { outfit.sprite = asset; });
    }
    addTouchVoiceLoads(assets);
    addSpecialVoiceLoads(assets);
    // If loading throws, reset is not reached and the figure that stood there before stays.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    reset(outfit);
}

// An injury replaces the everyday lines with a single one, but the anniversary and new year lines
// join in either state. The pick among them is even: with four clips in the list, each has a
// chance of one in four.
void HomeSecretary::addTouchVoiceLoads(std::vector<Asset>& ioAssets)
{
    const auto add = [&](std::string_view folder, int category) {
        SecretaryVoice::AddLoad(ioAssets, folder, category,
                                [this](Ref<AudioClip> voice) { m_randomVoiceClipList.push_back(voice); });
    };
    const HomeIndexApi& summary = HomeSceneUtil::HomeIndexApi();
    if (HomeSceneUtil::SecretaryIsMoreThanMediumDamaged()) {
        add(VoicePathUtil::HOME, VoiceCategory::HOME_INJURY1);
    } else {
        for (const int category : {VoiceCategory::HOME01, VoiceCategory::HOME02, VoiceCategory::HOME03})
            add(VoicePathUtil::HOME, category);
        if (KiwameManager::HasBack() && !KiwameManager::HasReturn())
            add(VoicePathUtil::RANK_MASTER, VoiceCategory::LEAVE_FOLLOW);
        // The effect may be absent, and a category below 1 adds no line.
        if (summary.furniture_effect && summary.furniture_effect->category >= 1)
            add(VoicePathUtil::HOME, summary.furniture_effect->category);
    }
    if (HomeSceneUtil::CanPlayUserAnniversaryVoice())
        add(VoicePathUtil::ANNIVERSARY, CalcElapsedDay::UserAnniversaryVoiceID());
    if (HomeSceneUtil::HasAnniversaryVoice())
        add(VoicePathUtil::ANNIVERSARY, CalcElapsedDay::ServiceAnniversaryVoiceID());
    if (summary.is_new_year_effect)
        add(VoicePathUtil::ANNIVERSARY, VoiceCategory::HAPPY_NEW_YEAR);
}

void HomeSecretary::addSpecialVoiceLoads(std::vector<Asset>& ioAssets)
{
    // A line that is not freed adds no load. Callers need no check of their own for a voice that
    // stays empty, as play passes over it.
    const auto addIfFreed = [&](uint64_t bit, int category, Ref<AudioClip>& voice) {
        if (FalroLevelData::IsFreed(PlayerData::Current().secretary_special_voice_status, bit))
            SecretaryVoice::AddLoad(ioAssets, VoicePathUtil::FALRO_LEVEL, category, voice);
    };
    addIfFreed(FalroLevelData::HOME_EVENT_START, VoiceCategory::FALRO_HOME_EVENT_START, m_falroVoiceEventStart);
    addIfFreed(FalroLevelData::HEAVY_POKE,
               HomeSceneUtil::SecretaryIsMoreThanMediumDamaged() ? VoiceCategory::FALRO_HOME_HEAVY_POKE_INJURY
                                                                 : VoiceCategory::FALRO_HOME_HEAVY_POKE,
               m_heavyPokeVoice);
    if (ForgeSituationManager::GetFinishedCount() > 0)
        addIfFreed(FalroLevelData::COMPLETION_FORGE, VoiceCategory::FALRO_HOME_COMPLETION_FORGE,
                   m_falroVoiceCompletionForge);
    if (RepairSituationManager::GetFinishedCount() > 0)
        addIfFreed(FalroLevelData::COMPLETION_REPAIR, VoiceCategory::FALRO_HOME_COMPLETION_REPAIR,
                   m_falroVoiceCompletionRepair);
    SecretaryVoice::AddLoad(ioAssets, VoicePathUtil::HOME, VoiceCategory::HOME_LEAVING, m_idleVoice);
}

void HomeSecretary::reset(const Outfit& inOutfit)
{
    // The old figure goes only now, when the new assets are there, so the room is not empty during
    // the load.
    DestroyNow(m_secretaryGO);
    Image& figure = SwordFigure::Place(*inOutfit.prefab, inOutfit.sprite, GetGameObject());
    m_secretaryGO = &figure.GetGameObject();
    fitToPicture(figure);
    SwordFigure::TintForRoom(figure);
    m_heavyPokeRand = Random::Range(HEAVY_POKE_MIN, HEAVY_POKE_MAX);

    // The mask is made from the picture just placed and belongs to this figure alone; a new
    // picture gets its own through the next reset.
    m_secretaryGO->AddComponent<HitFilter>().SetMask(
        [this, isSolid = SwordClickHitTest::MaskOf(figure)](Vec2 part) { return IsEnabled() && isSolid(part); });
}

void HomeSecretary::update()
{
    // The injured picture is out of date once the damage has been repaired, so figure and voices
    // are loaded again.
    if (m_isHurt && !HomeSceneUtil::SecretaryIsMoreThanMediumDamaged())
        HomeSceneUtil::Attempt(Load(DestroyToken())).Forget();
    m_idleSeconds += Time::UnscaledDelta();
    if (m_idleSeconds < IDLE_VOICE_SECONDS)
        return;
    // Cleared before the checks below, so a line that may not be played now is dropped, and the
    // next try comes a full 300 seconds later instead of in the next frame. Touches do not put the
    // timer back.
    m_idleSeconds = 0;
    if (!PlayerData::Current().CanPlayIdleVoice() || AdvManager::IsPlaying())
        return;
    resetHeavyPokeCount();
    play(m_idleVoice);
}

void HomeSecretary::PlayFirstVoice()
{
    const Shared<HomeSceneArguments>& arguments = HomeSceneUtil::Arguments();
    // With no start-up and no arguments that ask for a first voice, only the repair line is tried,
    // and he stays silent if it is empty.
    if (!HomeSceneUtil::NeedStartUp() && !(arguments && arguments->NeedPlayFirstVoice))
        play(m_falroVoiceCompletionRepair);
    else if (m_falroVoiceCompletionForge)
        play(m_falroVoiceCompletionForge);
    else
        playTouchVoice();
}

// With a threshold of 5, touches one to four bring a random line and the fifth the complaint,
// after which count and threshold start afresh. Without a complaint clip nothing is counted.
// PlayFirstVoice may end up here too, and that counts as a touch.
void HomeSecretary::playTouchVoice()
{
    // A new costume draws a new threshold, which the count may have passed already.
    if (m_heavyPokeVoice && ++m_heavyPokeCount >= m_heavyPokeRand) {
        play(m_heavyPokeVoice);
        resetHeavyPokeCount();
    } else if (!m_randomVoiceClipList.empty()) {
        // The upper bound is left out of the draw, so a list of four gives an index from 0 to 3.
        // An empty list must not get this far.
        play(m_randomVoiceClipList[Random::Range(0, int(m_randomVoiceClipList.size()))]);
    }
}

void HomeSecretary::resetHeavyPokeCount()
{
    m_heavyPokeRand = Random::Range(HEAVY_POKE_MIN, HEAVY_POKE_MAX);
    m_heavyPokeCount = 0;
    std::erase(m_randomVoiceClipList, m_heavyPokeVoice); // two lines may share a clip
}

void HomeSecretary::play(Ref<AudioClip> inVoice)
{
    if (inVoice)
        MorvekSoundManager::PlayVoice(inVoice, {}, true);
}

}

/*
 * Gives replay steps their common machinery: handing loading and playback on to child steps,
 * waiting for an animation to report its end, building the children that show what befell the
 * defenders, and managing wound voices and subtitles. Loading fills references that playback
 * dereferences later, so SetAssetLoad must have run, and its assets must have arrived, before
 * StartEffect. The end of an animation travels through one flag: endCallback clears it and
 * waitForPlaying polls it.
 */
#include "Scripts/Battle/Effects/BattleEffectBase.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectOneOnOne.h"
#include "Scripts/Battle/Effects/EffectParts.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectResurrection.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectScratch.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectSerious.h"
#include "Scripts/Battle/Effects/Wounds/BattleEffectSwordBreak.h"
#include "Scripts/Battle/Members/BattleSwordHelper.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Battle/Views/BattleSubtitle.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

namespace {

// Compares the two ends of one turn, so it holds just for the step from NOTHING to MINOR_INJURY. A
// sword that enters the turn with a minor injury, or leaves it in some other state, gives false.
bool reachesMinorInjury(const SwordStatusData& inMember)
{
    return inMember.TurnStartHPStatus() == BattleData::NOTHING
        && inMember.TurnEndHPStatus() == BattleData::MINOR_INJURY;
}

}

void BattleEffectBase::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    for (const Shared<BattleEffectBase>& child : m_battleEffectList)
        child->SetAssetLoad(ioAssetList);
}

Task<> BattleEffectBase::StartEffect(SpeedStream inSpeed, CancellationToken inToken)
{
    // Each child is awaited before the next begins, so the order of m_battleEffectList is the
    // order on the screen.
    for (const Shared<BattleEffectBase>& child : m_battleEffectList)
        co_await child->StartEffect(inSpeed, inToken);
}

BattleBase& BattleEffectBase::battle() { return *BattleBase::Instance(); }

BattleEffectMemberContent& BattleEffectBase::lineUp()
{
    const Shared<BattleEffectMemberContent>& lineUp = battle().BattleEffectMemberContentClass;
    // The throw is an operand of the conditional, so a missing line-up ends in an exception and
    // not in a null dereference.
    return lineUp ? *lineUp : throw std::logic_error("The battle has no line-up");
}

BattleSwordHelper& BattleEffectBase::viewOf(const SwordStatusData& inMember)
{
    return *lineUp().GetSwordHelper(inMember.PartyIndex());
}

void BattleEffectBase::showBattleSettingButton() { battle().BattleSettingButtonContent->SetActive(true); }

std::string BattleEffectBase::prefabPath(std::string_view inPath)
{
    return AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(inPath, AssetPathUtil::TypeEnum::prefab);
}

std::string BattleEffectBase::spritePath(std::string_view inPath)
{
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        AssetPathUtil::GetAssetbundleBattleEffectsBattlePath(inPath, AssetPathUtil::TypeEnum::png));
}

std::function<void()> BattleEffectBase::endCallback()
{
    // The callback holds a counted reference, which keeps the effect alive for as long as a view
    // still holds the callback.
    return [effect = Shared(this)] { effect->endEffect(); };
}

Task<> BattleEffectBase::waitForPlaying(CancellationToken inToken)
{
    // Polled once a frame. Nothing in this class sets the flag back to true, so it serves one
    // animation per effect; if endEffect is not called, only the token can end the wait.
    while (m_isEffectPlaying)
        co_await NextFrame(inToken);
}

void BattleEffectBase::createDefenderEffect()
{
    // This must be a copy: the erase below would otherwise take the enemies out of the turn's own
    // list, which the attacks go through to show their hits.
    SwordStatusList defenders = m_turnDataBase->DefenderStatusList;
    std::erase_if(defenders, [](const Shared<SwordStatusData>& defender) { return defender->IsEnemy; });
    // Separate loops group the children by kind and not by defender. If A and B are both scratched
    // and A also breaks, the list becomes scratch A, scratch B, break A.
    for (const Shared<SwordStatusData>& defender : defenders) {
        if (defender->DefenderData.Has(BattleData::SwordScratch))
            m_battleEffectList.push_back(Make<BattleEffectScratch>(defender));
    }
    for (const Shared<SwordStatusData>& defender : defenders)
        addBreakEffects(defender);
    for (const Shared<SwordStatusData>& defender : defenders) {
        // The effect is made for the entry of SeriousList, not for the defender that holds it, so
        // one defender can add several children or none.
        for (const Shared<SwordStatusData>& serious : defender->DefenderData.SeriousList)
            m_battleEffectList.push_back(Make<BattleEffectSerious>(serious));
    }
    // The flag alone is not enough, because the data is dereferenced to make the child.
    if (m_turnDataBase->Has(BattleData::OneOnOne) && m_battleTurnData->OneOnOneDataClass)
        m_battleEffectList.push_back(
            Make<BattleEffectOneOnOne>(*m_battleTurnData->OneOnOneDataClass, m_turnDataBase->TurnPositionDataClass));
}

void BattleEffectBase::addBreakEffects(const Shared<SwordStatusData>& inMember)
{
    // A sword with both flags gets its break first, and so is seen to break before it is restored.
    if (inMember->DefenderData.Has(BattleData::SwordBreak))
        m_battleEffectList.push_back(Make<BattleEffectSwordBreak>(inMember));
    if (inMember->DefenderData.Has(BattleData::Resurrection))
        m_battleEffectList.push_back(Make<BattleEffectResurrection>(inMember));
}

void BattleEffectBase::startPlayCharacterBackward() const
{
    lineUp().PlayAllCharacterBackward(m_turnDataBase->TurnPositionDataClass);
}

std::function<void()> BattleEffectBase::backwardCallback()
{
    return [effect = Shared(this)] { effect->startPlayCharacterBackward(); };
}

void BattleEffectBase::setAssetMinorInjuryVoice(std::vector<Asset>& ioAssetList, const SwordStatusList& inMembers)
{
    for (const Shared<SwordStatusData>& member : inMembers) {
        // The test for a known serial id keeps a member who is listed twice from being given a
        // second voice.
        if (member->IsEnemy || !reachesMinorInjury(*member) || m_minorInjuryVoiceDic.contains(member->SerialId))
            continue;
        // The random choice falls at loading, so the clip is settled before the hit is played.
        const std::string path =
            BattleData::GetSwordVoicePath(VoicePathUtil::BATTLE, member->SwordId, RandomMinorInjuryVoiceCategory());
        // The subscript creates the map entry that the asset will fill. A std::map keeps its
        // entries in place when more are inserted, so earlier targets stay valid. An empty path
        // creates no entry, and minorInjuryVoice then finds none.
        if (!path.empty())
            ioAssetList.emplace_back(path, m_minorInjuryVoiceDic[member->SerialId]);
    }
}

void BattleEffectBase::minorInjuryVoice(const SwordStatusData& inMember, BattleSwordHelper& ioView) const
{
    if (inMember.IsEnemy)
        return;
    AnimationVoice& player = *ioView.VoiceClipPlayer->DamageVoiceObject;
    // The player keeps its clip between hits. Once the view has had its cry, a later hit that is
    // not a first wound must empty the player, or the old cry would still be in it. Without a
    // loaded voice, both clip and flag stay as they are.
    if (!reachesMinorInjury(inMember)) {
        if (ioView.hasPlayedMinorInjuredVoice)
            player.clip = nullptr;
    } else if (const auto voice = Find(m_minorInjuryVoiceDic, inMember.SerialId)) {
        player.clip = *voice;
        ioView.hasPlayedMinorInjuredVoice = true;
    }
}

void BattleEffectBase::setSubtitleAssetLoad(std::vector<Asset>& ioAssetList)
{
    if (MorvekSpecifics::IsBattleSubtitleAvailable())
        ioAssetList.emplace_back(prefabPath("UI/Subtitle/BattleSubtitle"), m_subtitleGo);
}

void BattleEffectBase::playSubtitle(const std::string& inText, float inSeconds, const std::string& inName,
                                    float inStartDelay) const
{
    // The same condition guards the loading, so this return also prevents the use of a prefab that
    // was not requested.
    if (!MorvekSpecifics::IsBattleSubtitleAvailable())
        return;
    // The name identifies the overlay both when it is made and when it is destroyed. The closing
    // callback copies it, because the caller's string may be gone by the time the subtitle ends.
    MorvekSceneManager::Instance()
        ->GetPreFadeContents<BattleSubtitle>(*m_subtitleGo, inName)
        .Initialize(inText, inSeconds, inStartDelay,
                    [inName] { MorvekSceneManager::Instance()->DestroyPreFadeContents(inName); });
}

}

/*
 * Loads a scripted battle and replays it in answer to the states that the script names. The
 * "initialize" state makes the record, builds the effects from it, loads their assets in one batch
 * and sets up the view; the later states play those effects and so depend on it. Derived battles
 * add states of their own and run their turns through playTurn. In limited mode the record is
 * still made, but neither effects nor view, and bundleLoad adds only what an override asks for.
 */
#include "Scripts/Story/Battles/AbstractAdvBattle.h"

#include "Engine/Core/Time.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectCompanion.h"
#include "Scripts/Battle/Effects/Raid/BattleEffectRaid.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

// The part of AbstractAdvBattle that loads and plays; AdvBattleRecord.cpp makes the record.

VIEW(AbstractAdvBattle)

namespace {

constexpr float MOST_SECONDS_WITHOUT_VOICE = 1;

bool isLimitedLoad(AdvEntry inData)
{
    return std::ranges::any_of(inData.Json()["limited_load"].Elements(), [](const JsonValue& scene) {
        return scene.ToText() == MorvekSceneManager::Instance()->CurrentSceneName;
    });
}

// The first mark that matches decides, so the order counts when an attack carries several: with
// Companion it becomes a companion effect whatever else it has. An attack with none of these marks
// is a normal one.
Shared<BattleEffectBase> makeEffect(const TurnDataHakujinsen& inAttack, const Shared<BattleTurnData>& ioBattle)
{
    if (inAttack.Has(BattleData::Companion))
        return Make<BattleEffectCompanion>(ioBattle);
    if (inAttack.Has(BattleData::RaidSelkaranSlash))
        return Make<BattleEffectRaidSelkaranSlash>(ioBattle);
    if (inAttack.Has(BattleData::RaidResurrectTeam))
        return Make<BattleEffectRaidResurrect>(ioBattle);
    if (inAttack.Has(BattleData::RaidBossAttack))
        return Make<BattleEffectRaidEnemyAttack>(ioBattle);
    if (inAttack.Has(BattleData::RaidEnemyDefeat))
        return Make<BattleEffectRaidEnemyDefeat>(ioBattle);
    return Make<BattleEffectNormalAttack>(ioBattle);
}

}

AbstractAdvBattle::AbstractAdvBattle() = default;
AbstractAdvBattle::~AbstractAdvBattle() = default;

Task<> AbstractAdvBattle::PlayEffect(AdvEntry inEntry, CancellationToken inToken)
{
    const std::string state = inEntry.Text("state");
    if (state == "initialize")
        return initialize(inEntry.Value("data"), inToken);
    if (state == "battle_start")
        return startBattle(inToken);
    if (state == "battle_start_hakujinsen")
        return playBattleEffect(m_hakujinsenStart, inToken);
    return {};
}

Task<> AbstractAdvBattle::initialize(AdvEntry inData, CancellationToken inToken)
{
    if (PlayerData::Current().IsSelectEventSally())
        PlayerData::Current().SetSallyType(SallyType::Normal); // or the event's driver would take the view
    // Must be known before createRecord, which leaves the attacks out in limited mode, and before
    // bundleLoad, which reads it too.
    m_isLimitedLoad = isLimitedLoad(inData);
    const JsonValue record = createRecord(inData);
    // Has to come before bundleLoad, which asks each of these effects for its assets.
    if (!m_isLimitedLoad)
        createEffects(record);

    std::vector<Asset> assets;
    bundleLoad(assets);
    if (!assets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    if (m_isLimitedLoad)
        co_return;
    // The view is made by the prefab's callback from bundleLoad, so it can't be used until the
    // assets are loaded.
    co_await view().InitializeBattleClass(inToken);
    lineUp().Setup();
}

void AbstractAdvBattle::createEffects(const JsonValue& inRecord)
{
    m_battleTurnData = Make<BattleTurnData>(inRecord);
    m_battleEffectMemberContent = Make<BattleEffectMemberContent>(m_battleTurnData);
    m_battleEffectStartBattle = Make<BattleEffectStartDefensiveBattle>(m_battleTurnData);
    m_hakujinsenStart = Make<BattleEffectStartHakujinsen>();
    // BattleTurnData hands out the attacks of its current turn, so the turn is set before they are
    // read. The lists are keyed from 1, as playTurn expects.
    for (int turn = 1; turn <= turnAmount(); ++turn) {
        m_battleTurnData->SetTurnNum(turn);
        // A copy, since each effect takes its attack out.
        for (const Shared<TurnDataHakujinsen>& attack : auto(m_battleTurnData->GetTurnDataHakujinsenList()))
            m_battleFirstEffectList[turn].push_back(makeEffect(*attack, m_battleTurnData));
    }
    // The loop leaves the data at the last turn; the replay begins with the first.
    m_battleTurnData->SetTurnNum(1);
}

void AbstractAdvBattle::bundleLoad(std::vector<Asset>& ioAssetList)
{
    if (m_isLimitedLoad)
        return;
    SwordInfoSprite::Current().SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleBattleEffectsBattlePath("UI/MainBattle/Battle", AssetPathUtil::TypeEnum::prefab),
        [battle = Ref(this)](GameObject& prefab) {
            // The battle may be gone by the time the prefab arrives, hence the check of the Ref.
            if (battle)
                battle->placeView(prefab);
        });
    m_battleEffectMemberContent->SetAssetLoad(ioAssetList);
    m_battleEffectStartBattle->SetAssetLoad(ioAssetList);
    m_hakujinsenStart->SetAssetLoad(ioAssetList);
    for (const auto& [turn, effects] : m_battleFirstEffectList) {
        for (const Shared<BattleEffectBase>& effect : effects)
            effect->SetAssetLoad(ioAssetList);
    }
}

void AbstractAdvBattle::placeView(GameObject& inPrefab)
{
    m_battleBase = ObjectUtil::InstantiatePrefabToObject<BattleBase>(inPrefab, GetGameObject());
    // Needs the data and the opening effect from createEffects, which ran before the loading
    // began.
    view().AdvSetupBattle(m_battleTurnData, m_battleEffectStartBattle);
}

BattleBase& AbstractAdvBattle::view() const { return *m_battleBase; }

BattleEffectMemberContent& AbstractAdvBattle::lineUp() const
{
    return m_battleEffectMemberContent ? *m_battleEffectMemberContent
                                       : throw AdvScriptError("The story's battle has no line-up");
}

Task<> AbstractAdvBattle::startBattle(CancellationToken inToken)
{
    co_await playBattleEffect(m_battleEffectStartBattle, inToken);
    // The line-up is handed to the view only once the opening effect is over.
    view().AdvSetMemberContent(m_battleEffectMemberContent);
}

// Needs the view and the effects that "initialize" made. The speed is read when the effect starts.
Task<> AbstractAdvBattle::playBattleEffect(Shared<BattleEffectBase> inEffect, CancellationToken inToken)
{
    return inEffect->StartEffect(view().Speed(), std::move(inToken));
}

Task<> AbstractAdvBattle::playTurn(int inBattleTurn, CancellationToken inToken)
{
    if (!m_battleTurnData)
        throw AdvScriptError("The story's battle has no turns");
    // The effects run strictly one after another. A turn without a list gets an empty one from
    // operator[], so it plays nothing.
    for (const Shared<BattleEffectBase>& effect : m_battleFirstEffectList[inBattleTurn])
        co_await playBattleEffect(effect, inToken);
}

Task<> AbstractAdvBattle::waitForVoice(CancellationToken inToken)
{
    // Waits for a voice to begin, not to end. The loop stops at the first frame with a voice, or
    // when the frame times add up to the limit: at 0.25 seconds a frame, after four frames.
    for (float waited = 0; waited < MOST_SECONDS_WITHOUT_VOICE && !MorvekSoundManager::IsPlayingVoice();
         waited += Time::Delta())
        co_await NextFrame(inToken);
}

}

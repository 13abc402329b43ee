/*
 * Plays a parry in place of an attack's own cut-in. Of() decides whether there is one and picks
 * who parries; the caller then loads the assets and starts the effect with its stroke prefab and
 * the attacker's figure. The canvas times the rest: its damage callback launches the stroke, and
 * its end state ends the effect.
 */
#include "Scripts/Battle/Effects/Ultimate/BattleEffectKiwameShortSword.h"

#include "Engine/Core/Random.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Views/AttackEffectContentCanvas.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordType.h"

namespace Morvek {

VIEW(ParryContentCanvas, PlayerGo, EnemyGo, EnemyAttackEffectGo, StartDamageEffectClass)

namespace {

// Ties the end state's behaviour to the canvas, whose EndDelegate is set when the effect starts.
const OnStateEnter<EndCanvas<ParryContentCanvas>> END_PARRY {"EndParryAnimSmb"};

}

Shared<BattleEffectKiwameShortSword> BattleEffectKiwameShortSword::Of(Shared<TurnDataBase> inTurn)
{
    // A copy, so that filtering leaves the turn's own defenders untouched.
    SwordStatusList able = inTurn->DefenderStatusList;
    std::erase_if(able, [](const Shared<SwordStatusData>& defender) {
        return defender->Symbol != int(SwordSymbolEnum::Kiwame) || defender->SwordType != SwordType::SHORT_SWORD;
    });
    if (!inTurn->Has(BattleData::KiwameShortSword) || able.empty())
        return {};
    // With three able defenders the index is 0, 1 or 2. The empty list was turned away above, as
    // it has nothing to pick.
    return Make<BattleEffectKiwameShortSword>(inTurn, able[size_t(Random::Range(0, int(able.size())))]);
}

void BattleEffectKiwameShortSword::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(prefabPath("Ultimate/Parry/ParryContentCanvas"), m_parryPrefab);
    m_chara.SetAssetLoad(ioAssetList, *m_defenderStatus);
}

Task<> BattleEffectKiwameShortSword::StartEffectKiwameShortSword(Ref<GameObject> inAttackEffectContentPrefab,
                                                                 BattleFigure inAttacker, SpeedStream inSpeed,
                                                                 CancellationToken inToken)
{
    lineUp().PlayCharacterForward(attacker());
    const Ref<ParryContentCanvas> canvas =
        battle().InstantiatePrefabToCanvas(*m_parryPrefab).GetComponent<ParryContentCanvas>();
    updateEffectSpeed(inSpeed, canvas->GetComponent<Animator>());
    m_chara.PlaceIn(*canvas->PlayerGo);
    inAttacker.PlaceIn(*canvas->EnemyGo);
    canvas->EndDelegate = endCallback();
    // The attacker's place is made for an enemy. In a practice battle the player's own sword may
    // be the one parried, and then the whole scene is flipped through its first child.
    if (battle().BattleType == BattleBase::BattleTypeEnum::Practice && !attacker().IsEnemy)
        Mirror(canvas->GetGameObject().Children().at(0)->GetTransform());
    // The callback holds a Shared to this effect, so the effect still exists when the canvas calls
    // it.
    canvas->StartDamageEffectClass->CallbackAction = [effect = Shared(this), inAttackEffectContentPrefab, canvas] {
        effect->parry(Clone(*inAttackEffectContentPrefab, &*canvas->EnemyAttackEffectGo));
    };
    co_await waitForPlaying(inToken);
    startPlayCharacterBackward();
}

void BattleEffectKiwameShortSword::parry(GameObject& ioStroke) const
{
    auto& stroke = *ioStroke.GetComponent<AttackEffectContentCanvas>();
    stroke.Setup(true, {}); // it comes from the right
    // The stroke is seen but makes neither side's attack sound.
    stroke.SetPlayerAttackSound(nullptr);
    stroke.SetEnemyAttackSound(nullptr);
    stroke.GetEffectAnimator().SetInteger("AtkType", attacker().SwordType);
    // The defender steps forward as the stroke appears, not at the start, when the attacker alone
    // did.
    lineUp().PlayCharacterForward(*m_defenderStatus);
}

}

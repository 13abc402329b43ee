/*
 * Turns the parsed record into the ordered list of effects for the replay: start, line-up, a bonus
 * skill if there is one, pre-emptive attacks, volley, the turns and the end. BattleTurnDataClass
 * is shared by these steps and holds the current turn. The effects of a turn take their attacks
 * out of it while they are constructed, so they must be made in the order of the record, or an
 * effect would get the data of another attack.
 */
#include "Engine/Core/Ranges.h"
#include "Scripts/Battle/Driver/BattleJson.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectAttack.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectCompanion.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectStunRelease.h"
#include "Scripts/Battle/Effects/Attacks/BattleEffectTwoSwordsAttack.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectEndBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectFox.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartPhase.h"
#include "Scripts/Battle/Effects/Ultimate/KiwameAttacks.h"
#include "Scripts/Battle/Effects/Ultimate/TsurugiSkills.h"
#include "Scripts/Battle/Effects/Volley/BattleEffectEnsen.h"

namespace Morvek {

// The part of BattleJson that chooses an effect for each turn of the record.

namespace {

// The first flag that matches decides, so the order of the tests is a ranking: an attack with both
// TwoSwordsAttack and Support becomes a two-swords effect. Without a match it is a normal attack.
// Make one effect per attack, since making it uses up the entry in ioBattle.
Shared<BattleEffectBase> makeAttackEffect(const TurnDataHakujinsen& inAttack, const Shared<BattleTurnData>& ioBattle)
{
    if (inAttack.Has(BattleData::TwoSwordsAttack))
        return Make<BattleEffectTwoSwordsAttack>(ioBattle);
    if (inAttack.Has(BattleData::KiwameLargeSword))
        return Make<BattleEffectKiwameLargeSword>(ioBattle);
    if (inAttack.Has(BattleData::KiwameSpear))
        return Make<BattleEffectKiwameSpear>(ioBattle);
    if (inAttack.Has(BattleData::Tsurugi))
        return Make<BattleEffectTsurugi164>(ioBattle);
    if (inAttack.Has(BattleData::KiwameHalberd))
        return Make<BattleEffectKiwameHalberd>(ioBattle);
    if (inAttack.Has(BattleData::StunRelease))
        return Make<BattleEffectStunRelease>(ioBattle);
    if (inAttack.Has(BattleData::Support))
        return Make<BattleEffectSupport>(ioBattle);
    if (inAttack.Has(BattleData::Companion))
        return Make<BattleEffectCompanion>(ioBattle);
    return Make<BattleEffectNormalAttack>(ioBattle);
}

}

void BattleJson::createBattleEffectList()
{
    // Comes first, because the effects below are constructed with it.
    BattleTurnDataClass = createBattleTurnData();
    BattleEffectStartBattleClass = getStartBattleClass();
    BattleEffectMemberContentClass = getMemberContentClass();
    // Assigning drops what the list held; the later steps append. Start, line-up and end are kept
    // as members too, as the reset calls a destroy method of their own.
    m_battleEffectList = {BattleEffectStartBattleClass, BattleEffectMemberContentClass};
    setTsurugiBonusExpSkillEffect();
    createBattleFlowBase();
    BattleEffectEndBattleClass = Make<BattleEffectEndBattle>();
    m_battleEffectList.push_back(BattleEffectEndBattleClass);
}

Shared<BattleTurnData> BattleJson::createBattleTurnData()
{
    return Make<BattleTurnData>(m_battleBattleApi, m_allJsonData,
                                BattleTurnData::Listeners {.sortie = QuestMapClass.Get()});
}

Shared<BattleEffectStartBattle> BattleJson::getStartBattleClass()
{
    return Make<BattleEffectStartBattle>(BattleTurnDataClass);
}

Shared<BattleEffectMemberContent> BattleJson::getMemberContentClass()
{
    return Make<BattleEffectMemberContent>(BattleTurnDataClass);
}

void BattleJson::setTsurugiBonusExpSkillEffect()
{
    if (m_battleBattleApi->bonus_exp_skill)
        m_battleEffectList.push_back(Make<BattleEffectTsurugi206>(BattleTurnDataClass));
}

void BattleJson::createBattleFlowBase()
{
    setPreEmptiveAttackEffect();
    setEnsenEffect();
    for (const BattleBattleApi::RBattle& turn : m_battleBattleApi->battle) {
        // Must precede the next call, which asks for the attacks of the current turn. The number
        // comes from the record, not from the position in the loop.
        BattleTurnDataClass->SetTurnNum(turn.turn_num);
        setHakujinsenEffect(turn.turn_num == 1);
    }
}

void BattleJson::setPreEmptiveAttackEffect()
{
    // The count is taken before an effect is made, so the loop doesn't depend on what the
    // constructors do to the list. Two entries add three effects, the opening one and two attacks;
    // none adds nothing.
    const size_t count = BattleTurnDataClass->PreEmptiveAttackTurnList.size();
    if (count > 0)
        m_battleEffectList.push_back(Make<BattleEffectStartPreEmptiveAttack>());
    for (size_t i = 0; i < count; ++i)
        m_battleEffectList.push_back(Make<BattleEffectKiwameLongSword>(BattleTurnDataClass));
}

void BattleJson::setEnsenEffect()
{
    // Counted beforehand as for the pre-emptive attacks: three entries add four effects with the
    // opening one.
    const size_t count = BattleTurnDataClass->EnsenTurnDic.Count();
    if (count > 0)
        m_battleEffectList.push_back(Make<BattleEffectStartEnsen>());
    for (size_t i = 0; i < count; ++i)
        m_battleEffectList.push_back(Make<BattleEffectEnsen>(BattleTurnDataClass));
}

void BattleJson::setHakujinsenEffect(bool inIsFirstTurn)
{
    // A turn without attacks adds nothing. If that is turn 1, the opening effect is left out as
    // well.
    if (!BattleTurnDataClass->HasTurnDataHakujinsenList())
        return;
    if (inIsFirstTurn)
        m_battleEffectList.push_back(Make<BattleEffectStartHakujinsen>());
    // Copied, since taking entries out of a list would break a loop over it. The copy also keeps
    // each attack alive for the tests that follow the making of its effect.
    const BattleTurnData::HakujinsenList attacks =
        BattleTurnDataClass->GetTurnDataHakujinsenList(); // each effect takes one out
    for (const Shared<TurnDataHakujinsen>& attack : attacks) {
        m_battleEffectList.push_back(makeAttackEffect(*attack, BattleTurnDataClass));
        // Tested apart from the kind of effect: an attack that has Support beside a higher-ranking
        // flag still gets the texts for support. They are appended directly behind their attack.
        if (attack->Has(BattleData::Support))
            setEffectFox(BattleEffectFox::SITUATION_SUPPORT);
        else if (attack->Has(BattleData::Companion))
            setEffectFox(BattleEffectFox::SITUATION_COMPANION);
    }
}

// Looks the turn up by its number, so gaps in the numbering do no harm. A missing turn or a
// situation without texts adds no effect.
void BattleJson::setEffectFox(int inSituation)
{
    const auto& turns = m_battleBattleApi->battle;
    const auto turn = Find(turns, BattleTurnDataClass->TurnNum, &BattleBattleApi::RBattle::turn_num);
    if (!turn)
        return;
    if (const auto info = Find(turn->info, inSituation, &RInfoForSituation::situation))
        m_battleEffectList.push_back(Make<BattleEffectFox>(*info));
}

}

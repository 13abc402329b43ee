/*
 * Takes over from the server's replies what a defended sortie needs: the ground, the music and the
 * items when it starts or is resumed, and the enemies with a battle's reply. Training and raid
 * read differently named parts of the reply, but share one way to copy them, and then let the base
 * class read the rest.
 */
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"

#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"

namespace Morvek {

void DefensiveBattleData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    // Replaces the whole line-up, together with what reinforcements have changed in it.
    EnemyPartyDic = inReply.enemy->party;
}

void DefensiveBattleData::setCommonParameter(const ControllerKunren::RSallyKunren& inSortie)
{
    BgmId = inSortie.bgm_id;
    ImageId = inSortie.image_id;
    // Whether the items hold a value is all that IsUsedExpUpItem and IsUsedSupportItem go by.
    ExpUpItem = inSortie.exp_up_item;
    SupportItem = inSortie.support_item;
}

void KunrenData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    // The reply to a training has to carry this part, as it is dereferenced here.
    setCommonParameter(*inReply.kunren);
    DefensiveBattleData::SetEventStartParameter(inReply);
}

void KunrenData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    setCommonParameter(*inReply.kunren);
    DefensiveBattleData::SetEventReturnParameter(inReply);
}

void RaidData::SetEventStartParameter(const SallyRaidSallyApi& inReply)
{
    setCommonParameter(*inReply.raid);
    DefensiveBattleData::SetEventStartParameter(inReply);
}

void RaidData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    setCommonParameter(*inReply.raid);
    DefensiveBattleData::SetEventReturnParameter(inReply);
}

}

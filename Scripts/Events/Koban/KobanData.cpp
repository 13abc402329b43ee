/*
 * Turns the server's replies into the state of one floor. The start, a step, a resume and a battle
 * each overwrite only the fields set in their own method, so the others keep what an earlier reply
 * gave. A step, for instance, relies on the TransferSquareId that the start or the resume stored.
 */
#include "Scripts/Events/Koban/KobanData.h"

#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"

namespace Morvek {

bool KobanData::IsCampaign()
{
    return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKoban>().is_campaign;
}

// Type, id and count must all match, and the first match answers. 0 stands for a reward without a
// bonus as well as for one that is not in the list.
int KobanData::BonusOf(int inItemType, int inItemId, int inCount) const
{
    for (const auto& [type, id, count, bonus] : RewardList) {
        if (type == inItemType && id == inItemId && count == inCount)
            return bonus;
    }
    return 0;
}

std::string KobanData::GetVoicePath(const char* inPreferenceKey) const
{
    // The voice is tested first, since its fields are read below.
    if (!CutinVoice || !SaveUtill::GetBoolean(inPreferenceKey, true))
        return {};
    return VoicePathUtil::GetVoicePath(VoicePathUtil::KOBAN, CutinVoice->sword_id, CutinVoice->category,
                                       CutinVoice->type);
}

// The counts of sally_item are booked by the repository.
void KobanData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    TransferSquareId = inReply.koban->transfer_square_id;
    IsTransferEffect = TransferSquareId > 0;
    IsLayerLoop = inReply.koban->is_layer_loop;
    CutinVoice = inReply.koban->cutin_voice;
}

void KobanData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    RewardList = inReply.reward;
    // The reply's flag alone is not enough: with a TransferSquareId of 0 the effect stays off even
    // if the reply asks for it.
    IsTransferEffect = inReply.is_transfer_effect && TransferSquareId > 0;
    IsRareBoss = inReply.koban->is_rare_boss;
    CutinVoice = inReply.koban->cutin_voice;
}

void KobanData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    EventData::SetEventReturnParameter(inReply);
    TransferSquareId = inReply.koban->transfer_square_id;
    IsTransferEffect = TransferSquareId > 0;
    // A resumed floor may already have lost its leader, so this is read here and not at the start.
    // CutinVoice is left untouched.
    IsBossDefeat = inReply.koban->is_boss_defeat;
    IsLayerLoop = inReply.koban->is_layer_loop;
}

void KobanData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    IsBossDefeat = inReply.koban->is_boss_defeat;
    IsSwordInGiftBox = inReply.koban->is_reserve;
    CutinVoice = inReply.koban->cutin_voice;
}

}

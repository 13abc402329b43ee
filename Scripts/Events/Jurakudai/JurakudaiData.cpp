/*
 * Copies the event's part of the server's replies into the fields that the map and the result
 * read. The overrides for replies let ResearchData take its share first and then look at one
 * optional block; when that is absent, they change nothing more. Grade and stories come
 * separately, with the settlement.
 */
#include "Scripts/Events/Jurakudai/JurakudaiData.h"

#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

std::string JurakudaiData::OrientationLink() const { return std::string(LinkParams::Events::Jurakudai); }

void JurakudaiData::setSettingsData()
{
    setEventSettingsParameter(EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForJurakudai>());
}

void JurakudaiData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    ResearchData::SetEventStartParameter(inReply);
    if (inReply.jurakudai)
        setStartBlock(*inReply.jurakudai);
}

void JurakudaiData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    ResearchData::SetEventAdvancingParameter(inReply);
    if (inReply.jurakudai)
        setAdvancingBlock(*inReply.jurakudai);
}

void JurakudaiData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    ResearchData::SetEventReturnParameter(inReply);
    // Coming back to a running sortie applies only the common start values, not setStartBlock as a
    // new start does.
    if (inReply.jurakudai)
        setCommonStartParameter(*inReply.jurakudai);
}

void JurakudaiData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    ResearchData::SetEventBattleParameter(inReply);
    // Battle replies carry this under research, not jurakudai. It is set after the base has run,
    // so this value stands.
    if (inReply.research)
        NextArray = inReply.research->next;
}

void JurakudaiData::setFinalResultData(const BattleBattleApi::RResearch::RSettleUp& inSettleUp)
{
    GradeId = inSettleUp.grade;
    SceneIdDic = inSettleUp.scene_id;
}

}

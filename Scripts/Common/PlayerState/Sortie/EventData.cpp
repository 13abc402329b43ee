#include "Scripts/Common/PlayerState/Sortie/EventData.h"

#include "Scripts/Api/Repository/Records/SallyEventForwardApi.h"
#include "Scripts/Api/Repository/Records/SallyEventResumeApi.h"

namespace Morvek {

void EventData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply) { SquareId = inReply.square_id; }

void EventData::SetEventReturnParameter(const SallyEventResumeApi& inReply) { SquareId = inReply.square_id; }

}

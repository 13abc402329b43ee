#pragma once

#include "Scripts/Player/Sortie/SallyData.h"

namespace Morvek {

struct SallyEventResumeApi;
struct SallyEventSallyApi;

// A sortie in an event, which has no era. What only its kind of event keeps is in its EventData.
class EventSallyData final : public AbstractSallyData {
public:
    void SetSallyParams(int inFieldId, const SallyEventSallyApi& inSallyApi);
    void SetSallyParams(int inFieldId, const SallyEventResumeApi& inResumeApi); // Info stays
};

}

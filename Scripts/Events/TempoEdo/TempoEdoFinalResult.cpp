#include "Scripts/Events/TempoEdo/TempoEdoFinalResult.h"

namespace Morvek {

VIEW(TempoEdoFinalResult)

}

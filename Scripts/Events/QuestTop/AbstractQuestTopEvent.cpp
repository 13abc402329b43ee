/*
 * Holds just the view registration for the events' common tab base.
 */
#include "Scripts/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Morvek {

VIEW(AbstractQuestTopEvent)

}

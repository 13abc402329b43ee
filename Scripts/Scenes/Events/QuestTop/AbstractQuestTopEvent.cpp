/*
 * Declares the view of the events' base component, naming no fields.
 */
#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Morvek {

VIEW(AbstractQuestTopEvent)

}

/*
 * Writes the player's current event layer number into the text once, at the start.
 */
#include "Scripts/Scenes/QuestMap/Board/SetFloor.h"

#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

VIEW(SetFloor, m_floorText)

void SetFloor::start()
{
    if (m_floorText)
        m_floorText->SetText(std::to_string(PlayerData::Current().event_layer_num));
}

}

#include "Scripts/Events/Koban/StartQuestConfirmKobanPopup.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Events/QuestTop/EventPointItem.h"

namespace Morvek {

VIEW(StartQuestConfirmKobanPopup, m_floorNumber)

void StartQuestConfirmKobanPopup::updateView()
{
    namespace Words = LocalizationKeys::EVENT::KOBAN;
    m_floorNumber->SetPoints(Words::START_QUEST_POPUP_FLOOR, dynamic_cast<const Arguments&>(*m_arguments).FloorNumber,
                             nullptr);
    m_floorNumber->SetUnitText(Words::FLOOR);
}

}

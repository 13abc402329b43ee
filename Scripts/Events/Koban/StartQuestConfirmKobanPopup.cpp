/*
 * Asks whether to start a sortie to the floor kept in PlayerData and hands the answer back. Ask
 * packs the floor, the message and the event's items into Arguments, creates the popup with them
 * and waits for its answer; updateView reads the floor from those same arguments.
 */
#include "Scripts/Events/Koban/StartQuestConfirmKobanPopup.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"

namespace Morvek {

VIEW(StartQuestConfirmKobanPopup, m_floorNumber)

Task<std::optional<int>> StartQuestConfirmKobanPopup::Ask(CancellationToken inToken)
{
    const auto question =
        Make<Arguments>(PlayerData::Current().event_layer_num, LocalizationKeys::EVENT::KOBAN::GO_TO_FRONTLINE,
                        EventItemContent::ItemsOfEvent());
    const Ref<StartQuestConfirmKobanPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Events::Koban::START_QUEST_CONFIRM, question, inToken);
    co_return co_await popup->AnswerAsync(inToken);
}

void StartQuestConfirmKobanPopup::updateView()
{
    namespace Terms = LocalizationKeys::EVENT::KOBAN;
    // The cast to a reference throws std::bad_cast if the popup was created with another type of
    // arguments.
    m_floorNumber->SetPoints(Terms::START_QUEST_POPUP_FLOOR, dynamic_cast<const Arguments&>(*m_arguments).FloorNumber,
                             nullptr);
    m_floorNumber->SetUnitText(Terms::FLOOR);
}

}

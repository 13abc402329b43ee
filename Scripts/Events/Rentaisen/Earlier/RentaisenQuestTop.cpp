/*
 * Joins the fields, the passes, the points and the items of the battle series on one page. The
 * stage selected in the field content is the shared state: it decides the description, what the
 * host is told, whether a sortie is checked as a bonus stage, and which values go to the server.
 * SetAssetLoad must have run, and its assets must be loaded, before Initialize hands the gauge
 * prefab on.
 */
#include "Scripts/Events/Rentaisen/Earlier/RentaisenQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Events/Rentaisen/Earlier/RentaisenTegataContent.h"
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopEventRentaisen.h"
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopEventRentaisenField.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(RentaisenQuestTop, m_eventFieldContent, m_tegataContent, m_eventRewardPopup, m_openRewardPopupButton,
     m_openCommonPurchaseButton, m_fieldDescriptionText, m_pointNameText, m_pointText, m_itemContent, m_tipsButton)

namespace {

// Used for loading as well as for the list, so that both work with the same items: those of the
// event first, then the fixed ones of the series.
std::vector<int> usefulItems()
{
    std::vector<int> items = EventItemContent::ItemsOfEvent();
    std::ranges::copy(QuestTopEventRentaisenConstants::ITEM_ID_ARRAY, std::back_inserter(items));
    return items;
}

}

void RentaisenQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventFieldContent->SetAssetLoad(ioAssetList, inEvent);
    m_tegataContent->SetAssetLoad(ioAssetList, inEvent.purchase_limit);
    m_eventRewardPopup->SetAssetLoad(ioAssetList, RentaisenData::Settings(), inEvent.allout->possession_item);
    EventItemContent::SetAssetLoad(ioAssetList, usefulItems());
    // In a season without a bonus stage nothing is asked for, and the prefab stays empty.
    if (RentaisenData::Settings().bonus_stage)
        ioAssetList.emplace_back(RentaisenData::GetBonusStageGaugePath(), m_bonusStageGaugePrefab);
}

void RentaisenQuestTop::Initialize(const Host& inHost)
{
    const auto settings = RentaisenData::Settings();
    // Connected before the content is initialised, so that a selection made during its set-up is
    // heard too.
    answer(m_eventFieldContent->OnSelectStageObservable(), &RentaisenQuestTop::showField);
    m_eventFieldContent->Initialize(inHost.Event);
    m_eventFieldContent->SetBonusStageGauge(m_bonusStageGaugePrefab);
    m_tegataContent->Initialize(inHost.Event.cost.value_or());
    m_tegataContent->SetBonusStageGauge(m_bonusStageGaugePrefab, inHost.Event.allout->gauge);

    // Worked out once, so the page and the reward popup show the same number.
    const int points = EventReward::Points(inHost.Event);
    m_pointNameText->SetText(settings.point.name);
    m_pointText->SetText(std::to_string(points));
    m_eventRewardPopup->Initialize(settings, points, inHost.Event.allout->possession_item);
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    m_tipsButton->SetLink(QuestTopEventRentaisen::HelpLink());

    showItems([this] { m_itemContent->Initialize(usefulItems()); }, m_openCommonPurchaseButton);
}

void RentaisenQuestTop::showField()
{
    const int fieldId = m_eventFieldContent->SelectFieldId;
    // Without a master row the former description stays, but the host is still told of the field
    // and its layer.
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(fieldId))
        m_fieldDescriptionText->SetText(row->Description);
    m_updateFieldSubject.Send({fieldId, m_eventFieldContent->SelectEventLayerId});
}

std::string RentaisenQuestTop::StartQuestInjuryMessage() const
{
    return LocalizationKeys::EVENT::COMMON::START_QUEST_INJURY_NOT_DESTROY;
}

Task<bool> RentaisenQuestTop::StartQuestVerify(CancellationToken inToken)
{
    // The selection is read at the moment of the call, so the passes need not follow it while the
    // player is choosing.
    return m_tegataContent->StartQuestVerify(m_eventFieldContent->IsSelectBonusStage(), std::move(inToken));
}

void RentaisenQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("event_layer_id", std::to_string(m_eventFieldContent->SelectEventLayerId));
    // A bonus stage sends item 0 even if a special item is still selected among the passes; in
    // other stages that selection is sent.
    const int itemId = m_eventFieldContent->IsSelectBonusStage() ? 0 : m_tegataContent->SelectSpecialItemId();
    ioFields.emplace_back("item_id", std::to_string(itemId));
}

}

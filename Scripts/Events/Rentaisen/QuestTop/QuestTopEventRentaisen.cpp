/*
 * Fills the event tab for the battle series and adds its own data to the sortie request.
 * SetAssetLoad queues the pictures and, in a season with a bonus stage, the gauge prefab;
 * Initialize then hands that prefab to the field, so the loading must be done in between. What the
 * player picks is kept by the field, which StartQuestVerify and AddEventSallyParam ask when the
 * sortie starts. The common part of each step is left to the base class.
 */
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopEventRentaisen.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopEventRentaisenField.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Scenes/Events/EventSortieForm.h"
#include "Scripts/Scenes/Events/QuestTop/EventNextReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/EventTegataContent.h"

namespace Morvek {

VIEW(QuestTopEventRentaisen, m_bannerImage, m_nextRewardBubble)

namespace {

constexpr int SEASIDE = 3; // the season

}

std::string QuestTopEventRentaisen::HelpLink()
{
    return std::string(RentaisenData::Settings().season_type == SEASIDE ? LinkParams::Events::RentaisenSeaside
                                                                        : LinkParams::Events::Rentaisen);
}

std::vector<int> QuestTopEventRentaisen::usefulItems() const
{
    // The items of the base class come first, those of the series are added behind them.
    std::vector<int> items = AbstractQuestTopEventTegata::usefulItems();
    std::ranges::copy(QuestTopEventRentaisenConstants::ITEM_ID_ARRAY, std::back_inserter(items));
    return items;
}

void QuestTopEventRentaisen::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::SetAssetLoad(ioAssetList, inEvent);
    // The season goes into the path first, then the current language. The callback writes to this
    // tab, which must still exist when the picture arrives.
    ioAssetList.emplace_back(
        LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
            RentaisenData::GetSeasonTypeAssetbundlePath("FontSprite/##/EventTitle", AssetPathUtil::TypeEnum::png)),
        [this](Sprite* title) { m_bannerImage->SetSprite(title); });
    // Without a bonus stage the prefab stays empty, and Initialize passes it on like that.
    if (RentaisenData::Settings().bonus_stage)
        ioAssetList.emplace_back(RentaisenData::GetBonusStageGaugePath(), m_bonusStageGaugePrefab);
    loadPointIcon(
        ioAssetList,
        RentaisenData::GetSeasonTypeAssetbundlePath("TextureSprite/season_item_icon", AssetPathUtil::TypeEnum::png));
}

void QuestTopEventRentaisen::Initialize(const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::Initialize(inEvent);
    // Kept because StartQuestVerify needs the count later and isn't given the event. allout has to
    // be set for this event.
    m_gauge = inEvent.allout->gauge;
    // The cast is to a reference, so a field of another type throws instead of giving null.
    dynamic_cast<QuestTopEventRentaisenField&>(*m_field).SetBonusStageGauge(m_bonusStageGaugePrefab);
    const auto point = RentaisenData::Settings().point;
    showPoints(inEvent);
    m_nextRewardBubble->SetFromEventPoints(EventReward::Points(inEvent), point.id, point.unit, true,
                                           inEvent.allout->possession_item);
}

// An ordinary stage takes the check of the base class. The bonus stage asks with its own popup,
// which sets m_gauge against gauge_max.
Task<bool> QuestTopEventRentaisen::StartQuestVerify(CancellationToken inToken)
{
    if (!dynamic_cast<const QuestTopEventRentaisenField&>(*m_field).IsSelectBonusStage())
        return AbstractQuestTopEventTegata::StartQuestVerify(std::move(inToken));
    // Read without a check below, so the field may offer a bonus stage only in a season whose
    // settings have one.
    const auto stage = RentaisenData::Settings().bonus_stage;
    // Captures nothing and gets the gauge and both counts as arguments, so it can still be called
    // after this method has returned.
    const auto initializeGauge = [](GameObject& gauge, int count, int most) {
        constexpr float SCALE = 0.65f; // it stands where passes would
        gauge.GetTransform().SetLocalScale(Vec3::ONE * SCALE);
        gauge.GetComponent<RentaisenBonusStageGauge>()->Initialize(
            {.InitGauge = count, .MaxGauge = most, .IsShowInit = true, .IsPositionCenter = true});
    };
    return m_tegataContent->Model().OpenConfirmPopup(
        Format(LocalizationKeys::EVENT::RENTAISEN::SALLY_CONFIRM_BONUS_STAGE, stage->bonus_item_name, stage->gauge_max),
        m_gauge, stage->gauge_max, m_bonusStageGaugePrefab, initializeGauge, std::move(inToken));
}

// The other side of the chosen thumbnail may lead to another field.
void QuestTopEventRentaisen::AddEventSallyParam(FormFields& ioFields) const
{
    // The ids are read from the field at the moment of the request, so they follow the side that
    // is shown last. They go in ahead of the fields of the base class.
    const auto& field = dynamic_cast<const QuestTopEventRentaisenField&>(*m_field);
    EventSortieForm::Put(ioFields, "event_field_id", field.SelectFieldId);
    ioFields.emplace_back("event_layer_id", std::to_string(field.SelectEventLayerId));
    AbstractQuestTopEventTegata::AddEventSallyParam(ioFields);
}

}

/*
 * Fills the panel of the selected event field from the event's master tables and from the event
 * record handed to Initialize. Initialize keeps that record and the lit level sprite before its
 * first UpdateFieldInfo, because drawing a field needs both, and later updates reuse them. The id
 * of the field last drawn stays in m_eventFieldId, so the difficulty can follow a layer without
 * the field being named again. The party button opens the party list with whichever checker is
 * current, until the button is turned into the one that resumes a sortie.
 */
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopCommonContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldItemData.h"
#include "Scripts/System/AssetBundleManager/OptionalAsset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Buttons/MorvekCommonButton.h"
#include "Scripts/Widgets/Icons/FieldItemIcons.h"

namespace Morvek {

VIEW(EventQuestTopCommonContent, m_ground, m_fieldNameText, m_timeText, m_locationText, m_weatherText,
     m_bossDefeatCount, m_bossDefeatCountText, m_levelIconImageArray, m_itemIconArray, m_findsGO,
     m_levelIconInactiveSprite)

namespace {
namespace Terms = LocalizationKeys::EVENT::COMMON;
constexpr auto RESUME_COLOR = MorvekCommonButton::ColorTypeEnum::Type6;
constexpr int SECOND_LAYER = 2;

std::vector<const FieldConditionMaster*> conditionsOfEvent()
{
    return FieldConditionMasterTable::GetDataList(EventMasterTable::GetEventQuestType(), EventMasterTable::GetSeason());
}

}

void EventQuestTopCommonContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // UpdateFieldInfo loads nothing when the field changes, so the icons of the finds have to be
    // asked for here, before a field is drawn.
    FieldItemIcons::SetAssetLoad(ioAssetList, EventFieldMasterTable::GetItemList());
    AbstractQuestTopContent::SetAssetLoad(ioAssetList);
    // An event without a ground picture adds no asset, and the image then keeps what the view gave
    // it.
    AddIfExists(ioAssetList,
                Asset(AssetPathUtil::GetAssetbundleEventMajorPath("Ground", AssetPathUtil::TypeEnum::png, "QuestTop"),
                      [ground = m_ground](Sprite* picture) {
                          ground->SetSprite(picture);
                          // White leaves the picture's own colours as they are, where a tint meant
                          // for the plain ground would colour it.
                          ground->SetColor(Color::WHITE);
                      }));
}

void EventQuestTopCommonContent::Initialize(int inFieldId, QuestTopPartyScrollController* inParties,
                                            const SallyApi::REvent& inEvent)
{
    // Kept before UpdateFieldInfo runs, which reads the boss defeats from it.
    m_sallyEventData = inEvent;
    m_partyStatusChecker = Make<QuestTopPartyStatusChecker>(*inParties);
    // Has to be read before the first showDifficulty: a difficulty of 0 puts the inactive sprite
    // on this icon too, and the lit one could no longer be taken from it.
    m_levelIconActiveSprite = m_levelIconImageArray.at(0)->GetSprite();
    if (const EventMaster* const event = EventMasterTable::GetData())
        m_durationText->SetText(event->Duration);
    UpdateFieldInfo(inFieldId);
    // The handler reads the flag and the checker at each press, so SetPartyStatusChecker and
    // InvalidPartyViewScroll take effect without a new subscription.
    answer(PartySelectButtonOnClickObservable(), [this, parties = Ref(inParties)] {
        if (m_isValidPartyViewScroll)
            parties->Show(m_partyStatusChecker);
    });
}

void EventQuestTopCommonContent::SetPartyStatusChecker(Shared<IPartyStatusCheckable> inChecker)
{
    m_partyStatusChecker = std::move(inChecker);
}

void EventQuestTopCommonContent::UpdateFieldInfo(int inFieldId)
{
    m_eventFieldId = inFieldId;
    const EventFieldMaster* const row = EventFieldMasterTable::GetData(inFieldId);
    m_fieldNameText->SetText(row ? row->Name : "");
    const auto conditions = conditionsOfEvent();
    // The list holds pointers, so the result points at a pointer and is dereferenced twice.
    if (const auto condition = FindIf(conditions, [=](const auto* one) { return one->FieldId == inFieldId; }))
        ShowConditions(**condition);

    // Without an expansion the counter is hidden. With one, a field that has no entry in it counts
    // as 0 defeats.
    const auto& expansion = m_sallyEventData.expansion;
    const int* const defeated = expansion ? expansion->boss_defeat_count.Find(inFieldId) : nullptr;
    m_bossDefeatCount->SetActive(expansion.has_value());
    m_bossDefeatCountText->SetText(Format(Terms::COUNTER_TIMES_AMOUNT, defeated ? *defeated : 0));

    showDifficulty(row ? row->Difficulty : 0);
    const auto items = EventFieldMasterTable::GetItem(inFieldId);
    m_findsGO->SetActive(!items.empty());
    FieldItemIcons::Show(m_itemIconArray, items);
}

// The empty fourth list stands where FieldInfoContent passes the horse conditions, which an event
// row does not hand over here.
void EventQuestTopCommonContent::showConditions(Codes inTime, Codes inLocation, Codes inWeather)
{
    const ConditionTexts texts(inTime, inLocation, inWeather, {}, LocalizationKeys::COMMON::TEXT::COMMA.Text().c_str());
    m_timeText->SetText(texts.Time);
    m_locationText->SetText(texts.Location);
    m_weatherText->SetText(texts.Weather);
}

// Draws the whole field first and then replaces the name alone, so the difficulty stays that of
// the field until UpdateLevelIconByEventLayerId is called.
void EventQuestTopCommonContent::UpdateFieldInfo(int inFieldId, int inEventLayerId)
{
    UpdateFieldInfo(inFieldId);
    if (inEventLayerId != SECOND_LAYER)
        return;
    if (const EventLayerMaster* const layer = EventLayerMasterTable::GetData(inFieldId, inEventLayerId))
        m_fieldNameText->SetText(layer->Name);
}

void EventQuestTopCommonContent::UpdateLevelIconByEventLayerId(int inLayerId)
{
    if (const EventLayerMaster* const layer = EventLayerMasterTable::GetData(m_eventFieldId, inLayerId))
        showDifficulty(layer->Difficulty);
}

// Lights the icons from the first up to the difficulty. With 3, levels 1 to 3 get the active
// sprite, and from level 4 on 3 < 4 holds and gives the inactive one. With 0 none is lit.
void EventQuestTopCommonContent::showDifficulty(int inDifficulty)
{
    for (int level = 1; const Ref<Image>& icon : m_levelIconImageArray)
        icon->SetSprite(inDifficulty < level++ ? m_levelIconInactiveSprite : m_levelIconActiveSprite);
}

void EventQuestTopCommonContent::ChangePartySelectToResumeButton()
{
    m_partySelectButton->ChangeColor(RESUME_COLOR);
    m_partySelectButtonText->SetText(Terms::RESEARCH_RESUME_EVENT);
    // The handler from Initialize still hears this button, so the flag must go down or a press to
    // resume would open the party list as well.
    InvalidPartyViewScroll();
}

}

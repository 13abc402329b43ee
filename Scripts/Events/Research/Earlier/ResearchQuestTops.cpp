/*
 * Fills a survey's quest top from the event's data: stage, dice, conditions, guests, rewards and
 * items. SetAssetLoad queues the pictures, and Initialize then sets texts, checks and buttons. The
 * base class does the common work and asks each survey's class for its link, its type and, where
 * guests join, its party size. Whether a party is out is looked up anew in the player's data
 * wherever it matters, so that button, page and sortie form go by the same party.
 */
#include "Scripts/Events/Research/Earlier/ResearchQuestTops.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Earlier/EventTop/EventFieldContent.h"
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopCommonContent.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/ResearchFieldConditionMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Events/EventSortieForm.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(ResearchQuestTopCommonContent, m_tipsButton, m_fieldImage, m_fieldText, m_recoveryTimeText, m_descriptionText,
     m_fieldClearIconGO, m_diceIconArray)
VIEW(AbstractResearchQuestTop, m_researchQuestTopCommonContent, m_itemContent, m_eventRewardPopup,
     m_openRewardPopupButton, m_purchaseButton)
VIEW(JurakudaiQuestTop, m_enemyBreakCountText)
VIEW(TosaQuestTop)
VIEW(TempoEdoQuestTop)
VIEW(KumamotoQuestTop)
VIEW(KofuQuestTop)

namespace {

auto settings() { return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForResearchBase>(); }

// Without research data the stage counts as 0, which also makes the picture EventFieldThumbnail0.
int progressOf(const SallyApi::REvent& inEvent) { return inEvent.research ? inEvent.research->progress_status : 0; }

// None while all are at home.
std::optional<PartyPlace> partyOnSortie()
{
    const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
    // The first party in the list with that status counts. The result points at an entry that is
    // itself a pointer, hence the two dereferences below.
    const auto out = Find(parties, int(PartyStatusType::InQuest), [](const auto& party) { return party->PartyStatus; });
    return out ? std::optional((*out)->Place()) : std::nullopt;
}

}

// ---- The stage.

void ResearchQuestTopCommonContent::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    ioAssetList.emplace_back(EventFieldContent::PicturePath(Format("EventFieldThumbnail{}", progressOf(inEvent))),
                             [this](Sprite* picture) { m_fieldImage->SetSprite(picture); });
}

void ResearchQuestTopCommonContent::Initialize(const SallyApi::REvent& inEvent, std::string inLink)
{
    m_tipsButton->SetLink(std::move(inLink));
    m_recoveryTimeText->SetText(LocalizeStringUtil::ParseTags(settings().money_recovery_time));
    // With a rest of 2 the icons 0 and 1 are shown and the others hidden. Without cost data all of
    // them are hidden.
    for (int die = 0; const Ref<GameObject>& icon : m_diceIconArray)
        icon->SetActive(inEvent.cost && die++ < inEvent.cost->rest);
    m_fieldText->SetText(settings().progress_status.GetOr(progressOf(inEvent)));
    // A field that the event doesn't list gives null, and counts as not finished.
    const SallyApi::REvent::RField* const field = inEvent.field.Find(inEvent.now_field);
    m_fieldClearIconGO->SetActive(field && field->is_finish);
    // A field without a master row leaves the description as it was.
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(inEvent.now_field))
        m_descriptionText->SetText(row->Description);
}

// ---- The top.

void AbstractResearchQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_researchQuestTopCommonContent->SetAssetLoad(ioAssetList, inEvent);
    m_eventRewardPopup->SetAssetLoad(ioAssetList, settings());
    EventItemContent::SetAssetLoad(ioAssetList, EventItemContent::ItemsOfEvent());
}

void AbstractResearchQuestTop::Initialize(const Host& inHost)
{
    // Must come before getRestrictMemberCount is asked below, since Tosa and Tempo Edo compare
    // this field with their last restricted one.
    m_nowField = inHost.Event.now_field;
    m_updateFieldSubject.Send({m_nowField});
    m_researchQuestTopCommonContent->Initialize(inHost.Event, m_linkId());
    showStage(inHost);
    // Without guests the count is 0, whatever the field. With guests Tosa asks for 5 swords in
    // field 1, and from field 2 on for 0, which means any number.
    const std::vector<int> guests = inHost.Event.restrict_sword.value_or(); // who need the last place
    inHost.Panel->SetPartyStatusChecker(
        Make<EventResearchPartyStatusChecker>(guests.empty() ? 0 : getRestrictMemberCount(), guests, inHost.Parties));

    m_eventRewardPopup->Initialize(settings(), EventReward::Points(inHost.Event), m_nowField);
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    showItems([this] { updateItemAmount(); }, m_purchaseButton);
    offerResume(inHost);
}

// Each stage of a survey has conditions of its own.
void AbstractResearchQuestTop::showStage(const Host& inHost) const
{
    // Only the first row for this type and stage is shown; without a row the panel keeps what it
    // has.
    const auto rows = ResearchFieldConditionMasterTable::GetDataList(researchType(), progressOf(inHost.Event));
    if (!rows.empty())
        inHost.Panel->ShowConditions(*rows.front());
}

// The first of them heals, and is for the map.
void AbstractResearchQuestTop::updateItemAmount()
{
    std::vector<int> items = EventItemContent::ItemsOfEvent();
    // Erasing from an empty list would be undefined behaviour, hence the check. Of three items the
    // last two are shown.
    if (!items.empty())
        items.erase(items.begin());
    m_itemContent->Initialize(items);
}

void AbstractResearchQuestTop::offerResume(const Host& inHost)
{
    // With nobody out the panel keeps its usual button, and m_parties stays null, which also keeps
    // onEnable from turning the page.
    const std::optional<PartyPlace> party = partyOnSortie();
    if (!party)
        return;
    m_parties = &inHost.Parties;
    m_parties->UpdatePage(party->FromZero());
    inHost.Panel->ChangePartySelectToResumeButton();
    // The button that chose a party now only reports the wish to resume; whoever listens to the
    // subject does the rest.
    answer(inHost.Panel->PartySelectButtonOnClickObservable(), [this] { m_onResumeSubject.Send(); });
}

// Another party may have been looked at among the eras.
void AbstractResearchQuestTop::onEnable()
{
    // The party is looked up again, because it may have come home since offerResume; then the page
    // stays where it is.
    if (const std::optional<PartyPlace> party = m_parties ? partyOnSortie() : std::nullopt)
        m_parties->UpdatePage(party->FromZero());
}

void AbstractResearchQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    // The field is always sent, party_no only while a party is out. Pages count from zero and the
    // form from one, so the third party is page 2 but party_no 3.
    EventSortieForm::Put(ioFields, "event_field_id", m_nowField);
    if (const std::optional<PartyPlace> party = partyOnSortie())
        EventSortieForm::Put(ioFields, "party_no", party->Number().FromOne());
}

// ---- The surveys.

void JurakudaiQuestTop::Initialize(const Host& inHost)
{
    // The base sets up everything common first; only the count of broken swords is added here, as
    // 0 without research data.
    AbstractResearchQuestTop::Initialize(inHost);
    m_enemyBreakCountText->SetText(
        std::to_string(inHost.Event.research ? inHost.Event.research->sword_break_count : 0));
}

std::string JurakudaiQuestTop::m_linkId() const { return std::string(LinkParams::Events::Jurakudai); }
std::string TosaQuestTop::m_linkId() const { return std::string(LinkParams::Events::Tosa); }
std::string TempoEdoQuestTop::m_linkId() const { return std::string(LinkParams::Events::TempoEdo); }
std::string KumamotoQuestTop::m_linkId() const { return std::string(LinkParams::Events::Kumamoto); }
std::string KofuQuestTop::m_linkId() const { return std::string(LinkParams::Events::Kofu); }

}

/*
 * Keeps what the server offers for each kind of seal and answers questions about it: which tabs
 * exist, what they list, which entry is selected and which guides are due. These queries read the
 * stored index reply, so CallIndexApi has to finish first. A purchase combines the selected left
 * tab with the contents id last given to SelectItem. Categories of guides already played are
 * remembered for the life of the model.
 */
#include "Scripts/Scenes/Exchange/ExchangeSceneModel.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Api/Repository/Trade/ExchangeApiRepository.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Trade/LimitedExchangeMasterTable.h"
#include "Scripts/Player/MorvekEvents.h"

namespace Morvek {

namespace {

// The groups are numbered on from GROUP_ID_SWORD in the order of TopTabType: Sword adds 0,
// UsefulTool 1 and Furniture 2. Reordering the enum would ask for the wrong goods.
int groupOf(TopTabType inTab) { return int(inTab) + ExchangeApiConstants::GROUP_ID_SWORD; }

}

Task<> ExchangeSceneModel::CallIndexApi(CancellationToken inToken)
{
    m_indexApiResponse = co_await ExchangeApiRepository::Index(inToken);
    // Sent after the reply is stored, so a listener that queries the model sees the new data.
    m_onIndexApiCalledSubject.Send(m_indexApiResponse);
}

Task<ExchangeBuyApi> ExchangeSceneModel::CallExchangeApi(CancellationToken inToken)
{
    // Requires data for the selected left tab, since the pointer is dereferenced directly.
    ExchangeBuyApi reply = co_await ExchangeApiRepository::Buy(sealExchangeData(SelectedLeftTab)->exchange_id,
                                                               m_selectedItemContentId, inToken);
    MorvekEvents::NotifyMissionAndReceiveBoxBadgeCountChanged();
    co_return reply;
}

// The pointer reaches into m_indexApiResponse and is valid until the next CallIndexApi replaces
// it.
const ControllerExchange::RSealExchangeData* ExchangeSceneModel::sealExchangeData(LeftTabType inTab) const
{
    const auto& data = inTab == LeftTabType::Walk ? m_indexApiResponse.walk : m_indexApiResponse.limited;
    return data ? &*data : nullptr;
}

Shared<ExchangeSceneArguments> ExchangeSceneModel::ValidationArgs(Shared<ExchangeSceneArguments> inArguments) const
{
    const auto* const data = inArguments ? sealExchangeData(inArguments->InitLeftTab) : nullptr;
    if (data && data->list.Find(groupOf(inArguments->InitTopTab)))
        return inArguments;
    return Make<ExchangeSceneArguments>(LeftTabType::Walk, TopTabType::Sword);
}

std::vector<ExchangeSceneModel::Entry> ExchangeSceneModel::Entries(LeftTabType inLeftTab, TopTabType inTopTab) const
{
    const auto* const data = sealExchangeData(inLeftTab);
    const auto* const group = data ? data->list.Find(groupOf(inTopTab)) : nullptr;
    if (!group)
        return {};
    std::vector<Entry> entries;
    // The map sorts by number, so keys 10 and 2 come out as 2, 10.
    for (const auto& [key, entry] : std::map<int, Entry>(group->begin(), group->end()))
        entries.push_back(entry);
    return entries;
}

std::optional<DateTime> ExchangeSceneModel::LimitedExchangeCloseDateTime() const
{
    if (!m_indexApiResponse.limited)
        return {};
    return ParseDateTime(LimitedExchangeMasterTable::GetCloseDateTime(m_indexApiResponse.limited->exchange_id));
}

void ExchangeSceneModel::SelectItem(int inContentsId)
{
    m_selectedItemContentId = inContentsId;
    m_selectedItemChangedSubject.Send({});
}

std::optional<ExchangeSceneModel::Entry> ExchangeSceneModel::SelectedEntry() const
{
    for (const Entry& entry : Entries(SelectedLeftTab, SelectedContentTab)) {
        if (entry.contents_id == m_selectedItemContentId)
            return entry;
    }
    return {};
}

std::vector<RGuide> ExchangeSceneModel::pendingGuides() const
{
    const GuideCategory category =
        SelectedLeftTab == LeftTabType::Walk ? GuideCategory::ExchangeWalk : GuideCategory::ExchangeLimitTime;
    std::vector<RGuide> guides = m_indexApiResponse.guide;
    std::erase_if(guides,
                  [&](const RGuide& guide) { return guide.category != category || m_playedGuides.contains(category); });
    return guides;
}

bool ExchangeSceneModel::IsPlayingGuide() const { return m_isFoxSpeaking || !pendingGuides().empty(); }

Task<> ExchangeSceneModel::CheckAndPlayGuide(CancellationToken inToken)
{
    // pendingGuides() is evaluated once, so two guides of one category both play even though the
    // first marks that category as played. Marking it before the first wait keeps an overlapping
    // call from starting them again.
    for (const RGuide& guide : pendingGuides()) {
        m_playedGuides.insert(guide.category);
        m_isFoxSpeaking = true;
        const Finally done([this] { m_isFoxSpeaking = false; });
        co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(guide.file_name),
                                                               inToken);
        co_await GuideApiRepository::Record(guide.guide_no, inToken);
    }
}

}

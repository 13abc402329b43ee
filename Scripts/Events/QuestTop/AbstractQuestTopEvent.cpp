#include "Scripts/Events/QuestTop/AbstractQuestTopEvent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/PlayerState/MorvekEvents.h"
#include "Scripts/Common/StatusCells/DestroySwordIcon.h"
#include "Scripts/Common/Widgets/Buttons/MorvekOrientationButton.h"
#include "Scripts/Events/QuestTop/EventItemContent.h"
#include "Scripts/Events/QuestTop/EventPointItem.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"

namespace Morvek {

VIEW(AbstractQuestTopEvent, m_pointItem, m_orientationButton, m_destroySwordIcon, m_durationText, m_openPartyButton,
     m_resumeButton, m_rewardButton, m_usefulTool)

void AbstractQuestTopEvent::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent&)
{
    for (const auto& [type, id] : EventMasterTable::GetItem())
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, id, type, SizeCategory::L);
}

void AbstractQuestTopEvent::Initialize(const SallyApi::REvent&)
{
    if (const EventMaster* const event = EventMasterTable::GetData()) {
        m_durationText->SetText(std::string(event->Duration));
        m_destroySwordIcon->SetAvailable(event->DeathFlag != 0);
    }
    m_orientationButton->SetLink(orientationLink());
    m_usefulTool->Initialize(EventItemContent::ItemsOfEvent());

    answer(MorvekEvents::OnItemReceivedObservable(), [this](int flags) {
        if ((flags & ItemTypeFlag::Consumables) != 0)
            m_usefulTool->Initialize(EventItemContent::ItemsOfEvent());
    });
    answer(m_openPartyButton, [this] { m_onOpenPartySubject.Send(); });
    if (m_resumeButton)
        answer(m_resumeButton, [this] { m_onResumeSubject.Send(); });
    if (m_rewardButton)
        answer(m_rewardButton, [this](CancellationToken token) { return openRewardList(token); });
}

}

/*
 * Prepares the training's top page: it loads the field pictures, passes the support item on to the
 * tegata content and turns the party pages to the chosen party. SetAssetLoad reads the support
 * item from the event's settings; Initialize keeps the party scroller and hooks up the help, the
 * back button and the item list. On a sortie, AddEventSallyParam puts the chosen items into the
 * form.
 */
#include "Scripts/Events/Kunren/KunrenQuestTop.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Earlier/EventTop/DefensiveBattleTegataContent.h"
#include "Scripts/Earlier/QuestTop/Event/EventQuestTopCommonContent.h"
#include "Scripts/Earlier/QuestTop/Party/QuestTopPartyScrollController.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/TextInfoData.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"

namespace Morvek {

VIEW(KunrenFieldContent)
VIEW(KunrenQuestTop, m_openCommonPurchaseButton, m_eventItemList)

void KunrenFieldContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The slots must exist before the loop hands them out. Picture numbers start at 1 and slots at
    // 0, just as getThumbnailSprite reads them: field 3 uses EventFieldThumbnail3 from slot 2.
    m_thumbnailSpriteList.resize(m_fieldThumbnailArray.size());
    for (size_t i = 0; i < m_thumbnailSpriteList.size(); ++i)
        ioAssetList.emplace_back(PicturePath(Format("EventFieldThumbnail{}", i + 1)), m_thumbnailSpriteList[i]);
}

std::string KunrenQuestTop::orientationLink() const { return std::string(LinkParams::Events::Kunren); }

void KunrenQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKunren>();
    // The cast is to a reference, so a view with another kind of tegata content throws here.
    dynamic_cast<DefensiveBattleTegataContent&>(*m_tegataContent).SetSupportItemId(settings.support_item_id);
    AbstractTegataQuestTop::SetAssetLoad(ioAssetList, inEvent);
}

void KunrenQuestTop::Initialize(const Host& inHost)
{
    AbstractTegataQuestTop::Initialize(inHost);
    const auto& passes = dynamic_cast<DefensiveBattleTegataContent&>(*m_tegataContent);
    answer(passes.OnOpenedStartQuestVerifyPopupObservable(),
           [this, infos = inHost.Event.info](CancellationToken token) {
               // The flag is exchanged before the fox speaks, so the first opening passes the
               // event's infos and later ones an empty list. The infos are captured by copy and do
               // not depend on inHost afterwards.
               const bool wasTold = std::exchange(m_isHelpExplained, true);
               return playMessageFox(wasTold ? std::vector<RInfoForGuide>() : infos,
                                     int(TextInfoData::FoxGuideSituation::DefensiveBattleSupport), token);
           });
    m_parties = &inHost.Parties;
    showChosenParty();
    answer(inHost.Panel->BackButtonOnClickObservable(), &KunrenQuestTop::showChosenParty);
    inHost.Panel->SetPartyStatusChecker(Make<EventKunrenPartyStatusChecker>(inHost.Parties));

    showItems([this] { m_eventItemList->Initialize(EventItemContent::ItemsOfEvent()); }, m_openCommonPurchaseButton);
}

void KunrenQuestTop::onEnable()
{
    // Enabling may come before Initialize, when there is no scroller to turn yet.
    if (m_parties)
        showChosenParty();
}

void KunrenQuestTop::showChosenParty() { m_parties->UpdatePage(PlayerData::Current().QuestTopParty().FromZero()); }

void KunrenQuestTop::ShowTips()
{
    WebViewPopupManager::ShowOrientationPopupWithLink(orientationLink(), DestroyToken()).Forget();
}

void KunrenQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", FormValue(m_tegataContent->SelectSpecialItemIdList()).Text);
}

}

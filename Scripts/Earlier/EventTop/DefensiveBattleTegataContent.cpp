/*
 * Adds to the pass panel a plate for each party, telling whether it can help. Before the question
 * opens, the server is asked which parties can; the answer sets the plates and decides whether the
 * support item can be ticked. That item is left out wherever something is sought to take the place
 * of a pass. Both prefabs must be loaded before the first question.
 */
#include "Scripts/Earlier/EventTop/DefensiveBattleTegataContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Earlier/EventTop/EventItemUseToggle.h"
#include "Scripts/Earlier/QuestTop/Party/PartyStatus.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(DefensiveBattleTegataContent, m_leaderIconPos)

void DefensiveBattleTegataContent::SetAssetLoad(std::vector<Asset>& ioAssetList,
                                                const OrderedMap<int, int>& inPurchaseLimit)
{
    TegataContent::SetAssetLoad(ioAssetList, inPurchaseLimit);
    setEventAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleCommonPath(
                                 "UI/Scrollview/SwordThumbnail/SwordThumbnailContent", AssetPathUtil::TypeEnum::prefab),
                             m_thumContentPrefab);
}

void DefensiveBattleTegataContent::setEventAssetLoad(std::vector<Asset>& ioAssetList)
{
    // A step of its own, so that a derived class can fill m_partyStatusPrefab from another path
    // and keep the rest of the loading.
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleEventDefensiveBattlePath("PartyStatus", AssetPathUtil::TypeEnum::prefab),
        m_partyStatusPrefab);
}

std::string DefensiveBattleTegataContent::m_tegataName() const
{
    return LocalizationKeys::EVENT::DEFENSIVE_BATTLE::TEGATA_ITEM;
}

bool DefensiveBattleTegataContent::m_hasAnyTegata() const
{
    // Goes by what the player owns. With no pass and only the support item in hand this is false,
    // and StartQuestVerify shows the shortage instead of the question.
    return hasTegata() || std::ranges::any_of(EventItemContent::ItemsOfEvent(), [this](int itemId) {
               return itemId != m_supportItemId && UserItemDataManager::CheckHasItem(itemId);
           });
}

bool DefensiveBattleTegataContent::canStartQuest() const
{
    // Goes by what is ticked, not by what is owned: without a pass, some item other than the
    // support item must be selected.
    return hasTegata()
        || std::ranges::any_of(SelectSpecialItemIdList(), [this](int itemId) { return itemId != m_supportItemId; });
}

Task<> DefensiveBattleTegataContent::showStartQuestVerifyPopup(CancellationToken inToken)
{
    // Awaited before the base opens the popup, so that the question never appears with the plates
    // of an earlier time.
    const GetSupportPartyInfoApi reply = co_await PartyApiRepository::GetSupportPartyInfo(inToken);
    // Comes before the loop, so an entry for the first party in the reply would replace this
    // plate.
    setPartyStatus(FIRST_PARTY.Number(), true, int(PartyStatus::ReasonType::Other)); // it fights itself
    for (const auto& [partyNo, party] : reply.party)
        setPartyStatus(PartyNumber(partyNo), party.supportable, party.reason);
    const bool canAnyHelp = std::ranges::any_of(reply.party, [](const auto& one) { return one.second.supportable; });
    if (const auto toggle = FindIf(itemToggles(), [this](const auto& one) { return one->ItemId == m_supportItemId; }))
        (*toggle)->SetUseToggleInteractable(canAnyHelp);

    // The base method returns once the popup is open, without waiting for the player, so the
    // signal below marks the opening and not the answer.
    co_await TegataContent::showStartQuestVerifyPopup(inToken);
    m_startQuestionOpened.Send();
}

void DefensiveBattleTegataContent::setPartyStatus(PartyNumber inParty, bool inCanSupport, int inReason)
{
    const auto place = size_t(inParty.Place().FromZero());
    // Parties beyond the places laid out in the view get no plate: with four places, index 3 is
    // the last one used and 4 returns here.
    if (place >= m_leaderIconPos.size())
        return;
    // The entry is emptied before its plate is destroyed, so the map keeps no reference to a dead
    // object. On the first call the entry is created empty and nothing is destroyed.
    if (const Ref<PartyStatus> old = std::exchange(m_partyStatusDic[inParty], {}))
        Destroy(&old->GetGameObject());
    auto& plate = *ObjectUtil::InstantiatePrefabToObject<PartyStatus>(*m_partyStatusPrefab, *m_leaderIconPos[place]);
    plate.Initialize(*m_thumContentPrefab, inParty, inCanSupport, inReason);
    m_partyStatusDic[inParty] = &plate;
}

}

/*
 * Runs the repair room: it asks the server for the running repairs, hands each to its slot, gives
 * the rest of the reply to the select panel, and then passes events between the two. A click on an
 * open slot opens the panel, and a repair started there comes back as slot data, which the slot
 * then shows. Slots and panel don't know each other, so slot numbers, which count from 1, are
 * turned into list indexes here. The stock of help bills is shared by the slots, so one method
 * shows the count and sets their buttons.
 */
#include "Scripts/Scenes/Repair/RepairScene.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Scripts/Scenes/Repair/RepairConstants.h"
#include "Scripts/Scenes/Repair/RepairPatientView.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RepairScene, m_header, m_repairSlotManagerList, m_repairSelectManager, m_popContentGO, m_helpBillNameText,
     m_helpBillAmountText)

namespace {

constexpr int FREE_SLOTS = 2; // that every castle has

Shared<SwordBaseData> swordOf(int inSerialId)
{
    return PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId);
}

// The reply lists its campaigns as numbers, so each flag is a search for one number; a number that
// is absent leaves its flag false.
RepairCampaigns campaignsOf(const RepairApi& inReply)
{
    using enum RepairConstants::RepairCampaignTypeEnum;
    const auto has = [&](auto type) { return Contains(inReply.campaign, int(type)); };
    return {.IsTimeHalf = has(TimeHalf), .IsTimeZero = has(TimeZero), .IsResourcesZero = has(ResourcesZero)};
}

void playRepairVoice(const RSword& inSword, CancellationToken inToken)
{
    // The row comes from the slot's data, which holds the health from before the repair, so the
    // voice fits the injury and not its cure.
    const int category = SwordData::CheckIsMediumInjuryOrMore(inSword.hp, inSword.hp_max)
        ? VoiceCategory::REPAIR_MEDIUM_DAMAGE
        : VoiceCategory::REPAIR_SMALL_DAMAGE;
    const std::string path = VoicePathUtil::GetVoicePath(VoicePathUtil::REPAIR, inSword.sword_id, category, 1);
    if (!path.empty())
        MorvekSoundManager::LoadAndPlayVoice(path, {}, true, false, std::move(inToken)).Forget();
}

}

Task<> RepairScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    m_header->InitializeHeader();
    RepairSituationManager::FinishCompletedSlot();
    connectSlots();
    co_await initializeSceneApi(token);
    co_await bundleLoad(token);

    // The thumbnail prefab exists only after bundleLoad, so whatever builds an icon has to come
    // after it, here and in showSlots.
    m_repairSelectManager->InitializeSelectedSwordStatus(*m_thumbnailPrefab);
    m_helpBillNameText->SetText(UserItemDataManager::GetItem(ItemData::ID_HELP_BILL).ItemName());
    m_popContentGO->SetActive(!Tutorial::IsCompletedTo(Tutorial::Step::RepairEnd));
    showHelpBills();
    showSlots();
    answer(MorvekEvents::OnItemReceivedObservable(), &RepairScene::onItemReceived);
    m_header->OrientationButton().SetLink(LinkParams::Repair::Info);
    co_await showSceneAnimation(token);
}

Task<> RepairScene::initializeSceneApi(CancellationToken inToken)
{
    const auto reply = co_await Post<RepairApi>("/repair", inToken);
    PlayerData& player = PlayerData::Current();
    player.UpdateResourceNum(*reply.resource);

    for (const auto& [key, repair] : reply.repair) {
        // Slot 2 is found at index 1; at() throws if the server names a slot that the list doesn't
        // have. Slots that the reply leaves out get no data and are shown empty.
        m_repairSlotManagerList.at(size_t(repair.slot_no) - 1)
            ->SetRepairSlotData({.SlotId = repair.slot_no,
                                 .SwordAndEquipAndResource = reply.sword.Get(repair.sword_serial_id),
                                 .FinishedAt = ReadDateTime(repair.finished_at),
                                 .ApiExecuteDateTime = player.ServerTime});
    }
    co_await m_repairSelectManager->Initialize(reply, campaignsOf(reply), inToken);
    answer(m_repairSelectManager->OnRepairStartedObservable(), &RepairScene::onRepairStarted);
}

Task<> RepairScene::bundleLoad(CancellationToken inToken)
{
    // Stays empty unless its asset is asked for below, so the test after loading also tells
    // whether the tutorial is still on. It must outlive the await, since loading fills it.
    Ref<GameObject> tutorial;
    std::vector<Asset> assets {CommonAssets::Template(CommonAssets::THUMBNAIL, m_thumbnailPrefab)};
    if (!Tutorial::IsCompletedTo(Tutorial::Step::EquipForge))
        assets.emplace_back(CommonAssets::TemplatePath("Tutorial/Base/RepairTutorial"), tutorial);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    if (tutorial)
        startTutorial(*tutorial);
    co_await AbstractScene::bundleLoad(inToken);
}

void RepairScene::startTutorial(GameObject& inPrefab)
{
    // The tutorial isn't awaited, so the scene's start goes on beside it; the token ends it with
    // the scene.
    MorvekSceneManager::Instance()
        ->GetPreFadeContents<RepairTutorial>(inPrefab)
        .InitializeTutorial(DestroyToken())
        .Forget();
}

// ---- The slots.

void RepairScene::connectSlots()
{
    int slotNo = 0;
    for (const Ref<RepairSlotManager>& slot : m_repairSlotManagerList) {
        // Every slot gets the same subject, so one signal reaches them all.
        slot->Initialize(m_popContentGO, m_repairAnimationCompleteSubject);
        // The number is raised and then copied into the handler, so the first slot answers as 1
        // and keeps that number when the loop has moved on.
        answer(slot->OnUpdatedSlotState(),
               [this, slotNo = ++slotNo](RepairSlotManager::RepairState state) { onSlotState(slotNo, state); });
    }
}

void RepairScene::showSlots()
{
    int slotNo = 0;
    for (const Ref<RepairSlotManager>& slot : m_repairSlotManagerList) {
        // The patient's icon has to be ready before DisplayRepairStatus shows a sword in it.
        slot->Patient().Initialize(*m_thumbnailPrefab);
        // With RepairSlot at 3, slots 1 to 3 are open and slot 4 is shut; with 0, the first two
        // are open all the same.
        slot->ActivateExtensionRepairSlot(++slotNo <= std::max(PlayerData::Current().RepairSlot, FREE_SLOTS));
        slot->DisplayRepairStatus(slot->IsUsing() ? swordOf(slot->SwordSerialId()) : nullptr, false);
    }
}

void RepairScene::onSlotState(int inSlotNo, RepairSlotManager::RepairState inState)
{
    using enum RepairSlotManager::RepairState;
    // A bill in use is still in stock until the server has answered, so it is taken off the shown
    // count: of 3 bills, 2 are shown. If the request fails, the slot sends None, and 3 are shown
    // again.
    if (inState != Clicked)
        return showHelpBills(inState == CompleteApiUseHelpBill ? 1 : 0);

    // Finished repairs whose last animation still plays are cleared from their slots now, before
    // the panel opens.
    m_repairAnimationCompleteSubject.Send();
    if (m_repairSlotManagerList[size_t(inSlotNo) - 1]->IsOpen())
        m_repairSelectManager->PanelActive(inSlotNo);
}

void RepairScene::onRepairStarted(const RepairSelectManager::Started& inStarted)
{
    // The slot needs its data first: showHelpBills asks whether it is in use, and
    // DisplayRepairStatus reads its clock from it.
    RepairSlotManager& slot = *m_repairSlotManagerList.at(size_t(inStarted.slot.SlotId) - 1);
    slot.SetRepairSlotData(inStarted.slot);
    showHelpBills();
    slot.DisplayRepairStatus(swordOf(slot.SwordSerialId()), inStarted.slot.IsStartedWithHelpCard);
    PlayerData::Current().UpdateResourceNum(inStarted.resource);
    playRepairVoice(inStarted.slot.SwordAndEquipAndResource, DestroyToken());
}

// ---- Help bills.

void RepairScene::showHelpBills(int inOnTheirWay)
{
    const int count = UserItemDataManager::GetItemNum(ItemData::ID_HELP_BILL) - inOnTheirWay;
    m_helpBillAmountText->SetText(std::to_string(count));
    // A button works only where a repair is running and a bill is left. With 1 bill in stock and 1
    // on its way the count is 0, and all the buttons are off.
    for (const Ref<RepairSlotManager>& slot : m_repairSlotManagerList)
        slot->ActivateHelpBtn(slot->IsUsing() && count > 0);
}

void RepairScene::onItemReceived(int inItemTypeFlags)
{
    // The types are bits, so a mixed gift counts as soon as one of the two is in it.
    if (!(inItemTypeFlags & (ItemTypeFlag::Resource | ItemTypeFlag::Consumables)))
        return;
    showHelpBills();
    m_repairSelectManager->OnItemReceived();
}

}

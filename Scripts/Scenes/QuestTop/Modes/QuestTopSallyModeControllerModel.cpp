#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeControllerModel.h"

#include "Engine/Core/Format.h"
#include "Scripts/Api/Repository/Records/SceneReproduceApi.h"
#include "Scripts/Api/Repository/SallyApiRepository.h"
#include "Scripts/Api/Repository/SceneApiRepository.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/PlayerState/Items/ItemData.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/MasterData/MasterTable/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/MissionRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"
#include "Scripts/Scenes/QuestTop/Popups/AvailableArtifactPiecePopup.h"
#include "Scripts/Scenes/QuestTop/Popups/LanternRefillPopups.h"
#include "Scripts/Scenes/QuestTop/Popups/StartQuestConfirmLanternPopup.h"
#include "Scripts/Scenes/QuestTop/QuestTopConstants.h"
#include "Scripts/Story/AdvManager.h"
#include "Scripts/Story/Records/AdvRecollectionData.h"

namespace Morvek {

namespace {

namespace Words = LocalizationKeys::SCENE::QUESTTOP;
using Popups = PopupInfoConstants::Scene::QuestTop;

Task<> openChargeLanternResult(const SallyRecoverCostApi& inReply, CancellationToken inToken)
{
    const bool isBought = inReply.result == SallyRecoverCostApi::RResult::Succsess;
    return CommonPopupManager::Instance()->Tell(
        LocalizeStringUtil::ParseTags(Words::LANTERN_REFILL),
        Format(isBought ? Words::LANTERN_CHARGE_SUCCESS : Words::LANTERN_CHARGE_RECOVERED, Words::LANTERN.Text()),
        std::move(inToken));
}

const SwordMaster* findSwordReward(int inMissionId)
{
    const MissionRewardMaster* const reward = MissionRewardMasterTable::GetData(inMissionId);
    if (!reward)
        return nullptr;
    const auto items = reward->GetItemDataList();
    const auto sword = std::ranges::find(items, int(ItemType::SWORD), &MissionRewardMaster::ItemData::item_type);
    return sword == items.end() ? nullptr : SwordMasterTable::GetData(sword->item_id);
}

CommonPopupData missionCompleteDialog(int inMissionId)
{
    const MissionMaster* const mission = inMissionId < 1 ? nullptr : MissionMasterTable::GetData(inMissionId);
    CommonPopupData dialog(Words::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TITLE,
                           mission ? Format(Words::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TEXT_1, mission->Name) : "",
                           CommonPopupType::YesNo);
    dialog.DisabledCloseByClickingBehind()
        .ChangeButtonActive(CommonPopupButtonType::No, false)
        .ChangeButtonText(CommonPopupButtonType::Yes, Words::POPUP_MISSION_COMPLETE_PARALLEL_PAST_BUTTON);
    if (const SwordMaster* const sword = mission ? findSwordReward(inMissionId) : nullptr)
        dialog.AppendText(Format(Words::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TEXT_2, sword->Name));
    return dialog;
}

}

// ---- The selection.

void QuestTopSallyModeControllerModel::SetEpisodeData(SallyMode inMode, Shared<EpisodeItemData> inEpisode)
{
    m_selections.at(size_t(inMode)).episode = std::move(inEpisode);
}

void QuestTopSallyModeControllerModel::SetFieldData(SallyMode inMode, Shared<QuestTopFieldItemData> inField)
{
    m_selections.at(size_t(inMode)).field = std::move(inField);
}

bool QuestTopSallyModeControllerModel::IsSameEpisode(SallyMode inMode) const
{
    const auto& [episode, field] = selectionOf(inMode);
    return episode && field && field->EpisodeId == episode->EpisodeId;
}

int QuestTopSallyModeControllerModel::GetEpisodeViewFieldId(SallyMode inMode) const
{
    return IsSameEpisode(inMode) ? GetFieldData(inMode)->FieldId : 0;
}

// ---- The parallel past.

void QuestTopSallyModeControllerModel::SetParallelPastData(const SallyApi::RParallelPast& inParallelPast)
{
    if (inParallelPast.cost)
        m_sallyCost = *inParallelPast.cost;
    m_sallyExpRate = inParallelPast.exp_rate;
    m_sceneDataList = inParallelPast.scene;
    m_missionId = inParallelPast.mission_id;
    m_pieceItemDic = inParallelPast.piece_item;
    m_canFreeSally = inParallelPast.can_free_sally;
}

bool QuestTopSallyModeControllerModel::HasAnyLantern() const
{
    return HasLantern() || UserItemDataManager::CheckHasItem(ItemData::ID_LANTERN);
}

bool QuestTopSallyModeControllerModel::HasMoney() const
{
    return std::ranges::any_of(m_sallyCost.recover, [](int price) { return price <= PlayerData::Current().money; });
}

std::string QuestTopSallyModeControllerModel::GetLanternRecoveryTime()
{
    return LocalizeStringUtil::ParseTags(Words::LANTERN_RECOVERY_TIME);
}

Task<> QuestTopSallyModeControllerModel::PlayAdv(CancellationToken inToken)
{
    {
        const InputLock lock;
        co_await Delay(QuestTopConstants::PARALLEL_PAST_ADV_WAIT_TIME, inToken);
    }
    std::vector<int> played;
    for (const ControllerSally::RScene& scene : std::vector(m_sceneDataList)) {
        const SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(scene.scene_id, inToken);
        co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(reply.script, false, false), inToken, true);
        played.push_back(scene.scene_id);
    }
    m_onCompleteAdvSubject.Send(played);
    m_sceneDataList.clear();
}

Task<bool> QuestTopSallyModeControllerModel::OpenStartQuestConfirmPopup(CancellationToken inToken)
{
    const auto arguments = Make<StartQuestConfirmLanternPopup::Arguments>(
        LanternCount(), m_canFreeSally, Words::LANTERN_START_QUEST, std::vector {ItemData::ID_LANTERN});
    const auto popup =
        co_await PopupManager::Instance()->Create(Popups::START_QUEST_CONFIRM_LANTERN, arguments, inToken);
    popup->OnSelectItemObservable().Subscribe(
        *popup, [self = Shared(this)](const ItemChoice& choice) { self->m_onSelectItemSubject.Send(choice); });

    const std::optional<int> itemId = co_await popup->AnswerAsync(inToken);
    if (itemId)
        m_useSallyItemId = *itemId;
    else
        m_onSelectItemSubject.Send({0, false});
    co_return itemId.has_value();
}

Task<> QuestTopSallyModeControllerModel::OpenReturnHomePopup(CancellationToken inToken)
{
    if (co_await CommonPopupManager::Instance()->Ask(missionCompleteDialog(m_missionId), inToken))
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

Task<> QuestTopSallyModeControllerModel::OpenAvailableArtifactPiecePopup(CancellationToken inToken)
{
    const auto arguments = Make<AvailableArtifactPiecePopup::Arguments>(
        GetEpisodeData(m_currentSallyMode)->EpisodeId, GetFieldData(m_currentSallyMode)->FieldId, m_pieceItemDic);
    const auto popup = co_await PopupManager::Instance()->Create(Popups::AVAILABLE_ARTIFACT_PIECE, arguments, inToken);
    co_await popup->OnCloseAsync(inToken);
}

Task<> QuestTopSallyModeControllerModel::OpenShortageKobanPopup(CancellationToken inToken)
{
    namespace Event = LocalizationKeys::EVENT::COMMON;
    return CommonPopupManager::Instance()->Tell(Event::KOBAN_NOT_ENOUGH, Event::KOBAN_SHORTAGE, std::move(inToken));
}

Task<> QuestTopSallyModeControllerModel::OpenUnreleasePopup(CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(Words::POPUP_UNRELEASED_PARALLEL_PAST_TITLE,
                                                Words::POPUP_UNRELEASED_PARALLEL_PAST_TEXT, std::move(inToken));
}

// ---- Refilling the lanterns. Each popup closes as the next one opens, and leads on only once.

Task<> QuestTopSallyModeControllerModel::OpenShortageLanternPopup(CancellationToken inToken)
{
    const auto arguments =
        Make<ShortageLanternPopup::Arguments>(Format(Words::LANTERN_SHORTAGE, GetLanternRecoveryTime()));
    const auto popup = co_await PopupManager::Instance()->Create(Popups::SHORTAGE_LANTERN, arguments, inToken);
    popup->OnChargeObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](const Unit&) {
        popup->Close(inToken).Forget();
        self->OpenChargeLanternSelectPopup(inToken).Forget();
    });
}

Task<> QuestTopSallyModeControllerModel::OpenChargeLanternSelectPopup(CancellationToken inToken)
{
    const auto arguments = Make<ChargeLanternSelectPopup::Arguments>(LanternCount(), m_sallyCost.recover);
    const auto popup = co_await PopupManager::Instance()->Create(Popups::CHARGE_LANTERN_SELECT, arguments, inToken);
    popup->OnSelectObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](int koban) {
        popup->Close(inToken).Forget();
        self->openChargeLanternConfirmPopup(koban, inToken).Forget();
    });
}

Task<> QuestTopSallyModeControllerModel::openChargeLanternConfirmPopup(int inKoban, CancellationToken inToken)
{
    const int priceOfOne = m_sallyCost.recover.empty() ? 0 : m_sallyCost.recover.front();
    const int count = priceOfOne == 0 ? 0 : inKoban / priceOfOne;
    const auto arguments =
        Make<ChargeLanternConfirmPopup::Arguments>(Format(Words::LANTERN_REFILL_CONFIRM_2, inKoban, count), inKoban);
    const auto popup = co_await PopupManager::Instance()->Create(Popups::CHARGE_LANTERN_CONFIRM, arguments, inToken);
    popup->OnNoObservable().Subscribe(*popup, [self = Shared(this), popup, inToken](const Unit&) {
        popup->Close(inToken).Forget();
        self->OpenChargeLanternSelectPopup(inToken).Forget();
    });
    popup->OnYesObservable().Subscribe(*popup, [self = Shared(this), count, popup, inToken](const Unit&) {
        self->chargeLantern(count, popup, inToken).Forget();
    });
}

Task<> QuestTopSallyModeControllerModel::chargeLantern(int inCount, Ref<ChargeLanternConfirmPopup> inPopup,
                                                       CancellationToken inToken)
{
    const SallyRecoverCostApi reply = co_await SallyApiRepository::SallyParallelPastRecoverCost(inCount, inToken);
    m_canFreeSally = reply.can_free_sally;
    if (reply.cost)
        m_sallyCost = *reply.cost;
    m_onUpdateCostSubject.Send(m_sallyCost);
    inPopup->Close(inToken).Forget();
    openChargeLanternResult(reply, inToken).Forget();
}

}

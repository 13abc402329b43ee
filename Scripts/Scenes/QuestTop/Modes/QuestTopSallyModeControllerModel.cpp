/*
 * Keeps what is selected in each mode along with the parallel past's data from the server, and
 * runs the popups and stories that depend on them. Each mode has its own slot for an era and a
 * map, so switching modes loses neither. SetParallelPastData supplies the stories, the mission and
 * the lantern values that the later calls use. Results go back either as the value of a task or
 * through subjects, as with the finished stories and the chosen item.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeControllerModel.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/QuestTop/Popups/AvailableArtifactPiecePopup.h"
#include "Scripts/Scenes/QuestTop/Popups/StartQuestConfirmLanternPopup.h"
#include "Scripts/Scenes/QuestTop/QuestTopConstants.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::QUESTTOP;
using Popups = PopupInfoConstants::Scene::QuestTop;

// Gives the first sword among the mission's rewards, or null if the mission has no reward entry or
// no sword in it.
const SwordMaster* findSwordReward(int inMissionId)
{
    const MissionRewardMaster* const reward = MissionRewardMasterTable::GetData(inMissionId);
    if (!reward)
        return nullptr;
    const auto items = reward->GetItemDataList();
    const auto sword = Find(items, int(ItemType::SWORD), &MissionRewardMaster::ItemData::item_type);
    return sword ? SwordMasterTable::GetData(sword->item_id) : nullptr;
}

CommonPopupData missionCompleteDialog(int inMissionId)
{
    // An id below 1 stands for no mission and skips the table. The dialog is still built then,
    // with an empty text and no line about a sword.
    const MissionMaster* const mission = inMissionId < 1 ? nullptr : MissionMasterTable::GetData(inMissionId);
    CommonPopupData dialog(Terms::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TITLE,
                           mission ? Format(Terms::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TEXT_1, mission->Name) : "",
                           CommonPopupType::YesNo);
    // A question with its No button hidden and clicks behind it disabled, so Yes is the button
    // left to answer with.
    dialog.DisabledCloseByClickingBehind()
        .ChangeButtonActive(CommonPopupButtonType::No, false)
        .ChangeButtonText(CommonPopupButtonType::Yes, Terms::POPUP_MISSION_COMPLETE_PARALLEL_PAST_BUTTON);
    if (const SwordMaster* const sword = mission ? findSwordReward(inMissionId) : nullptr)
        dialog.AppendText(Format(Terms::POPUP_MISSION_COMPLETE_PARALLEL_PAST_TEXT_2, sword->Name));
    return dialog;
}

}

// ---- The selection.

void QuestTopSallyModeControllerModel::SetEpisodeData(SallyMode inMode, Shared<EpisodeItemData> inEpisode)
{
    // The mode's value is the index of its slot. The map of that slot is left alone, so it may
    // belong to another era until a new one is selected.
    m_selections.at(size_t(inMode)).episode = std::move(inEpisode);
}

void QuestTopSallyModeControllerModel::SetFieldData(SallyMode inMode, Shared<QuestTopFieldItemData> inField)
{
    m_selections.at(size_t(inMode)).field = std::move(inField);
}

bool QuestTopSallyModeControllerModel::IsSameEpisode(SallyMode inMode) const
{
    // The binding goes by position, so the order of the members in the selection matters. False
    // while either is null, or for example with era 3 selected and map 2-4 left from before.
    const auto& [episode, field] = selectionOf(inMode);
    return episode && field && field->EpisodeId == episode->EpisodeId;
}

int QuestTopSallyModeControllerModel::GetEpisodeViewFieldId(SallyMode inMode) const
{
    // The check also guards the dereference, as it fails when there is no map. Callers get 0 for
    // no matching map.
    return IsSameEpisode(inMode) ? GetFieldData(inMode)->FieldId : 0;
}

// ---- The parallel past.

void QuestTopSallyModeControllerModel::SetParallelPastData(const SallyApi::RParallelPast& inParallelPast)
{
    // A reply without a cost leaves the lanterns' cost as it was, while the values below are
    // replaced each time.
    if (inParallelPast.cost)
        m_lanterns->SetSallyCost(*inParallelPast.cost);
    m_sallyExpRate = inParallelPast.exp_rate;
    m_sceneDataList = inParallelPast.scene;
    m_missionId = inParallelPast.mission_id;
    m_pieceItemDic = inParallelPast.piece_item;
    m_lanterns->CanFreeSally = inParallelPast.can_free_sally;
}

bool QuestTopSallyModeControllerModel::HasAnyLantern() const
{
    // Looks at the items only when no lantern is left.
    return HasLantern() || UserItemDataManager::CheckHasItem(ItemData::ID_LANTERN);
}

Task<> QuestTopSallyModeControllerModel::PlayAdv(CancellationToken inToken)
{
    {
        // Covers just the wait for the fade. The block ends before the first story, so that input
        // is free while it plays.
        const InputLock lock;
        co_await Delay(QuestTopConstants::PARALLEL_PAST_ADV_WAIT_TIME, inToken);
        while (MorvekSceneManager::Instance()->IsFading()) // slowly, out of the white after the last map
            co_await NextFrame(inToken);
    }
    std::vector<int> played;
    // Runs over a copy, because SetParallelPastData can replace the list while a story is awaited.
    for (const ControllerSally::RScene& scene : std::vector(m_sceneDataList)) {
        // The scripts are fetched one by one, each just before it is played, so the stories keep
        // the order of the list.
        const SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(scene.scene_id, inToken);
        co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(reply.script, false, false), inToken, true);
        played.push_back(scene.scene_id);
    }
    // Sent even when nothing was played. The waiting stories are cleared only after this, so
    // HasSceneData doesn't change between the stories.
    m_onCompleteAdvSubject.Send(played);
    m_sceneDataList.clear();
}

Task<bool> QuestTopSallyModeControllerModel::OpenStartQuestConfirmPopup(CancellationToken inToken)
{
    const auto arguments = Make<StartQuestConfirmLanternPopup::Arguments>(
        LanternCount(), CanFreeSally(), Terms::LANTERN_START_QUEST, std::vector {ItemData::ID_LANTERN});
    const auto popup =
        co_await PopupManager::Instance()->Create(Popups::START_QUEST_CONFIRM_LANTERN, arguments, inToken);
    // Passes on each choice made while the popup is still open. The handler holds a shared pointer
    // to the model, which keeps it alive as long as the subscription does.
    popup->OnSelectItemObservable().Subscribe(
        *popup, [self = Shared(this)](const ItemChoice& choice) { self->m_onSelectItemSubject.Send(choice); });

    // Empty when the player declines. An earlier choice is then dropped, so that it can't be used
    // for a later start.
    const std::optional<int> itemId = co_await popup->AnswerAsync(inToken);
    if (itemId)
        m_useSallyItemId = *itemId;
    else
        DropItemChoice();
    co_return itemId.has_value();
}

Task<> QuestTopSallyModeControllerModel::OpenReturnHomePopup(CancellationToken inToken)
{
    // The home scene is loaded only on a yes; any other answer leaves the player here.
    if (co_await CommonPopupManager::Instance()->Ask(missionCompleteDialog(m_missionId), inToken))
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

Task<> QuestTopSallyModeControllerModel::OpenAvailableArtifactPiecePopup(CancellationToken inToken)
{
    // Needs both an era and a map to be selected in the current mode, as the two pointers are used
    // without a check.
    const auto arguments = Make<AvailableArtifactPiecePopup::Arguments>(
        GetEpisodeData(m_currentSallyMode)->EpisodeId, GetFieldData(m_currentSallyMode)->FieldId, m_pieceItemDic);
    return PopupManager::Instance()->Create(Popups::AVAILABLE_ARTIFACT_PIECE, arguments, inToken).UntilClosed(inToken);
}

Task<> QuestTopSallyModeControllerModel::OpenUnreleasePopup(CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(Terms::POPUP_UNRELEASED_PARALLEL_PAST_TITLE,
                                                Terms::POPUP_UNRELEASED_PARALLEL_PAST_TEXT, std::move(inToken));
}

}

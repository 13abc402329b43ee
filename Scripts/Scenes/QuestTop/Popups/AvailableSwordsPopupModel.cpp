/*
 * Turns the server's list of drops into rows ready to show, one list for each stage. Setup loads
 * the icon sprites, then groups each stage's swords by type and keeps the result.
 * GetSwordTypeDataList filters a copy of that result and loads nothing, so Setup has to finish
 * before the lists are asked for.
 */
#include "Scripts/Scenes/QuestTop/Popups/AvailableSwordsPopupModel.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/SwordType.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// The two other types are listed as those that they pass for.
constexpr int SWORD_TYPE_ARRAY[] {SwordType::DAGGER,     SwordType::SHORT_SWORD, SwordType::SWORD,
                                  SwordType::LONG_SWORD, SwordType::LARGE_SWORD, SwordType::SPEAR,
                                  SwordType::HALBERD,    SwordType::TSURUGI};

// The reply has only ids and flags; names, types and rarities come from the master rows found by
// those ids.
SwordMasterTable::Rows rowsOf(const std::vector<SallyDropSwordApi::RSword>& inSwords)
{
    std::vector<int> ids;
    for (const SallyDropSwordApi::RSword& sword : inSwords)
        ids.push_back(sword.sword_id);
    return SwordMasterTable::GetDataList(ids);
}

}

Task<> AvailableSwordsPopupModel::Setup(SallyDropSwordApi inReply, CancellationToken inToken)
{
    // Setup can run again on the same model: a controller that is already initialized keeps its
    // container.
    if (!m_assetLoadController->IsInitialized())
        m_assetLoadController->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    AssetLoadControllerExtension::RegisterPortraitSwordIconBgAtlas(*m_assetLoadController);
    for (const auto* const swords : {&inReply.Normal(), &inReply.Boss(), &inReply.Powerful()}) {
        for (const SwordMaster* row : rowsOf(*swords))
            AssetLoadControllerExtension::RegisterPortraitSwordIconFaceSprite(*m_assetLoadController, row->SwordId);
    }
    // groupByType takes the sprites from the controller, so it has to wait for this load.
    co_await m_assetLoadController->Load(inToken);

    // The order must follow StageType, whose value is the index into the array: Normal 0, Boss 1,
    // Powerful 2.
    m_swordTypeDataLists = {groupByType(inReply.Normal()), groupByType(inReply.Boss()),
                            groupByType(inReply.Powerful())};
}

std::vector<SwordTypeData>
AvailableSwordsPopupModel::groupByType(const std::vector<SallyDropSwordApi::RSword>& inSwords) const
{
    SwordMasterTable::Rows rows = rowsOf(inSwords);
    // The groups below are filled in the order of rows, so this one sort puts each of them in
    // order of id.
    std::ranges::sort(rows, {}, &SwordMaster::SwordId);

    std::vector<SwordTypeData> groups;
    for (const int type : SWORD_TYPE_ARRAY) {
        SwordTypeData& group = groups.emplace_back(type);
        for (const SwordMaster* row : rows) {
            // Compares the type that is shown, so a sword whose type passes for another lands in
            // that other one's group.
            if (int(SwordType::ToDisplaySwordType(row->GetSwordType())) != type)
                continue;
            const auto state = std::ranges::find(inSwords, row->SwordId, &SallyDropSwordApi::RSword::sword_id);
            group.SwordDataList.push_back(
                {.SwordId = row->SwordId,
                 .IsScarcity = !state->is_forge,
                 .IsOwned = state->is_possession,
                 .SwordName = std::string(row->Name),
                 .SwordIconFaceSprite =
                     AssetContainerExtension::GetPortraitSwordIconFaceSprite(*m_assetLoadController, row->SwordId),
                 .SwordIconBgSprite =
                     AssetContainerExtension::GetPortraitSwordIconBgSprite(*m_assetLoadController, row->Rarity)});
        }
    }
    return groups;
}

std::vector<SwordTypeData> AvailableSwordsPopupModel::GetSwordTypeDataList(StageType inStage,
                                                                           bool inIsOnlyNotOwned) const
{
    // A copy, since the erasing below must leave the stored lists whole for a later call with
    // another filter.
    std::vector<SwordTypeData> groups = m_swordTypeDataLists.at(size_t(inStage));
    for (SwordTypeData& group : groups)
        std::erase_if(group.SwordDataList, [=](const auto& sword) { return inIsOnlyNotOwned && sword.IsOwned; });
    // Has to come after the filter: with inIsOnlyNotOwned, a type with two swords that are both
    // owned is emptied above and dropped here.
    std::erase_if(groups, [](const SwordTypeData& group) { return group.SwordDataList.empty(); });
    return groups;
}

}

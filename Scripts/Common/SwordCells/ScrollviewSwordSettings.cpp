/*
 * Turns the flags of a record into asset requests for sword cells, in two steps: the templates of
 * the parts with their sprite sets, then the icons that a player's store calls for. Both steps
 * append to the caller's list and load nothing themselves; the template fields are handed over by
 * reference. Changing the lock is separate: it is one request whose answer goes straight into the
 * sword's record.
 */
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordPages/ViewpagerPartyRadarChartView.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Swords/SwordApi.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

namespace {

// Slots with a serial id of 0 or less are empty and aren't looked up, and ids that the store
// doesn't know are skipped. Slots 7, 0 and 9, with 9 unknown, give just the SwordId of 7.
// Duplicates aren't removed.
std::vector<int> swordIdsInParties(const SwordPartyData& inStore)
{
    std::vector<int> swordIds;
    for (const Shared<PartyBaseData>& party : inStore.PartyList) {
        for (const int serialId : party->SlotSerialIdArray) {
            if (const auto sword = serialId > 0 ? inStore.GetSwordBySerialId(serialId) : nullptr)
                swordIds.push_back(sword->SwordId);
        }
    }
    return swordIds;
}

}

Task<> ScrollviewSwordSettings::UpdateLock(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    // Held in the coroutine, the lock spans the wait for the server and the update after it, and
    // is released if the request throws, in which case the record stays unchanged.
    const InputLock lock;
    inSword->UpdateProtect(
        co_await Post<SwordProtectApi>(ServerApiParam::SWORD_PROTECT, inToken, {{"serial_id", inSword->SerialId}}));
}

void ScrollviewSwordSettings::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    SwordInfoSprite& sprites = SwordInfoSprite::Current();
    const auto add = [&](std::string_view path, auto& outPrefab) {
        ioAssetList.push_back(CommonAssets::Template(path, outPrefab));
    };
    // The thumbnail is requested whatever the flags say, since cells can show it without an icon
    // area.
    add(CommonAssets::THUMBNAIL, ThumbnailPrefabComponent);
    sprites.SetSwordThumbnailAssetLoad(ioAssetList);
    if (IsIconAvailable) {
        // Both variants load into the same field, so SetResultIconAvailable has to be called
        // before this point to have an effect.
        add(IsResultIconVariant ? CommonAssets::RESULT_ICON_AREA : CommonAssets::ICON_AREA, IconPrefabComponent);
        sprites.SetSwordIconAreaAssetLoad(ioAssetList);
    }
    if (IsStatusSwordAvailable) {
        sprites.SetStatusSword(ioAssetList);
        add(CommonAssets::STATUS_SWORD, StatusSwordPrefabComponent);
    }
    if (IsStatusEquipmentAvailable) {
        sprites.SetStatusEquip(ioAssetList);
        add(CommonAssets::STATUS_EQUIP, StatusEquipPrefabComponent);
    }
    if (IsBattleEquipAvailable) {
        sprites.SetBattleEquipSword(ioAssetList);
        add(CommonAssets::BATTLE_EQUIP, BattleEquipPrefabComponent);
    }
    if (IsSpeechBubbleAvailable)
        add(CommonAssets::SPEECH_BUBBLE, SpeechBubblePrefabComponent);
    if (IsRadarChartAvailable)
        add(CommonAssets::RADAR_CHART, RadarChartPrefabComponent);
    if (IsConquestInfoAvailable) {
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleScenePath("ConquestInfo", AssetPathUtil::TypeEnum::prefab),
            ConquestInfoPrefabComponent);
    }
}

void ScrollviewSwordSettings::AddIconLoads(std::vector<Asset>& ioAssetList, const SwordPartyData& inStore) const
{
    if (IsIconAvailable && !inStore.SwordList.empty())
        SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, swordIdsInParties(inStore), true);
    if (IsStatusEquipmentAvailable && !inStore.ArtifactList().empty())
        ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::M);
    // Soldiers and horses share EquipList, so without entries neither kind of icon is requested.
    // Faces and artifacts don't depend on it and come first.
    if (inStore.EquipList.empty())
        return;
    if (IsBattleEquipAvailable || IsStatusEquipmentAvailable)
        EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);

    // A horse is told from soldiers by its EquipId alone.
    const bool hasHorse = std::ranges::any_of(inStore.EquipList,
                                              [](const auto& equip) { return EquipmentData::IsHorse(equip->EquipId); });
    if (hasHorse && (IsBattleEquipAvailable || IsHorseIconAvailable))
        HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level1);
    // Unlike Level1 above, this size is requested even if the store holds soldiers but no horse.
    // With a horse and both equipment parts available, both sizes are added.
    if (IsStatusEquipmentAvailable)
        HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level0);
}

}

#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/SwordCells/StatusEnum.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class ScrollviewBattleEquipView;
class ScrollviewIconView;
class ScrollviewSpeechBubble;
class ScrollviewStatusEquipView;
class ScrollviewStatusSwordView;
class SwordBaseData;
class SwordPartyData;
class ThumContentController;
class ViewpagerPartyRadarChartView;

// Which parts the sword cells of a list, a pager or a popup have, and the templates of those parts. Its owner lists it
// in VIEW, so that the view says which:
//     scrollviewSwordSettings={isIconAvailable isIconLockAvailable isStatusSwordAvailable}
struct ScrollviewSwordSettings {
    using LockRequest = std::function<Task<>(Shared<SwordBaseData>, CancellationToken)>;

    // The server chooses a sword's next protection: open, locked, favourite, open. The record then has it.
    static Task<> UpdateLock(Shared<SwordBaseData> inSword, CancellationToken inToken);

    void SetStatusData(const Observable<StatusEnum>& inStatusChanges) { StatusUpdateSubject = inStatusChanges; }
    void SetLockData(LockRequest inLockAction) { LockAction = std::move(inLockAction); }
    void SetResultIconAvailable(bool inIsResultIconVariant) { IsResultIconVariant = inIsResultIconVariant; }

    // The templates, and the sets of SwordInfoSprite that they show. This record must outlive the loading.
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // The icons of a store's soldiers, horses and artifacts, and the faces of those in its parties, for which the pool
    // is emptied. Other faces load when they are shown.
    void AddIconLoads(std::vector<Asset>& ioAssetList, const SwordPartyData& inStore) const;

    bool IsIconAvailable = false; // name, levels and marks; the next four tell what else the icon area has
    bool IsIconLockAvailable = false;
    bool IsIconPartyIdAvailable = false;
    bool IsIconMeterAvailable = false;
    bool IsResultIconVariant = false;
    bool IsStatusSwordAvailable = false;
    bool IsStatusEquipmentAvailable = false;
    bool IsBattleEquipAvailable = false;
    bool IsHorseIconAvailable = false;
    bool IsSpeechBubbleAvailable = false;
    bool IsRadarChartAvailable = false;
    bool IsConquestInfoAvailable = false;

    // Each is none until it is loaded.
    Ref<ThumContentController> ThumbnailPrefabComponent;
    Ref<ScrollviewIconView> IconPrefabComponent;
    Ref<ScrollviewStatusSwordView> StatusSwordPrefabComponent;
    Ref<ScrollviewStatusEquipView> StatusEquipPrefabComponent;
    Ref<ScrollviewBattleEquipView> BattleEquipPrefabComponent;
    Ref<ScrollviewSpeechBubble> SpeechBubblePrefabComponent;
    Ref<ViewpagerPartyRadarChartView> RadarChartPrefabComponent;
    Ref<GameObject> ConquestInfoPrefabComponent; // "ConquestInfo" of the current scene, which knows what it is

    LockRequest LockAction = UpdateLock;
    std::optional<Observable<StatusEnum>> StatusUpdateSubject;

    RECORD(ScrollviewSwordSettings, IsIconAvailable, IsIconLockAvailable, IsIconPartyIdAvailable, IsIconMeterAvailable,
           IsResultIconVariant, IsStatusSwordAvailable, IsStatusEquipmentAvailable, IsBattleEquipAvailable,
           IsHorseIconAvailable, IsSpeechBubbleAvailable, IsRadarChartAvailable, IsConquestInfoAvailable)
};

}

/*
 * Ties popup classes to the place of their template and to three switches that PopupManager reads
 * when it opens one. The rows are compile-time data: AssetPath combines group, folder and relative
 * path, and the switches decide on the back panel and the prefab cache. The group is no part of
 * the path but a key under which a folder, once looked up, is kept, so rows with the same group
 * and folder share one lookup. Where a folder depends on the scene or event, a new row needs a
 * group that belongs to that scene or event alone.
 */
#pragma once

#include "Scripts/Popups/PopupInfo.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek {

// Names are enough here, because IPopupInfo uses its type parameter only as a tag and holds no
// popup. Code that uses the members of a popup has to include that popup's header itself.
class ArtifactUnionConfirmPopup;
class ArtifactUnionResultPopup;
class AvailableArtifactPiecePopup;
class AvailableRecollectionPopup;
class AvailableSwordsPopup;
class ChargeLanternConfirmPopup;
class ChargeLanternSelectPopup;
class ChargeTegataConfirmPopup;
class ChargeTegataSelectPopup;
class ConfirmationPopup;
class ConquestResultPopup;
class ContinuePopup;
class EdoTreasureBoxRewardPopup;
class EdoTreasureResetPopup;
class EnemyEntryAnimation;
class EquipRemovePopup;
class EquipSortPopup;
class EventRewardListPopup;
class ExchangeConfirmPopup;
class FoxPopup;
class GlobalMenuPopup;
class GoToShopPopup;
class HorseSortPopup;
class InputFieldConfirmPopup;
class InputFieldNgWordPopup;
class InputFieldPopup;
class ItemUsePopup;
class ItemUseTimeCountPopup;
class MissionPopup;
class MobileShopAgeConfirmPopup;
class MobileShopAgeConsentPopup;
class MobileShopLawPopup;
class MobileShopPurchasePopup;
class MultipleItemUsePopup;
class MultipleProgressPopup;
class NewsBannerPopup;
class ObtainCostumeConfirmPopup;
class PartyWarningPopup;
class PortraitSortPopup;
class PossessionPopup;
class PossessionUseItemResultPopup;
class PresetImpossiblePopup;
class PresetPopup;
class PurchaseKoshuGoldConfirmPopup;
class PurchasePopup;
class PurchaseResultPopup;
class RankUpAnimation;
class ReceiveBoxPopup;
class ReceiveBoxSortPopup;
class ReceivedItemPopup;
class RentaisenQuestResultPopup;
class RentaisenQuestRewardPopup;
class ResearchCommonPopup;
class ReserveBannerPopup;
class ResultPopup;
class RewardReceiveItemsPopup;
class RewardReceiveTextPopup;
class ScrollEffectAnimation;
class SelectTanzakuPopup;
class SelectUseItemPopup;
class SerialCodeBannerPopup;
class SettingsPopup;
class ShortageLanternPopup;
class ShortageTegataPopup;
class SingleItemUsePopup;
class StartQuestConfirmKobanPopup;
class StartQuestConfirmLanternPopup;
class StartQuestConfirmPopup;
class StartQuestConfirmTegataPopup;
class StatusUpPopup;
class SupplyKonpeitouPopup;
class SupplyPopup;
class SwordCardSortPopup;
class SwordSelectDetailPopup;
class SwordSortPopup;
class UnionRewardResultPopup;
class VoiceSettingsPopup;

// Every popup that is opened by its name: the class, the folder and the path of its template. Unless a row says
// otherwise, a popup is modal, closes with a tap behind it, and its template is kept for the next time.
class PopupInfoConstants {
    using F = AbstractPopupInfo::Folder;

public:
    // The inner braces fill the base AbstractPopupInfo, the outer ones the IPopupInfo around it.
    // The values go by position: group, folder, relative path, modal, closes with a tap behind,
    // keeps its template. A row that changes a later switch must therefore write out the ones
    // before it.
    struct System {
        static constexpr IPopupInfo<SettingsPopup> SETTINGS {{"System", F::Popup, "Settings/SettingsPopup"}};
        static constexpr IPopupInfo<GlobalMenuPopup> GLOBAL_MENU {{"System", F::Popup, "GlobalMenu/GlobalMenuPopup"}};
        static constexpr IPopupInfo<StatusUpPopup> STATUS_UP {{"System", F::Popup, "StatusUp/StatusUpPopup"}};
        static constexpr IPopupInfo<GoToShopPopup> GO_TO_SHOP {{"System", F::Popup, "GoToShop/GoToShopPopup"}};
    };
    struct Sword {
        static constexpr IPopupInfo<SwordSelectDetailPopup> SELECT_DETAIL {
            {"Sword", F::Popup, "SwordSelectDetail/SwordSelectDetailPopup"}};
    };
    // Rows may share a class where only the template differs: SWORD and COLLECTION_SWORD both hold
    // a SwordSortPopup, SWORD_CARD and EXCHANGE_SWORD a SwordCardSortPopup. The class alone
    // doesn't tell which template is meant.
    struct Sort {
        static constexpr IPopupInfo<SwordSortPopup> SWORD {{"Sort", F::Popup, AssetData::Popups::Sort::SWORD}};
        static constexpr IPopupInfo<SwordCardSortPopup> SWORD_CARD {
            {"Sort", F::Popup, AssetData::Popups::Sort::SWORD_CARD}};
        static constexpr IPopupInfo<EquipSortPopup> EQUIP {{"Sort", F::Popup, AssetData::Popups::Sort::EQUIP}};
        static constexpr IPopupInfo<HorseSortPopup> HORSE {{"Sort", F::Popup, AssetData::Popups::Sort::HORSE}};
        static constexpr IPopupInfo<ReceiveBoxSortPopup> RECEIVE_BOX {
            {"Sort", F::Popup, AssetData::Popups::Sort::RECEIVE_BOX}};
        // This one counts from the "Portrait" scene folder, not from that of the other sort
        // popups. The folder is part of the key, so "Sort" with PortraitScene and "Sort" with
        // Popup are looked up and kept apart.
        static constexpr IPopupInfo<PortraitSortPopup> PORTRAIT {{"Sort", F::PortraitScene, "Sort/PortraitSortPopup"}};
        static constexpr IPopupInfo<SwordSortPopup> COLLECTION_SWORD {
            {"Sort", F::Popup, AssetData::Popups::Sort::COLLECTION_SWORD}};
        static constexpr IPopupInfo<SwordCardSortPopup> EXCHANGE_SWORD {
            {"Sort", F::Popup, AssetData::Popups::Sort::EXCHANGE_SWORD}};
    };
    struct InputField {
        // Modal, but not closed by a tap behind: the panel still darkens the screen and catches
        // touches, yet gets no button, so a stray tap can't close the popup while the player is
        // writing.
        static constexpr IPopupInfo<InputFieldPopup> INPUT_FIELD_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldPopup", true, false}};
        // The same path as above, so both rows share one entry in the prefab cache. As it isn't
        // modal, the manager doesn't pick this popup for the back panel: nothing is darkened for
        // it, and a panel that belongs to another popup stays with that one.
        static constexpr IPopupInfo<InputFieldPopup> INPUT_FIELD_NO_MASK_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldPopup", false, false}};
        static constexpr IPopupInfo<InputFieldNgWordPopup> INPUT_FIELD_NG_WORD_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldNgWordPopup", true, false}};
        static constexpr IPopupInfo<InputFieldConfirmPopup> INPUT_FIELD_CONFIRM_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldConfirmPopup", true, false}};
    };
    struct Supply {
        static constexpr IPopupInfo<SupplyPopup> SUPPLY_MAIN {{"Supply", F::Popup, "Supply/SupplyPopup"}};
        static constexpr IPopupInfo<SupplyKonpeitouPopup> SUPPLY_KONPEITOU {
            {"Supply", F::Popup, "Supply/SupplyKonpeitouPopup"}};
    };
    struct Mission {
        static constexpr IPopupInfo<MissionPopup> MAIN {{"Mission", F::Popup, "Mission/Prefabs/MissionPopup"}};
    };
    // Two classes serve five templates. The mission and resource rows differ from the plain ones
    // in the template alone, and as the paths differ, each template has its own entry in the
    // prefab cache.
    struct RewardReceive {
        static constexpr IPopupInfo<RewardReceiveItemsPopup> REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/RewardReceiveItemsPopup"}};
        static constexpr IPopupInfo<RewardReceiveTextPopup> REWARD_RECEIVE_TEXT {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/RewardReceiveTextPopup"}};
        static constexpr IPopupInfo<RewardReceiveItemsPopup> MISSION_REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/MissionRewardReceiveItemsPopup"}};
        static constexpr IPopupInfo<RewardReceiveTextPopup> MISSION_REWARD_RECEIVE_TEXT {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/MissionRewardReceiveTextPopup"}};
        static constexpr IPopupInfo<RewardReceiveItemsPopup> RESOURCE_REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/ResourceRewardReceiveItemsPopup"}};
    };
    struct ReceiveBox {
        static constexpr IPopupInfo<ReceiveBoxPopup> MAIN {
            {"ReceiveBox", F::Popup, "ReceiveBox/Prefabs/ReceiveBoxPopup"}};
        static constexpr IPopupInfo<ReceivedItemPopup> RECEIVED_ITEM {
            {"ReceiveBox", F::Popup, "ReceiveBox/Prefabs/ReceivedItemPopup"}};
    };
    // None of these is modal, so they bring no back panel. The second false makes no difference to
    // the panel while the first is false, since revalidateBackPanel asks only the topmost modal
    // popup about taps behind; Initialize still receives it.
    struct Effects {
        // The last false keeps the template out of the prefab cache, so it is loaded anew for each
        // opening. The same holds for FOUND_SWORD, which shares the class.
        static constexpr IPopupInfo<RankUpAnimation> RANK_UP {
            {"Effects", F::Common, "Effects/SwordRankUp/RankUpAnimation", false, false, false}};
        static constexpr IPopupInfo<RankUpAnimation> FOUND_SWORD {
            {"Effects", F::Common, "Effects/SwordFound/SwordFoundAnimation", false, false, false}};
        // Only two switches are given, so this template does stay in the cache, unlike the two
        // above.
        static constexpr IPopupInfo<ScrollEffectAnimation> SCROLL_EFFECT_ANIMATION {
            {"Effects", F::Common, "Effects/ScrollEffect/ScrollEffect/ScrollEffectAnimation", false, false}};
    };
    struct Exchange {
        static constexpr IPopupInfo<ExchangeConfirmPopup> EXCHANGE_CONFIRM {
            {"Exchange", F::Popup, "Exchange/ExchangeConfirmPopup", true, false}};
    };
    struct Forge {
        static constexpr IPopupInfo<MultipleProgressPopup> MULTIPLE_PROGRESS {
            {"Forge", F::Popup, "Forge/MultipleProgressPopup"}};
    };
    struct AvailableSwords {
        static constexpr IPopupInfo<AvailableSwordsPopup> AVAILABLE_SWORDS {
            {"AvailableSwords", F::Popup, "AvailableSwords/Prefabs/AvailableSwordsPopup"}};
    };
    struct AvailableRecollection {
        static constexpr IPopupInfo<AvailableRecollectionPopup> AVAILABLE_RECOLLECTION {
            {"AvailableRecollection", F::Popup, "AvailableRecollection/AvailableRecollectionPopup"}};
    };
    struct Possession {
        static constexpr IPopupInfo<PossessionPopup> POSSESSION {
            {"Possession", F::Popup, "Possession/PossessionPopup"}};
        static constexpr IPopupInfo<PossessionUseItemResultPopup> USE_ITEM_RESULT {
            {"Possession", F::Popup, "Possession/PossessionUseItemResultPopup"}};
    };
    // A tap behind closes any of these three, the confirmation included, because they keep the
    // default switches.
    struct Purchase {
        static constexpr IPopupInfo<PurchasePopup> MAIN {{"Purchase", F::Popup, "Purchase/PurchasePopup"}};
        static constexpr IPopupInfo<PurchaseKoshuGoldConfirmPopup> CONFIRM {
            {"Purchase", F::Popup, "Purchase/PurchaseKoshuGoldConfirmPopup"}};
        static constexpr IPopupInfo<PurchaseResultPopup> RESULT_CONFIRM {
            {"Purchase", F::Popup, "Purchase/PurchaseResultPopup"}};
    };
    // The group has to be the same text in these rows to share one lookup. It is a key and doesn't
    // reach the path, which goes on with "MobileShop" from the relative path.
    struct MoblieShop {
        static constexpr IPopupInfo<MobileShopPurchasePopup> PURCHASE {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopPurchasePopup", true, false}};
        static constexpr IPopupInfo<MobileShopAgeConfirmPopup> AGE_CONFIRM {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopAgeConfirmPopup", true, false}};
        static constexpr IPopupInfo<MobileShopAgeConsentPopup> AGE_CONSENT {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopAgeConsentPopup", true, false}};
        // The one row of the four that a tap behind closes: it leaves the switches out, so they
        // are all true.
        static constexpr IPopupInfo<MobileShopLawPopup> LAW {{"MoblieShop", F::Popup, "MobileShop/MobileShopLawPopup"}};
    };
    struct TimeCount {
        static constexpr IPopupInfo<ItemUseTimeCountPopup> ITEM_USE_TIME_COUNT {
            {"TimeCount", F::Popup, "TimeCount/ItemUseTimeCountPopup", true, false}};
    };
    // One group can cover several subfolders: it fixes just the folder that F::Popup stands for,
    // while ItemUse, SingleItemUse and MultipleItemUse are part of the relative paths.
    struct ItemUse {
        static constexpr IPopupInfo<ItemUsePopup> ITEM_USE {{"ItemUse", F::Popup, "ItemUse/ItemUsePopup", true, false}};
        static constexpr IPopupInfo<SingleItemUsePopup> SINGLE_ITEM_USE {
            {"ItemUse", F::Popup, "SingleItemUse/SingleItemUsePopup", true, false}};
        static constexpr IPopupInfo<MultipleItemUsePopup> MULTIPLE_ITEM_USE {
            {"ItemUse", F::Popup, "MultipleItemUse/MultipleItemUsePopup", true, false}};
    };
    struct Furniture {
        // Not modal, so no panel is placed for it. The switch for taps behind stays true by
        // default but has no effect on the panel, as only a modal popup is given its button.
        static constexpr IPopupInfo<SelectTanzakuPopup> SELECT_TANZAKU {
            {"Furniture", F::Popup, "Home/Furniture/Tanabata/SelectTanzakuPopup", false}};
    };
    // The rows directly in here count from the common folder, and the structs below each stand for
    // one scene. Each scene needs a group of its own: if Home and QuestTop shared one, whichever
    // opened a popup first would fix the folder, and the other's templates would be sought there.
    struct Scene {
        static constexpr IPopupInfo<EquipRemovePopup> PARTY_EQUIP_REMOVE {
            {"Scene", F::Common, "Party/EquipRemovePopup"}};
        static constexpr IPopupInfo<PresetPopup> PARTY_PRESET {{"Scene", F::Common, "Party/PresetPopup", false, false}};
        // If this opens while PARTY_PRESET is open, the panel goes below this one, as it is the
        // only modal popup of the two.
        static constexpr IPopupInfo<PresetImpossiblePopup> PARTY_IMPOSSIBLE_PRESET {
            {"Scene", F::Common, "Party/PresetImpossiblePopup", true, false}};
        static constexpr IPopupInfo<PartyWarningPopup> PARTY_WARNING {
            {"Scene", F::Common, "Party/PartyWarningPopup", false, false}};
        // For example, opening NEWS_BANNER first looks up the scene folder and keeps it under
        // "Scene.Home". LOGIN_BANNER then only puts "Banner/NewsBanner/LoginBannerPopup" into the
        // kept path, without asking again which scene is running.
        struct Home {
            static constexpr IPopupInfo<NewsBannerPopup> NEWS_BANNER {
                {"Scene.Home", F::Scene, "Banner/NewsBanner/NewsBannerPopup"}};
            static constexpr IPopupInfo<NewsBannerPopup> LOGIN_BANNER {
                {"Scene.Home", F::Scene, "Banner/NewsBanner/LoginBannerPopup"}};
            static constexpr IPopupInfo<ReserveBannerPopup> RESERVE_BANNER {
                {"Scene.Home", F::Scene, "Banner/EventReserveBanner/EventReserveBannerPopup"}};
            static constexpr IPopupInfo<SerialCodeBannerPopup> SERIAL_CODE_BANNER {
                {"Scene.Home", F::Scene, "Banner/EventSerialCodeBanner/EventSerialCodeBannerPopup"}};
        };
        // Not to be mixed up with QuestTop in Events, which has another group and another folder;
        // the two share no path.
        struct QuestTop {
            static constexpr IPopupInfo<ShortageLanternPopup> SHORTAGE_LANTERN {
                {"Scene.QuestTop", F::Scene, "Popup/ShortageLanternPopup"}};
            static constexpr IPopupInfo<ChargeLanternSelectPopup> CHARGE_LANTERN_SELECT {
                {"Scene.QuestTop", F::Scene, "Popup/ChargeLanternSelectPopup"}};
            static constexpr IPopupInfo<ChargeLanternConfirmPopup> CHARGE_LANTERN_CONFIRM {
                {"Scene.QuestTop", F::Scene, "Popup/ChargeLanternConfirmPopup"}};
            static constexpr IPopupInfo<StartQuestConfirmLanternPopup> START_QUEST_CONFIRM_LANTERN {
                {"Scene.QuestTop", F::Scene, "Popup/StartQuestConfirmLanternPopup"}};
            static constexpr IPopupInfo<AvailableArtifactPiecePopup> AVAILABLE_ARTIFACT_PIECE {
                {"Scene.QuestTop", F::Scene, "Popup/AvailableArtifactPiecePopup"}};
        };
        // Both stay open on a tap behind, unlike the popups of the other scenes here, which keep
        // the default switches.
        struct Duty {
            static constexpr IPopupInfo<SelectUseItemPopup> SELECT_USE_ITEM {
                {"Scene.Duty", F::Scene, "Popups/SelectUseItemPopup", true, false}};
            static constexpr IPopupInfo<ConfirmationPopup> CONFIRMATION {
                {"Scene.Duty", F::Scene, "Popups/ConfirmationPopup", true, false}};
        };
        struct Enhance {
            static constexpr IPopupInfo<UnionRewardResultPopup> UNION_RESULT_POPUP {
                {"Scene.Enhance", F::Scene, "Prefabs/UnionRewardResultPopup"}};
        };
        struct Collection {
            static constexpr IPopupInfo<ObtainCostumeConfirmPopup> COLLECTION_OBTAIN_COSTUME_CONFIRM {
                {"Scene.Collection", F::Scene, "ObtainCostumeConfirmPopup"}};
        };
        struct Artifact {
            static constexpr IPopupInfo<ArtifactUnionConfirmPopup> UNON_CONFIRM {
                {"Scene.Artifact", F::Scene, "Prefabs/ArtifactUnionConfirmPopup"}};
            static constexpr IPopupInfo<ArtifactUnionResultPopup> UNION_RESULT {
                {"Scene.Artifact", F::Scene, "Prefabs/ArtifactUnionResultPopup"}};
        };
    };
    // Its row has the same name as one in Result, but this is a ConquestResultPopup from the popup
    // folder and that a ResultPopup from the battle effects. The struct in front of the name
    // decides which one opens.
    struct ConquestResult {
        static constexpr IPopupInfo<ConquestResultPopup> CONQUEST_RESULT {
            {"ConquestResult", F::Popup, "ConquestResult/ConquestResultPopup", false, false}};
    };
    // Both bring no panel, ignore taps behind and are loaded anew each time, since the last switch
    // keeps them out of the prefab cache.
    struct Result {
        static constexpr IPopupInfo<ResultPopup> CONQUEST_RESULT {
            {"Result", F::BattleEffects, "QuestResult/QuestResultPopup", false, false, false}};
        static constexpr IPopupInfo<ContinuePopup> CONTINUE {
            {"Result", F::BattleEffects, "QuestResult/ContinuePopup", false, false, false}};
    };
    // All rows share FoxPopup, so the template alone makes the difference between them. None is
    // modal, hence no back panel is placed and the screen behind isn't darkened on their account.
    struct Tutorial {
        // The only row here that counts from the general popup folder; the others use
        // TutorialPopup. Both folders are kept under "Tutorial" side by side, because the key
        // holds the folder too.
        static constexpr IPopupInfo<FoxPopup> SAMPLE {{"Tutorial", F::Popup, "Tutorial/Prefabs/FoxPopupSample", false}};
        static constexpr IPopupInfo<FoxPopup> SUMMARY {
            {"Tutorial", F::TutorialPopup, "Summary/Prefabs/FoxPopupSummary", false}};
        static constexpr IPopupInfo<FoxPopup> FURNITURE {
            {"Tutorial", F::TutorialPopup, "Furniture/Prefabs/FoxPopupFurniture", false}};
        static constexpr IPopupInfo<FoxPopup> TRADE {
            {"Tutorial", F::TutorialPopup, "Trade/Prefabs/FoxPopupTrade", false}};
        static constexpr IPopupInfo<FoxPopup> ENHANCE {
            {"Tutorial", F::TutorialPopup, "Enhance/Prefabs/FoxPopupEnhance", false}};
        static constexpr IPopupInfo<FoxPopup> TRAINING {
            {"Tutorial", F::TutorialPopup, "Training/Prefabs/FoxPopupTraining", false}};
        static constexpr IPopupInfo<FoxPopup> FATIGUE {
            {"Tutorial", F::TutorialPopup, "Fatigue/Prefabs/FoxPopupFatigue", false}};
        static constexpr IPopupInfo<FoxPopup> DUTY {{"Tutorial", F::TutorialPopup, "Duty/Prefabs/FoxPopupDuty", false}};
        static constexpr IPopupInfo<FoxPopup> ORGANIZATION {
            {"Tutorial", F::TutorialPopup, "Organization/Prefabs/FoxPopupOrganization", false}};
        static constexpr IPopupInfo<FoxPopup> PARTY {
            {"Tutorial", F::TutorialPopup, "Party/Prefabs/FoxPopupParty", false}};
        static constexpr IPopupInfo<FoxPopup> SECOND_UPDATE {
            {"Tutorial", F::TutorialPopup, "SecondUpdate/Prefabs/FoxPopupSecondUpdate", false}};
    };
    // Where a folder follows the running event or scene, the first opening in a group fixes it for
    // the other rows of that group and folder. Opening one of them too early, outside its event or
    // scene, would leave the later ones with the wrong path.
    struct Events {
        static constexpr IPopupInfo<StartQuestConfirmTegataPopup> START_QUEST_CONFIRM_MULTIPLE_TEGATA {
            {"Events", F::EventCommon, "Popup/StartQuestConfirmMultipleTegataPopup"}};
        static constexpr IPopupInfo<StartQuestConfirmTegataPopup> START_QUEST_CONFIRM_SINGLE_TEGATA {
            {"Events", F::EventCommon, "Popup/StartQuestConfirmSingleTegataPopup"}};
        static constexpr IPopupInfo<ChargeTegataSelectPopup> CHARGE_TEGATA_SELECT {
            {"Events", F::EventCommon, "Popup/ChargeTegataSelectPopup"}};
        static constexpr IPopupInfo<ChargeTegataConfirmPopup> CHARGE_TEGATA_CONFIRM {
            {"Events", F::EventCommon, "Popup/ChargeTegataConfirmPopup"}};
        static constexpr IPopupInfo<ShortageTegataPopup> SHORTAGE_TEGATA {
            {"Events", F::EventCommon, "Popup/ShortageTegataPopup"}};
        // With EventCommonByScene the group has to tell the scenes apart: "Events.QuestTop" and
        // "Events.QuestMap" are kept separately, so a popup opened in the first can't fix the
        // folder for the second.
        struct QuestTop {
            static constexpr IPopupInfo<EventRewardListPopup> EVENT_REWARD_LIST {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/EventRewardListPopup"}};
            static constexpr IPopupInfo<EventRewardListPopup> EVENT_REWARD_LIST_MAX_POINTS {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/EventRewardListPopupWithMaxPoints"}};
            static constexpr IPopupInfo<StartQuestConfirmPopup> START_QUEST_CONFIRM_SINGLE {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/StartQuestConfirmSinglePopup"}};
        };
        struct QuestMap {
            // Uses the same class as START_QUEST_CONFIRM_SINGLE in QuestTop, so a change to that
            // class touches both scenes.
            static constexpr IPopupInfo<StartQuestConfirmPopup> CONTINUE_QUEST_CONFIRM_SINGLE {
                {"Events.QuestMap", F::EventCommonByScene, "Popup/ContinueQuestConfirmSinglePopup"}};
        };
        struct Koban {
            static constexpr IPopupInfo<StartQuestConfirmKobanPopup> START_QUEST_CONFIRM {
                {"Events.Koban", F::MajorEventCommon, "StartQuestConfirmSingleKobanPopup"}};
            static constexpr IPopupInfo<VoiceSettingsPopup> VOICE_SETTING_POPUP {
                {"Events.Koban", F::MajorEventCommon, "VoiceSettingsPopup"}};
        };
        // Belongs to the events by its struct and group, yet counts from the general popup folder;
        // the relative path itself leads to "Research".
        struct Research {
            static constexpr IPopupInfo<ResearchCommonPopup> RESEARCH_COMMON {
                {"Events.Research", F::Popup, "Research/CommonPopup/ResearchCommonPopup", true, false}};
        };
        // EventCommon again, but under a group of its own, so the folder is looked up apart from
        // that of the rows directly in Events. The subfolder "Edo/Box" comes from the relative
        // path.
        struct Edo {
            struct Trade {
                static constexpr IPopupInfo<EdoTreasureResetPopup> RESET_POPUP {
                    {"Events.Edo.Trade", F::EventCommon, "Edo/Box/EdoTreasureResetPopup"}};
                static constexpr IPopupInfo<EdoTreasureBoxRewardPopup> BOX_REWARD {
                    {"Events.Edo.Trade", F::EventCommon, "Edo/Box/EdoTreasureBoxRewardPopup"}};
            };
        };
        // MajorEvent leads to EventMapPath. None of the three is modal or closes with a tap
        // behind, but their templates stay cached, so a later opening needs no loading until the
        // cache is cleared.
        struct Rentaisen {
            struct QuestMap {
                static constexpr IPopupInfo<EnemyEntryAnimation> ENEMY_ENTRY {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "EnemyEntry/EnemyEntryAnimation", false, false}};
                static constexpr IPopupInfo<RentaisenQuestResultPopup> QUEST_RESULT {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "Result/QuestResultPopupRentaisen", false, false}};
                static constexpr IPopupInfo<RentaisenQuestRewardPopup> QUEST_REWARD {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "Result/RentaisenRewardPopup", false, false}};
            };
        };
    };
};

}

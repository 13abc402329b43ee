/*
 * Ties the templates of the popups to their C++ classes at compile time. A caller passes a row to
 * the popup manager together with the arguments, as OfferItemPurchase does with Purchase::MAIN,
 * and gets back a reference of the row's class. The rows hold no state and are grouped by nested
 * structs, whose names are repeated, joined by dots, in the first string of each row. Class and
 * template are not one to one: several rows share a class, and two share even the template. The
 * compiler checks the class but not the strings, so a renamed template must be followed here by
 * hand.
 */
#pragma once

#include "Scripts/Common/Popups/PopupInfo.h"
#include "Scripts/Common/System/AssetBundleManager/AssetData.h"

namespace Morvek {

// The classes are only declared, since a row needs no more than the name as its template argument.
// That keeps this header free of every popup's own header; code that calls something on the opened
// popup includes that one itself, as ItemPurchase.cpp does with PurchasePopup.h. A row for a new
// class needs a declaration here first.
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
    // The structs are nested in the class, which lets them use its private shorthand F.
    struct System {
        // A static constexpr member is implicitly inline, so the rows need no definition in a .cpp
        // and can be passed by reference from anywhere.
        static constexpr PopupInfo<SettingsPopup> SETTINGS {{"System", F::Popup, "Settings/SettingsPopup"}};
        static constexpr PopupInfo<GlobalMenuPopup> GLOBAL_MENU {{"System", F::Popup, "GlobalMenu/GlobalMenuPopup"}};
        static constexpr PopupInfo<StatusUpPopup> STATUS_UP {{"System", F::Popup, "StatusUp/StatusUpPopup"}};
        static constexpr PopupInfo<GoToShopPopup> GO_TO_SHOP {{"System", F::Popup, "GoToShop/GoToShopPopup"}};
    };
    struct Sword {
        static constexpr PopupInfo<SwordSelectDetailPopup> SELECT_DETAIL {
            {"Sword", F::Popup, "SwordSelectDetail/SwordSelectDetailPopup"}};
    };
    // Seven of the eight paths come from AssetData::Popups::Sort, so those are changed there and
    // not here.
    struct Sort {
        static constexpr PopupInfo<SwordSortPopup> SWORD {{"Sort", F::Popup, AssetData::Popups::Sort::SWORD}};
        static constexpr PopupInfo<SwordCardSortPopup> SWORD_CARD {
            {"Sort", F::Popup, AssetData::Popups::Sort::SWORD_CARD}};
        static constexpr PopupInfo<EquipSortPopup> EQUIP {{"Sort", F::Popup, AssetData::Popups::Sort::EQUIP}};
        static constexpr PopupInfo<HorseSortPopup> HORSE {{"Sort", F::Popup, AssetData::Popups::Sort::HORSE}};
        static constexpr PopupInfo<ReceiveBoxSortPopup> RECEIVE_BOX {
            {"Sort", F::Popup, AssetData::Popups::Sort::RECEIVE_BOX}};
        // The exception in this group: it lies in the folder of the portrait scene, and its path
        // is written out in place.
        static constexpr PopupInfo<PortraitSortPopup> PORTRAIT {{"Sort", F::PortraitScene, "Sort/PortraitSortPopup"}};
        // The class of SWORD with a template of its own; a change to SwordSortPopup shows in both.
        static constexpr PopupInfo<SwordSortPopup> COLLECTION_SWORD {
            {"Sort", F::Popup, AssetData::Popups::Sort::COLLECTION_SWORD}};
        // Likewise shares its class with SWORD_CARD, so only the template tells the two apart.
        static constexpr PopupInfo<SwordCardSortPopup> EXCHANGE_SWORD {
            {"Sort", F::Popup, AssetData::Popups::Sort::EXCHANGE_SWORD}};
    };
    // The second flag is false in all four rows: a tap behind the popup doesn't close it, so a
    // stray one can't throw away what was typed. The flags go by position, which is why the first
    // has to be written out even where it is true as by default.
    struct InputField {
        static constexpr PopupInfo<InputFieldPopup> INPUT_FIELD_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldPopup", true, false}};
        // Same class and same template as INPUT_FIELD_POPUP; only the first flag differs, so this
        // one isn't modal. An edit to the template or its path concerns both rows.
        static constexpr PopupInfo<InputFieldPopup> INPUT_FIELD_NO_MASK_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldPopup", false, false}};
        static constexpr PopupInfo<InputFieldNgWordPopup> INPUT_FIELD_NG_WORD_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldNgWordPopup", true, false}};
        static constexpr PopupInfo<InputFieldConfirmPopup> INPUT_FIELD_CONFIRM_POPUP {
            {"InputField", F::Popup, "InputField/InputFieldConfirmPopup", true, false}};
    };
    struct Supply {
        static constexpr PopupInfo<SupplyPopup> SUPPLY_MAIN {{"Supply", F::Popup, "Supply/SupplyPopup"}};
        static constexpr PopupInfo<SupplyKonpeitouPopup> SUPPLY_KONPEITOU {
            {"Supply", F::Popup, "Supply/SupplyKonpeitouPopup"}};
    };
    struct Mission {
        static constexpr PopupInfo<MissionPopup> MAIN {{"Mission", F::Popup, "Mission/Prefabs/MissionPopup"}};
    };
    // Two classes serve five templates here: the items class three of them, the text class two. A
    // field added to either class has to make sense in each of its templates.
    struct RewardReceive {
        static constexpr PopupInfo<RewardReceiveItemsPopup> REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/RewardReceiveItemsPopup"}};
        static constexpr PopupInfo<RewardReceiveTextPopup> REWARD_RECEIVE_TEXT {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/RewardReceiveTextPopup"}};
        static constexpr PopupInfo<RewardReceiveItemsPopup> MISSION_REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/MissionRewardReceiveItemsPopup"}};
        static constexpr PopupInfo<RewardReceiveTextPopup> MISSION_REWARD_RECEIVE_TEXT {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/MissionRewardReceiveTextPopup"}};
        // There is no text counterpart for resources, unlike for the plain and the mission
        // rewards.
        static constexpr PopupInfo<RewardReceiveItemsPopup> RESOURCE_REWARD_RECEIVE_ITEMS {
            {"RewardReceive", F::Popup, "RewardReceive/Prefabs/ResourceRewardReceiveItemsPopup"}};
    };
    struct ReceiveBox {
        static constexpr PopupInfo<ReceiveBoxPopup> MAIN {
            {"ReceiveBox", F::Popup, "ReceiveBox/Prefabs/ReceiveBoxPopup"}};
        static constexpr PopupInfo<ReceivedItemPopup> RECEIVED_ITEM {
            {"ReceiveBox", F::Popup, "ReceiveBox/Prefabs/ReceivedItemPopup"}};
    };
    // Effects play over the screen and aren't dialogs: none is modal, and none closes with a tap.
    // They lie in the common folder instead of the popup folder.
    struct Effects {
        // The third flag is false as well, so the template isn't kept after use. RankUpAnimation
        // closes itself when its animator state has ended, so it needs no tap.
        static constexpr PopupInfo<RankUpAnimation> RANK_UP {
            {"Effects", F::Common, "Effects/SwordRankUp/RankUpAnimation", false, false, false}};
        // Plays another template through RankUpAnimation, so the battle speed, the input lock and
        // the closing by itself hold here too.
        static constexpr PopupInfo<RankUpAnimation> FOUND_SWORD {
            {"Effects", F::Common, "Effects/SwordFound/SwordFoundAnimation", false, false, false}};
        // Gives only two flags, so its template is kept, unlike those of the two rows above.
        static constexpr PopupInfo<ScrollEffectAnimation> SCROLL_EFFECT_ANIMATION {
            {"Effects", F::Common, "Effects/ScrollEffect/ScrollEffect/ScrollEffectAnimation", false, false}};
    };
    struct Exchange {
        // A tap behind it is no answer: the second flag keeps the question open.
        static constexpr PopupInfo<ExchangeConfirmPopup> EXCHANGE_CONFIRM {
            {"Exchange", F::Popup, "Exchange/ExchangeConfirmPopup", true, false}};
    };
    struct Forge {
        static constexpr PopupInfo<MultipleProgressPopup> MULTIPLE_PROGRESS {
            {"Forge", F::Popup, "Forge/MultipleProgressPopup"}};
    };
    struct AvailableSwords {
        static constexpr PopupInfo<AvailableSwordsPopup> AVAILABLE_SWORDS {
            {"AvailableSwords", F::Popup, "AvailableSwords/Prefabs/AvailableSwordsPopup"}};
    };
    struct AvailableRecollection {
        static constexpr PopupInfo<AvailableRecollectionPopup> AVAILABLE_RECOLLECTION {
            {"AvailableRecollection", F::Popup, "AvailableRecollection/AvailableRecollectionPopup"}};
    };
    struct Possession {
        static constexpr PopupInfo<PossessionPopup> POSSESSION {{"Possession", F::Popup, "Possession/PossessionPopup"}};
        static constexpr PopupInfo<PossessionUseItemResultPopup> USE_ITEM_RESULT {
            {"Possession", F::Popup, "Possession/PossessionUseItemResultPopup"}};
    };
    // All three rows leave the flags out and so can be closed with a tap behind them.
    struct Purchase {
        // Opened by OfferItemPurchase with the item's id as the argument. The class in the row is
        // what lets it subscribe to the popup's refresh without a cast.
        static constexpr PopupInfo<PurchasePopup> MAIN {{"Purchase", F::Popup, "Purchase/PurchasePopup"}};
        static constexpr PopupInfo<PurchaseKoshuGoldConfirmPopup> CONFIRM {
            {"Purchase", F::Popup, "Purchase/PurchaseKoshuGoldConfirmPopup"}};
        static constexpr PopupInfo<PurchaseResultPopup> RESULT_CONFIRM {
            {"Purchase", F::Popup, "Purchase/PurchaseResultPopup"}};
    };
    // Struct and group string share this spelling, while the paths say MobileShop. The two are
    // independent: callers write the struct's name, and the path has to match the asset.
    struct MoblieShop {
        static constexpr PopupInfo<MobileShopPurchasePopup> PURCHASE {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopPurchasePopup", true, false}};
        static constexpr PopupInfo<MobileShopAgeConfirmPopup> AGE_CONFIRM {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopAgeConfirmPopup", true, false}};
        static constexpr PopupInfo<MobileShopAgeConsentPopup> AGE_CONSENT {
            {"MoblieShop", F::Popup, "MobileShop/MobileShopAgeConsentPopup", true, false}};
        // The only row of the group without flags, so this one does close with a tap, unlike the
        // purchase and the two age popups.
        static constexpr PopupInfo<MobileShopLawPopup> LAW {{"MoblieShop", F::Popup, "MobileShop/MobileShopLawPopup"}};
    };
    struct TimeCount {
        static constexpr PopupInfo<ItemUseTimeCountPopup> ITEM_USE_TIME_COUNT {
            {"TimeCount", F::Popup, "TimeCount/ItemUseTimeCountPopup", true, false}};
    };
    // One group, but three folders: ItemUse, SingleItemUse and MultipleItemUse. The group string
    // says nothing about where the template lies. A tap behind closes none of the three.
    struct ItemUse {
        static constexpr PopupInfo<ItemUsePopup> ITEM_USE {{"ItemUse", F::Popup, "ItemUse/ItemUsePopup", true, false}};
        static constexpr PopupInfo<SingleItemUsePopup> SINGLE_ITEM_USE {
            {"ItemUse", F::Popup, "SingleItemUse/SingleItemUsePopup", true, false}};
        static constexpr PopupInfo<MultipleItemUsePopup> MULTIPLE_ITEM_USE {
            {"ItemUse", F::Popup, "MultipleItemUse/MultipleItemUsePopup", true, false}};
    };
    struct Furniture {
        // With a single false, only the first flag changes: the popup isn't modal, but the second
        // keeps its default and a tap behind still closes it.
        static constexpr PopupInfo<SelectTanzakuPopup> SELECT_TANZAKU {
            {"Furniture", F::Popup, "Home/Furniture/Tanabata/SelectTanzakuPopup", false}};
    };
    // The rows directly in here belong to the party and lie in the common folder; those of the
    // nested structs use the scene folder.
    struct Scene {
        static constexpr PopupInfo<EquipRemovePopup> PARTY_EQUIP_REMOVE {
            {"Scene", F::Common, "Party/EquipRemovePopup"}};
        // Neither modal nor closed by a tap, the same as PARTY_WARNING. PARTY_IMPOSSIBLE_PRESET is
        // modal, and PARTY_EQUIP_REMOVE keeps both defaults, so the four can't be treated alike.
        static constexpr PopupInfo<PresetPopup> PARTY_PRESET {{"Scene", F::Common, "Party/PresetPopup", false, false}};
        static constexpr PopupInfo<PresetImpossiblePopup> PARTY_IMPOSSIBLE_PRESET {
            {"Scene", F::Common, "Party/PresetImpossiblePopup", true, false}};
        static constexpr PopupInfo<PartyWarningPopup> PARTY_WARNING {
            {"Scene", F::Common, "Party/PartyWarningPopup", false, false}};
        // Paths with F::Scene leave out the scene's name, and their first folder differs from
        // scene to scene: Banner here, Popup in QuestTop, Popups in Duty, Prefabs in Enhance and
        // Artifact, none in Collection. Take care when copying a row from one to another.
        struct Home {
            static constexpr PopupInfo<NewsBannerPopup> NEWS_BANNER {
                {"Scene.Home", F::Scene, "Banner/NewsBanner/NewsBannerPopup"}};
            // Shares NewsBannerPopup with the row above; the login banner differs by its template
            // alone.
            static constexpr PopupInfo<NewsBannerPopup> LOGIN_BANNER {
                {"Scene.Home", F::Scene, "Banner/NewsBanner/LoginBannerPopup"}};
            static constexpr PopupInfo<ReserveBannerPopup> RESERVE_BANNER {
                {"Scene.Home", F::Scene, "Banner/EventReserveBanner/EventReserveBannerPopup"}};
            static constexpr PopupInfo<SerialCodeBannerPopup> SERIAL_CODE_BANNER {
                {"Scene.Home", F::Scene, "Banner/EventSerialCodeBanner/EventSerialCodeBannerPopup"}};
        };
        // All five rows keep the default flags, so the charge and start questions can be left with
        // a tap behind them.
        struct QuestTop {
            static constexpr PopupInfo<ShortageLanternPopup> SHORTAGE_LANTERN {
                {"Scene.QuestTop", F::Scene, "Popup/ShortageLanternPopup"}};
            static constexpr PopupInfo<ChargeLanternSelectPopup> CHARGE_LANTERN_SELECT {
                {"Scene.QuestTop", F::Scene, "Popup/ChargeLanternSelectPopup"}};
            static constexpr PopupInfo<ChargeLanternConfirmPopup> CHARGE_LANTERN_CONFIRM {
                {"Scene.QuestTop", F::Scene, "Popup/ChargeLanternConfirmPopup"}};
            static constexpr PopupInfo<StartQuestConfirmLanternPopup> START_QUEST_CONFIRM_LANTERN {
                {"Scene.QuestTop", F::Scene, "Popup/StartQuestConfirmLanternPopup"}};
            static constexpr PopupInfo<AvailableArtifactPiecePopup> AVAILABLE_ARTIFACT_PIECE {
                {"Scene.QuestTop", F::Scene, "Popup/AvailableArtifactPiecePopup"}};
        };
        // Unlike the other scenes' popups, both of these ignore a tap behind them.
        struct Duty {
            static constexpr PopupInfo<SelectUseItemPopup> SELECT_USE_ITEM {
                {"Scene.Duty", F::Scene, "Popups/SelectUseItemPopup", true, false}};
            // The class has a broad name, but this is its one row, and the template belongs to
            // Duty.
            static constexpr PopupInfo<ConfirmationPopup> CONFIRMATION {
                {"Scene.Duty", F::Scene, "Popups/ConfirmationPopup", true, false}};
        };
        struct Enhance {
            static constexpr PopupInfo<UnionRewardResultPopup> UNION_RESULT_POPUP {
                {"Scene.Enhance", F::Scene, "Prefabs/UnionRewardResultPopup"}};
        };
        struct Collection {
            static constexpr PopupInfo<ObtainCostumeConfirmPopup> COLLECTION_OBTAIN_COSTUME_CONFIRM {
                {"Scene.Collection", F::Scene, "ObtainCostumeConfirmPopup"}};
        };
        struct Artifact {
            // Callers have to write the constant as it is spelled here; class and path say Union.
            static constexpr PopupInfo<ArtifactUnionConfirmPopup> UNON_CONFIRM {
                {"Scene.Artifact", F::Scene, "Prefabs/ArtifactUnionConfirmPopup"}};
            static constexpr PopupInfo<ArtifactUnionResultPopup> UNION_RESULT {
                {"Scene.Artifact", F::Scene, "Prefabs/ArtifactUnionResultPopup"}};
        };
    };
    // Not to be confused with Result::CONQUEST_RESULT. This row names ConquestResultPopup in the
    // popup folder, while that one names ResultPopup with the template of a quest result. They
    // differ in the last flag too: this template is kept.
    struct ConquestResult {
        static constexpr PopupInfo<ConquestResultPopup> CONQUEST_RESULT {
            {"ConquestResult", F::Popup, "ConquestResult/ConquestResultPopup", false, false}};
    };
    // Both rows set all three flags to false: not modal, no closing with a tap, and the template
    // is let go after use. They are the only rows from the battle effects folder.
    struct Result {
        static constexpr PopupInfo<ResultPopup> CONQUEST_RESULT {
            {"Result", F::BattleEffects, "QuestResult/QuestResultPopup", false, false, false}};
        static constexpr PopupInfo<ContinuePopup> CONTINUE {
            {"Result", F::BattleEffects, "QuestResult/ContinuePopup", false, false, false}};
    };
    // One class, FoxPopup, serves all eleven rows, so a change to it reaches every tutorial. The
    // single false makes them not modal, while a tap behind still closes them.
    struct Tutorial {
        // The only one in the general popup folder, which is why its path starts with Tutorial;
        // the others start with their topic.
        static constexpr PopupInfo<FoxPopup> SAMPLE {{"Tutorial", F::Popup, "Tutorial/Prefabs/FoxPopupSample", false}};
        // From here on the paths follow one pattern, the topic, then Prefabs, then FoxPopup with
        // the topic again: Summary gives Summary/Prefabs/FoxPopupSummary. A new topic fits in the
        // same way.
        static constexpr PopupInfo<FoxPopup> SUMMARY {
            {"Tutorial", F::TutorialPopup, "Summary/Prefabs/FoxPopupSummary", false}};
        static constexpr PopupInfo<FoxPopup> FURNITURE {
            {"Tutorial", F::TutorialPopup, "Furniture/Prefabs/FoxPopupFurniture", false}};
        static constexpr PopupInfo<FoxPopup> TRADE {
            {"Tutorial", F::TutorialPopup, "Trade/Prefabs/FoxPopupTrade", false}};
        static constexpr PopupInfo<FoxPopup> ENHANCE {
            {"Tutorial", F::TutorialPopup, "Enhance/Prefabs/FoxPopupEnhance", false}};
        static constexpr PopupInfo<FoxPopup> TRAINING {
            {"Tutorial", F::TutorialPopup, "Training/Prefabs/FoxPopupTraining", false}};
        static constexpr PopupInfo<FoxPopup> FATIGUE {
            {"Tutorial", F::TutorialPopup, "Fatigue/Prefabs/FoxPopupFatigue", false}};
        static constexpr PopupInfo<FoxPopup> DUTY {{"Tutorial", F::TutorialPopup, "Duty/Prefabs/FoxPopupDuty", false}};
        static constexpr PopupInfo<FoxPopup> ORGANIZATION {
            {"Tutorial", F::TutorialPopup, "Organization/Prefabs/FoxPopupOrganization", false}};
        static constexpr PopupInfo<FoxPopup> PARTY {
            {"Tutorial", F::TutorialPopup, "Party/Prefabs/FoxPopupParty", false}};
        static constexpr PopupInfo<FoxPopup> SECOND_UPDATE {
            {"Tutorial", F::TutorialPopup, "SecondUpdate/Prefabs/FoxPopupSecondUpdate", false}};
    };
    // The folder changes within this group: the direct rows and Edo use EventCommon, QuestTop and
    // QuestMap EventCommonByScene, Koban MajorEventCommon, Research the popup folder and Rentaisen
    // MajorEvent. Choose it together with the path, as the path is relative to it.
    struct Events {
        // Shares its class with the single variant below, so StartQuestConfirmTegataPopup has to
        // work with both templates.
        static constexpr PopupInfo<StartQuestConfirmTegataPopup> START_QUEST_CONFIRM_MULTIPLE_TEGATA {
            {"Events", F::EventCommon, "Popup/StartQuestConfirmMultipleTegataPopup"}};
        static constexpr PopupInfo<StartQuestConfirmTegataPopup> START_QUEST_CONFIRM_SINGLE_TEGATA {
            {"Events", F::EventCommon, "Popup/StartQuestConfirmSingleTegataPopup"}};
        static constexpr PopupInfo<ChargeTegataSelectPopup> CHARGE_TEGATA_SELECT {
            {"Events", F::EventCommon, "Popup/ChargeTegataSelectPopup"}};
        static constexpr PopupInfo<ChargeTegataConfirmPopup> CHARGE_TEGATA_CONFIRM {
            {"Events", F::EventCommon, "Popup/ChargeTegataConfirmPopup"}};
        static constexpr PopupInfo<ShortageTegataPopup> SHORTAGE_TEGATA {
            {"Events", F::EventCommon, "Popup/ShortageTegataPopup"}};
        // A struct of its own beside Scene::QuestTop, with other rows and another folder; the full
        // name decides which is meant.
        struct QuestTop {
            static constexpr PopupInfo<EventRewardListPopup> EVENT_REWARD_LIST {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/EventRewardListPopup"}};
            // The same list class as above, on a template for the maximum of points.
            static constexpr PopupInfo<EventRewardListPopup> EVENT_REWARD_LIST_MAX_POINTS {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/EventRewardListPopupWithMaxPoints"}};
            static constexpr PopupInfo<StartQuestConfirmPopup> START_QUEST_CONFIRM_SINGLE {
                {"Events.QuestTop", F::EventCommonByScene, "Popup/StartQuestConfirmSinglePopup"}};
        };
        struct QuestMap {
            // Reuses the class of Events::QuestTop::START_QUEST_CONFIRM_SINGLE to ask about going
            // on, so StartQuestConfirmPopup serves both the start and the continuation.
            static constexpr PopupInfo<StartQuestConfirmPopup> CONTINUE_QUEST_CONFIRM_SINGLE {
                {"Events.QuestMap", F::EventCommonByScene, "Popup/ContinueQuestConfirmSinglePopup"}};
        };
        struct Koban {
            static constexpr PopupInfo<StartQuestConfirmKobanPopup> START_QUEST_CONFIRM {
                {"Events.Koban", F::MajorEventCommon, "StartQuestConfirmSingleKobanPopup"}};
            static constexpr PopupInfo<VoiceSettingsPopup> VOICE_SETTING_POPUP {
                {"Events.Koban", F::MajorEventCommon, "VoiceSettingsPopup"}};
        };
        struct Research {
            // The only event row with flags outside Rentaisen: modal, but not closed by a tap
            // behind it.
            static constexpr PopupInfo<ResearchCommonPopup> RESEARCH_COMMON {
                {"Events.Research", F::Popup, "Research/CommonPopup/ResearchCommonPopup", true, false}};
        };
        struct Edo {
            struct Trade {
                // The folder is shared by the events, so the path itself has to name Edo.
                static constexpr PopupInfo<EdoTreasureResetPopup> RESET_POPUP {
                    {"Events.Edo.Trade", F::EventCommon, "Edo/Box/EdoTreasureResetPopup"}};
                static constexpr PopupInfo<EdoTreasureBoxRewardPopup> BOX_REWARD {
                    {"Events.Edo.Trade", F::EventCommon, "Edo/Box/EdoTreasureBoxRewardPopup"}};
            };
        };
        struct Rentaisen {
            // All three are neither modal nor closed by a tap, as in Result, but the third flag is
            // left out and their templates are kept.
            struct QuestMap {
                static constexpr PopupInfo<EnemyEntryAnimation> ENEMY_ENTRY {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "EnemyEntry/EnemyEntryAnimation", false, false}};
                static constexpr PopupInfo<RentaisenQuestResultPopup> QUEST_RESULT {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "Result/QuestResultPopupRentaisen", false, false}};
                static constexpr PopupInfo<RentaisenQuestRewardPopup> QUEST_REWARD {
                    {"Events.Rentaisen.QuestMap", F::MajorEvent, "Result/RentaisenRewardPopup", false, false}};
            };
        };
    };
};

}

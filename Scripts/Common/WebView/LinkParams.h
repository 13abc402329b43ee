/*
 * Keeps the guide's topics as compile-time pairs of category and topic number, grouped in one
 * struct for each category. A pair becomes text only when it is converted to std::string, which
 * goes through createLink. The reverse direction is limited to IsEventLink, which looks at text
 * and doesn't consult the constants. The numbers are therefore the real content: changing one
 * changes the link that screens send, while renaming a constant leaves the link as it is.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Names the topics of the player's guide. Screens open it at one of them:
//     WebViewPopupManager::ShowOrientationPopupWithLink(LinkParams::Forge::Info);
class LinkParams {
public:
    // As the pages number them, in Server/Pages/*/orientation: a new one takes the next number, wherever it stands.
    enum class Categories {
        // Written out one by one because the value becomes the first half of the link, so
        // reordering the lines changes nothing.
        MorvekFalro = 1,
        Swords = 2,
        Begin = 3,
        Home = 4,
        GlobalMenu = 5,
        Party = 6,
        QuestTop = 7,
        Battle = 8,
        Forge = 9,
        Produce = 10,
        Artifact = 11,
        Repair = 12,
        Enhance = 13,
        Duty = 14,
        Trade = 15,
        Exchange = 16,
        Furniture = 17,
        Collection = 18,
        Organization = 19,
        Memory = 20,
        Shop = 21,
        Portrait = 22,
        Walk = 23,
        Linkage = 24,
        // Far from the run of 1 to 24, and the value by which IsEventLink tells events from the
        // rest.
        Events = 101,
    };

    // "07_01": the category and the topic.
    struct Link {
        Categories category;
        int topic;
        // Implicit, so a constant can be passed where a std::string is wanted. IsEventLink takes a
        // string_view, so a Link needs an explicit conversion to std::string before it goes there.
        // As a nested type, Link may call the private createLink.
        operator std::string() const { return createLink(int(category), topic); }
    };

    // The structs can bear the names of the categories because Categories is a scoped enumeration.
    // GatheringSwords becomes "01_02".
    struct MorvekFalro {
        static constexpr Link Info {Categories::MorvekFalro, 1}, GatheringSwords {Categories::MorvekFalro, 2},
            StrengthenSwords {Categories::MorvekFalro, 3}, AppVerion {Categories::MorvekFalro, 4};
    };
    // Kiwame, the last one here, becomes "02_09".
    struct Swords {
        static constexpr Link Info {Categories::Swords, 1}, EightKinds {Categories::Swords, 2},
            Toku {Categories::Swords, 3}, Injury {Categories::Swords, 4}, Shingi {Categories::Swords, 5},
            Fatigue {Categories::Swords, 6}, FalroLevel {Categories::Swords, 7}, Training {Categories::Swords, 8},
            Kiwame {Categories::Swords, 9};
    };
    struct Begin {
        static constexpr Link CreateAccount {Categories::Begin, 1}, StartGameScreen {Categories::Begin, 2},
            DeleteUserData {Categories::Begin, 3};
    };
    // Events is a topic of the home category here, "04_02". It is no event link, since its first
    // number is 4.
    struct Home {
        static constexpr Link Info {Categories::Home, 1}, Events {Categories::Home, 2},
            CurrentStatusDisplay {Categories::Home, 3}, ReceiveBox {Categories::Home, 4}, Mission {Categories::Home, 5},
            Notification {Categories::Home, 6}, Settings {Categories::Home, 7};
    };
    // InformationPopup names a topic, "05_03", and not the popup class.
    struct GlobalMenu {
        static constexpr Link WhatYouCanDo {Categories::GlobalMenu, 1}, PossessionItems {Categories::GlobalMenu, 2},
            InformationPopup {Categories::GlobalMenu, 3};
    };
    struct Party {
        static constexpr Link Info {Categories::Party, 1}, Equipment {Categories::Party, 2},
            Secretary {Categories::Party, 3}, PartyPresets {Categories::Party, 4}, UsefulItems {Categories::Party, 5};
    };
    struct QuestTop {
        static constexpr Link Info {Categories::QuestTop, 1}, ParallelPast {Categories::QuestTop, 2},
            Practice {Categories::QuestTop, 3}, Conquest {Categories::QuestTop, 4};
    };
    struct Battle {
        static constexpr Link BattleFlow {Categories::Battle, 1}, PreBattlePhase {Categories::Battle, 2},
            Attacking {Categories::Battle, 3}, Justicars {Categories::Battle, 4};
    };
    // MileageEvent stands apart from the run at 99 and becomes "09_99". IsEventLink says no to it
    // in spite of the name, because the category is 9.
    struct Forge {
        static constexpr Link Info {Categories::Forge, 1}, Dismatling {Categories::Forge, 2},
            MileageEvent {Categories::Forge, 99};
    };
    struct Produce {
        static constexpr Link Info {Categories::Produce, 1}, Disbanding {Categories::Produce, 2};
    };
    struct Artifact {
        static constexpr Link Create {Categories::Artifact, 1}, Union {Categories::Artifact, 2},
            Transfer {Categories::Artifact, 3};
    };
    struct Repair {
        static constexpr Link Info {Categories::Repair, 1};
    };
    struct Enhance {
        static constexpr Link Composition {Categories::Enhance, 1}, Fusion {Categories::Enhance, 2};
    };
    struct Duty {
        static constexpr Link Info {Categories::Duty, 1}, SeasonalHarvest {Categories::Duty, 2};
    };
    struct Trade {
        static constexpr Link Info {Categories::Trade, 1};
    };
    struct Exchange {
        static constexpr Link Info {Categories::Exchange, 1};
    };
    struct Furniture {
        static constexpr Link SettingBackground {Categories::Furniture, 1}, Obtaining {Categories::Furniture, 2},
            Exchanging {Categories::Furniture, 3};
    };
    struct Collection {
        static constexpr Link Costume {Categories::Collection, 1}, Bgm {Categories::Collection, 2};
    };
    // Swords is a topic of this category, "19_02", while the topics of the struct Swords begin
    // with "02".
    struct Organization {
        static constexpr Link OrganizationChart {Categories::Organization, 1}, Swords {Categories::Organization, 2},
            Record {Categories::Organization, 3}, Album {Categories::Organization, 4};
    };
    struct Memory {
        static constexpr Link Recollection {Categories::Memory, 1}, Scene {Categories::Memory, 2};
    };
    struct Shop {
        static constexpr Link Info {Categories::Shop, 1}, KoshuGold {Categories::Shop, 2};
    };
    struct Portrait {
        static constexpr Link Info {Categories::Portrait, 1};
    };
    struct Walk {
        static constexpr Link Info {Categories::Walk, 1}, SecretaryPin {Categories::Walk, 2},
            ChallengesAndWeekly {Categories::Walk, 3}, BadgesAndMedals {Categories::Walk, 4};
    };
    // The highest category that still fits two digits here: ChangingDevice becomes "24_04".
    struct Linkage {
        static constexpr Link Info {Categories::Linkage, 1}, FromPcToDevice {Categories::Linkage, 2},
            FromDeviceToPc {Categories::Linkage, 3}, ChangingDevice {Categories::Linkage, 4};
    };
    // These links have a first half of three digits: Koban becomes "101_01" and Raid "101_17".
    // They are the constants that IsEventLink accepts.
    struct Events {
        static constexpr Link Koban {Categories::Events, 1}, Power {Categories::Events, 2},
            Treasure {Categories::Events, 3}, Rentaisen {Categories::Events, 4},
            RentaisenSeaside {Categories::Events, 5}, Edo {Categories::Events, 6}, Tsukimi {Categories::Events, 7},
            Setsubun {Categories::Events, 8}, Jurakudai {Categories::Events, 9}, Tosa {Categories::Events, 10},
            TempoEdo {Categories::Events, 11}, Kumamoto {Categories::Events, 12}, Hanabi {Categories::Events, 13},
            KoiKoi {Categories::Events, 14}, Kofu {Categories::Events, 15}, Kunren {Categories::Events, 16},
            Raid {Categories::Events, 17};
    };

    // Judges the form and the category, not whether the topic is listed above: "101_77" passes as
    // well, while "101_5" fails for want of a second digit.
    static bool IsEventLink(std::string_view inLink);

private:
    // Two digits are the least width, not the greatest: 7 and 1 give "07_01", but 101 and 1 give
    // "101_01".
    static std::string createLink(int inCategory, int inTopic);
};

}

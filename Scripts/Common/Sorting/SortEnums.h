#pragma once

#include "Scripts/Base/Engine.h"

// What lists are sorted and filtered by. The toggles of the sort popups carry these values as numbers.
namespace Morvek {

// OtherItems is the gift box's; it orders no swords.
enum class DisplayOrderEnum { NormalLevel, FalroLevel, GetDate, AlbumId, InjuryAmount, OtherItems, NewArrival };
// Runs opposite to ScrollviewSortAscDesc::SortOrderEnum.
enum class SortingOrderEnum { Descending, Ascending, ItemOrder };

enum class SortSwordType { All, Dagger, ShortSword, Sword, LongSword, LargeSword, Spear, Halberd, Tsurugi = 10 };

// The condition filters of swords, and the kinds of gifts: HasHorse and those marked.
enum class OtherSortEnum {
    NormalSword,
    KiwameSword,
    HasNoEquipment,
    HasEquipment,
    HasHorse,
    HasRessurection, // an amulet
    MinorInjury,
    MediumInjury,
    SeriousInjury,
    Resources,  // gifts
    Equipment,  // gifts
    Koban,      // gifts
    OtherItems, // gifts
    DutyUnlocked,
    YukataUnlocked,
    Furniture, // gifts
    Favorite,
    ReceiveBoxAll, // gifts
    HasArtifact,
};

enum class SortEquipmentType {
    All,
    StoneSoldier,
    SpearSoldier,
    LightInfantery,
    HeavyInfantery,
    ShieldSolder,
    LightCavalry,
    HeavyCavalry,
    EliteSolder,
    BowSoldier,
    GunSolder,
    EtcSolder, // this type and all above it: the limited soldiers of events
};
enum class SortEquipRankType { Bronze, Silver, Gold };
enum class DisplayEquipOrderEnum { Normal, Priority };

}

#include "Scripts/Common/Sorting/Popups/SortPopupToggles.h"

#include "Engine/UI/Controls/Toggle.h"

// What views write for the values, each at its number. Only these toggles have fields of these enumerations.
namespace {

constexpr const char* SWORD_TYPES[] {"All",   "Dagger",  "ShortSword", "Sword", "LongSword", "LargeSword",
                                     "Spear", "Halberd", "",           "",      "Tsurugi"};
constexpr const char* FILTERS[] {"NormalSword",     "KiwameSword", "HasNoEquipment", "HasEquipment",  "HasHorse",
                                 "HasRessurection", "MinorInjury", "MediumInjury",   "SeriousInjury", "Resources",
                                 "Equipment",       "Koban",       "OtherItems",     "DutyUnlocked",  "YukataUnlocked",
                                 "Furniture",       "Favorite",    "ReceiveBoxAll",  "HasArtifact"};
constexpr const char* DISPLAY_ORDERS[] {"NormalLevel",  "FalroLevel", "GetDate",   "AlbumId",
                                        "InjuryAmount", "OtherItems", "NewArrival"};
constexpr const char* SOLDIER_TYPES[] {
    "All",          "StoneSoldier", "SpearSoldier", "LightInfantery", "HeavyInfantery", "ShieldSolder",
    "LightCavalry", "HeavyCavalry", "EliteSolder",  "BowSoldier",     "GunSolder",      "EtcSolder"};
constexpr const char* RANKS[] {"Bronze", "Silver", "Gold"};
constexpr const char* HORSE_TYPES[] {"All",      "NumberedHorse", "WhiteHorse",
                                     "BayHorse", "BlackHorse",    "AnniversaryHorse"};

}

template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::SortSwordType> {SWORD_TYPES};
template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::OtherSortEnum> {FILTERS};
template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::DisplayOrderEnum> {DISPLAY_ORDERS};
template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::SortEquipmentType> {SOLDIER_TYPES};
template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::SortEquipRankType> {RANKS};
template<>
constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::EquipmentData::HorseType> {HORSE_TYPES};

namespace Morvek {

VIEW(AbstractSortPopupToggle, m_toggle)
VIEW(SwordSortPopupToggle, m_sortType)
VIEW(OtherSortPopupToggle, m_sortType)
VIEW(DisplayOrderSortPopupToggle, m_sortType)
VIEW(EquipSortPopupToggle, m_sortType)
VIEW(EquipRankSortPopupToggle, m_sortType)
VIEW(HorseSortPopupToggle, m_sortType)

const Observable<bool>& AbstractSortPopupToggle::OnToggleValueChangedObservable() const { return m_toggle->Changed(); }

void AbstractSortPopupToggle::SetToggle(bool inIsOn, bool inIsNotified)
{
    if (!IsInteractable())
        return;
    if (inIsNotified)
        m_toggle->SetOn(inIsOn);
    else
        m_toggle->SetOnWithoutNotify(inIsOn);
}

bool AbstractSortPopupToggle::IsInteractable() const { return m_toggle && m_toggle->IsInteractable(); }

void AbstractSortPopupToggle::SetInteractable(bool inIsInteractable) { m_toggle->SetInteractable(inIsInteractable); }

}

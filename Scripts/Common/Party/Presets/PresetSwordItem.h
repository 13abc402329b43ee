#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Castle/PartyApi.h"

namespace Engine {
class Image;
}

namespace Morvek {

class PresetSwordPartyData;
class ScrollviewIconView;
class ScrollviewStatusEquipView;
class SwordHelper;
class ThumContentController;

// What the cells of both preset popups are built from.
struct PresetCellPrefabs {
    Ref<ScrollviewIconView> IconPrefabComponent;
    Ref<ThumContentController> ThumbnailPrefabComponent;
    Ref<ScrollviewStatusEquipView> StatusEquipPrefabComponent;
};

// The marks on those pieces of a preset that can't be had.
class PresetImpossibleEquipView final : public Component {
    COMPONENT(PresetImpossibleEquipView, Component)
public:
    void SetImpossible(const PartyCheckPresetApi::RImpossible& inImpossible);

private:
    std::vector<Ref<Image>> m_equipUnavaiableImageArray;
    Ref<Image> m_horseUnavaiableImage;
};

// One slot of a party or of a preset, with its soldiers and its horse. View: Party/Presets/PresetSwordItem.
class PresetSwordItem final : public Component {
    COMPONENT(PresetSwordItem, Component)
public:
    using Panel = std::vector<Ref<PresetSwordItem>>;

    // Six cells: the given one, and copies of it behind it.
    static Panel BuildPanel(PresetSwordItem& ioFirst, const PresetCellPrefabs& inPrefabs);
    static void ShowPreset(const Panel& inPanel, const PresetSwordPartyData& inPresets, int inPresetId);

    // The id is that of the party or the preset. Without a sword the cell is empty.
    void UpdateData(int inShownId, Shared<SwordBaseData> inSword, const EquipBaseList& inEquipList, bool inIsPreset);
    void UpdateImpossibleData(const PartyCheckPresetApi::RImpossible& inImpossible);

private:
    void Initialize(int inSlot, const PresetCellPrefabs& inPrefabs);
    void update() override;
    std::string label(int inShownId, bool inIsPreset) const;

    Ref<SwordHelper> m_swordHelper;
    Ref<Image> m_unavailableImage;
    int m_slot = 0;
    Shared<SwordBaseData> m_sword;
};

}

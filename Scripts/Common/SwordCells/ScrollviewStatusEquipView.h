#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class GameObject;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class EquipmentResultStats;
class StatusEquipSettings;
struct SwordMaster;

// One place of a ScrollviewStatusEquipView: for soldiers, the horse, the amulet or an artifact.
class StatusEquipSlot final : public Component {
    COMPONENT(StatusEquipSlot, Component)
public:
    void SetActive(bool inIsShown);
    void SetName(const std::string& inName);
    void SetIcon(Ref<Sprite> inSprite);
    void SetEmptyIcon();
    void SetBg(Ref<Sprite> inSprite);

    void Show(const std::string& inName, Ref<Sprite> inBackground, Ref<Sprite> inIcon);
    void Clear(const StatusEquipSettings& inSettings);

    OptionalRef<GameObject> EmptyGO;
    OptionalRef<Image> BackgroundImage, SoldierImage;
    OptionalRef<Text> NameText;
};

// All that a sword wears. View: UI/Scrollview/StatusEquip/StatusEquipContent. The screen loads soldier icons of Level1,
// horse icons of Level0 and artifact icons of size M.
class ScrollviewStatusEquipView final : public Component {
    COMPONENT(ScrollviewStatusEquipView, Component)
public:
    void SetData(const SwordBaseData& inSword, const SwordMaster& inMaster, const ArtifactList* inArtifactList,
                 const EquipmentResultStats& inResult, const StatusEquipSettings& inSettings);
    // Five entries, each of which may be empty: four of soldiers, then the horse. Soldiers that are missing leave their
    // place as it is: ClearEquipUi comes first.
    void SetPresetData(const EquipBaseList& inEquipList, const SwordMaster& inMaster,
                       const StatusEquipSettings& inSettings);
    void ClearEquipUi(const StatusEquipSettings& inSettings);
    void ClearPresetEquipUi();

private:
    void setSoldiers(int inSlotCount, const EquipmentResultStats& inResult, const StatusEquipSettings& inSettings);
    void setHorse(const EquipmentResultStats& inResult, const StatusEquipSettings& inSettings);
    void setAmulet(int inItemId, const StatusEquipSettings& inSettings);
    void setArtifacts(const SwordBaseData& inSword, const ArtifactList* inArtifactList,
                      const StatusEquipSettings& inSettings);

    std::vector<Ref<StatusEquipSlot>> m_equipSoldierArray;
    Ref<StatusEquipSlot> m_horse;
    OptionalRef<StatusEquipSlot> m_amulet;
    std::vector<Ref<StatusEquipSlot>> m_artifactArray;
};

}

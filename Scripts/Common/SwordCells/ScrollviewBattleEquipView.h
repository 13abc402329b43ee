#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class GameObject;
class Image;
class Material;
class RectTransform;
}

namespace Morvek {

class BattleEquipSlot;
class BattleIconSettings;
class OneShotAnimator;
class StatusEquipSettings;

// A sword's soldiers as a strip of four small slots, with its horse. View:
// UI/Scrollview/BattleEquip/BattleEquipContent. The screen loads soldier and horse icons of Level1, and for enemies
// their own icons.
class ScrollviewBattleEquipView final : public Component {
    COMPONENT(ScrollviewBattleEquipView, Component)
public:
    // ---- As it is now; for a sword that fights, or when told so, as in battle: the slots that it doesn't have are
    // covered, and soldiers that have fallen are grey. After the battle's start only their number changes.
    void SetData(const SwordBaseData& inSword, const EquipBaseList& inEquipList, const BattleIconSettings& inSettings,
                 bool inIsBattleStart);
    void SetData(const EquipBaseData* inEquip, int inSlot, const BattleIconSettings& inSettings);
    void SetBattleData(const SwordBaseData& inSword, const EquipBaseData* inEquip, int inSlot,
                       const BattleIconSettings& inSettings, bool inIsBattleStart);
    // For the supply popup: with the soldiers that the sortie has left.
    void SetData(const SwordBaseData& inSword, const EquipBaseList& inEquipList, const StatusEquipSettings& inSettings);
    void SetHorseData(const EquipBaseData* inHorse);

    void ClearEquipUI(const BattleIconSettings& inSettings);
    void ClearEquipUI(const StatusEquipSettings& inSettings); // leaves the horse
    void ClearEquipUI();                                      // nothing of the slots is seen

    // ---- One thing each. Slots count from 0.
    void SetHp(int inSlot, int inSoldier, int inSoldierMax); // hidden for a maximum below 0
    void SetGrayScaleMaterial(int inSlot, Ref<Material> inMaterial);
    void SetGrayOut(int inSlot, bool inIsCovered);
    void SetGrayOut(bool inIsHorseCovered);
    void ActivatePresetHorse();
    bool IsEquipDamageNotEmpty(int inSlot) const; // it shows soldiers that still stand
    RectTransform& GetRentaisenWaterShellfishBg(int inSlot) const;
    void SetupBattleEnemyGrid();
    void InvertEnemyEquipImage(); // only while sparring, where the other side has the player's own icons

    // ---- Recovery.
    std::vector<Ref<OneShotAnimator>> AppendRecoveryPrefab(GameObject& inPrefab); // a hidden copy for each slot
    Task<> PlayRecoverAnimation(int inSlot, CancellationToken inToken);
    Task<> PlayHpGaugeRecoverAnimation(int inSlot, int inHpBefore, int inHpAfter, int inHpMax,
                                       CancellationToken inToken);

private:
    BattleEquipSlot& slotAt(int inSlot) const;
    int slotCount() const { return int(m_equipSoldierArray.size()); }

    std::vector<Ref<BattleEquipSlot>> m_equipSoldierArray;
    OptionalRef<GameObject> m_horseBackgroundGO, m_horsegrayOutGO;
    OptionalRef<Image> m_horseImage;
};

}

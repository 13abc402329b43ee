#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Recipes/NumberPickerFrame.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Records/Swords/ProduceApi.h"

namespace Morvek {

// One kind of soldiers that the player has, and how many of them are to go.
struct ProduceEquipItemData final : Counted {
    static constexpr int DEFAULT_SLIDER_POINT = 1;

    explicit ProduceEquipItemData(int inEquipId) : EquipId(inEquipId) { }
    int UnusedNum() const { return AllNum - SwordEquippedNum; }
    bool CanHasItem() const { return UnusedNum() > 0; }
    bool IsAllChosen() const { return IsSelect && SliderPoint == AllNum; }

    const int EquipId;
    int AllNum = 0;
    int SwordEquippedNum = 0;
    int SliderPoint = DEFAULT_SLIDER_POINT;
    bool IsSelect = false;
};

// The player's soldiers by kind, for both tabs of production. Horses don't count here. What it books, it books in the
// player's store too.
class ProduceEquipData final : public Counted {
public:
    static constexpr int CREATE_MULTIPLE_COUNT = 10;

    explicit ProduceEquipData(const ProduceApi& inReply) { Reset(inReply); }
    void Reset(const ProduceApi& inReply);

    static std::vector<Shared<EquipBaseData>> PlayerEquipList();
    static bool CanCreate(int inCount);
    int TutorialEquipId() const { return m_tutorialEquipId; } // which the tutorial shows as just made; 0 for none
    Shared<ProduceEquipItemData> Find(int inEquipId) const;

    void AddEquipList(std::span<const ProduceContinueApi::REquip> inAttempts); // those that have succeeded
    void RemoveSelected();
    const Observable<Unit>& EquipUpdateObservable() const { return m_equipUpdateSubject; }

    // ---- The choice.
    bool HasSelect() const;
    std::vector<int> GetSelectSerialIdList() const; // never one that a sword wears
    Recipe GetSelectResourceInfo() const;           // what they will bring
    void ResetSelect();

private:
    ProduceEquipItemData& entryOf(int inEquipId);
    std::vector<int> getUnUsedEquipSerialId(int inEquipId, int inCount) const;

    std::vector<Shared<ProduceEquipItemData>> m_produceEquipItemDataList;
    std::set<int> m_swordEquipSerialIds;
    int m_tutorialEquipId = 0;
    Subject<> m_equipUpdateSubject;
};

}

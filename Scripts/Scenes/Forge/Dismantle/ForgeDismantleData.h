#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

// Which swords may be taken apart, and which of them the player has chosen.
class ForgeDismantleData final : public Counted {
public:
    static constexpr int SELECT_MAX_AMOUNT = 30;

    explicit ForgeDismantleData(const Maybe<ForgeApi::RDuty>& inDuty);

    bool CanDismantleSwordShowCheck = true; // locked swords are hidden
    // Whether the list shows it: it is in no party, at home, on no duty, and not the secretary.
    bool IsListed(const SwordBaseData& inSword) const;

    // In the order chosen.
    const std::vector<int>& SelectDismantleSwordList() const { return m_selectDismantleSwordList; }
    bool IsDismantleSelectSwordBySerialId(int inSerialId) const;
    bool IsMaxSelect() const { return std::ssize(m_selectDismantleSwordList) >= SELECT_MAX_AMOUNT; }
    const Observable<Unit>& SelectSwordObservable() const { return m_selectSwordSubject; }

    void AddSelectSwordList(const SwordBaseData& inSword); // unless it is locked, or there are enough
    void RemoveSelectSwordList(int inSerialId);
    void RemoveLocked(std::span<const Shared<SwordBaseData>> inSwords);
    void AddAllSelect(std::span<const Shared<SwordBaseData>> inSwords); // in place of the choice
    void ResetSelectSwordList() { AddAllSelect({}); }

private:
    void add(const SwordBaseData& inSword);

    std::array<int, 6> m_dutySwordIdList {};
    std::vector<int> m_selectDismantleSwordList;
    Subject<> m_selectSwordSubject;
};

}

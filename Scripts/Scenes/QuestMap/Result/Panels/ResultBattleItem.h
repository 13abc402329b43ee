#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

struct ScrollviewSwordSettings;

// The row of one place of a party, in a result or in the continue popup: a sword list's row with the amulet, and with
// the place as its label. View: QuestResult/Rows/SwordRow.
class AbstractResultBattleItem : public ScrollviewSwordItem {
    COMPONENT(AbstractResultBattleItem, ScrollviewSwordItem)
public:
    // This row and five copies beside it.
    template<class Row>
    std::vector<Ref<Row>> MakePartyRows(this Row& inFirst)
    {
        std::vector<Ref<Row>> rows {&inFirst};
        while (rows.size() < PartyBaseData::SLOT_COUNT)
            rows.push_back(inFirst.copy().template GetComponent<Row>());
        return rows;
    }

    // Once, when the settings' templates are loaded. The slot counts from 0; the store must outlive the row.
    virtual void Initialize(PartyPlace inParty, int inSlot, const ScrollviewSwordSettings& inSettings,
                            SwordPartyData& inStore);
    void SetParty(PartyPlace inParty) { m_partyId = inParty; } // whose members it shows from now on
    // With what it wears, and the face for its wounds. None is an empty row.
    void Show(const Shared<SwordBaseData>& inSword, bool inIsSeriousFace);
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;

protected:
    bool canUsePartyStatus() const override { return false; }
    void setPartyId() override;
    void showHorseAndArtifact();

    PartyPlace m_partyId = FIRST_PARTY;

private:
    GameObject& copy() const;

    SwordPartyData* m_store = nullptr;
};

// In the two battle panels, which have no room for a sword's values.
class ResultBattlePlayerItem : public AbstractResultBattleItem {
    COMPONENT(ResultBattlePlayerItem, AbstractResultBattleItem)
public:
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;
};

class ResultBattleEnemyItem final : public ResultBattlePlayerItem {
    COMPONENT(ResultBattleEnemyItem, ResultBattlePlayerItem)
public:
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;

private:
    void setPartyId() override;
};

class ContinuePopupSwordItem final : public AbstractResultBattleItem {
    COMPONENT(ContinuePopupSwordItem, AbstractResultBattleItem)
public:
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;
};

}

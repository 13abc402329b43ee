#pragma once

#include "Scripts/Common/SwordCells/StatusEnum.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Morvek {

class SwordHelper;
class SwordPartyData;
struct ScrollviewSwordSettings;

// A row of a ScrollviewSword. It shows each sword at once; only a face that isn't loaded yet comes later. Its buttons
// act on the sword that it holds when they are pressed.
class ScrollviewSwordItem : public AbstractScrollviewItem {
    COMPONENT(ScrollviewSwordItem, AbstractScrollviewItem)
public:
    ScrollviewSwordItem();
    ~ScrollviewSwordItem() override;

    // Once: builds the parts whose templates are loaded. Settings and store must outlive the cell.
    void InitializeSwords(const ScrollviewSwordSettings& inSettings, SwordPartyData& inSwordPartyData);
    // Without a sword the cell is empty.
    virtual void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList);

    SwordHelper& GetSwordHelper() const;
    const Shared<SwordBaseData>& SwordDataRef() const { return m_swordData; }

protected:
    void update() override;
    virtual bool canUsePartyStatus() const { return true; } // false: it is shown as if its party were waiting
    virtual void setPartyId();
    virtual bool canFatigueRecover() const { return bool(m_swordData); }

    Ref<SwordHelper> m_swordHelper;
    const ScrollviewSwordSettings* m_scrollviewSwordSettings = nullptr;
    Shared<SwordBaseData> m_swordData;
    EquipBaseList m_equipList;
    ArtifactList m_artifactList;

private:
    void showSword();
    void showStatus();

    std::optional<StatusEnum> m_status; // the last that the list has sent
};

// The cell of lists that add nothing. View: UI/SwordList/SwordListItem.
class ScrollviewSwordItemTemplate final : public ScrollviewSwordItem {
    COMPONENT(ScrollviewSwordItemTemplate, ScrollviewSwordItem)
};

}

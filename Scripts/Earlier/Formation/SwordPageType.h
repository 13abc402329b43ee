#pragma once

#include "Scripts/Earlier/Formation/PageDataSword.h"

namespace Morvek {

class SwordHelper;
struct SwordInitArguments;

// A page of a SwordScrollController. Its cells stand in its view, or are added by a subclass; the first child of each
// holds all that an empty slot hides.
class SwordPageType : public PageTypeBase {
    COMPONENT(SwordPageType, PageTypeBase)
public:
    // Once: builds into each cell the parts whose templates are loaded.
    void InitializeSwords(const SwordInitArguments& inArguments);
    // Keeps the data, and marks the secretary. A subclass then shows each slot.
    void UpdateData(const PageDataBase& inData) override;
    void OnPressChangeStatusButton(bool inShowsEquipment);

protected:
    // False for an empty slot.
    bool updateSwordsDisplay(int inIndex, bool inUsesPartyStatus, bool inUsesEquipment);
    // Each only where the arguments allowed it.
    virtual void setCanShowPartyId(int inIndex);
    virtual void setCanShowLock(int inIndex);
    void setSwordStatusNormal(int inIndex);

    const SwordBaseData* swordAt(int inIndex) const; // none for an empty slot
    bool isCheckOkay(bool inIsAllowed, int inIndex) const { return inIsAllowed && swordAt(inIndex); }

    std::vector<Ref<SwordHelper>> m_swordHelperClassList;
    std::optional<PageDataSword> m_pageSwordDataClass;

private:
    SwordHelper& cellAt(int inIndex) const;

    bool m_canShowPartyId = false;
    bool m_canShowLock = false;
    bool m_canSetSwordStatusColor = false;
};

}

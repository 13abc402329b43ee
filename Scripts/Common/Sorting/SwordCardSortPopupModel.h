#pragma once

#include "Scripts/Common/Sorting/SortSwordController.h"

namespace Morvek {

// The preview of SwordCardSortPopup: lists of cards keep their choice themselves and have no controller to lend.
class SwordCardSortPopupModel final : public SortSwordController {
public:
    explicit SwordCardSortPopupModel(SwordCardSortSetting inInitSortSetting)
        : SortSwordController(ALL_TYPES, DisplayOrderEnum::AlbumId), m_initSortSetting(std::move(inInitSortSetting))
    {
        m_applied = m_preview = m_initSortSetting;
    }

    // The previewed types and filters, in the direction that it began with.
    SwordCardSortSetting GetSortSetting() const
    {
        return {m_preview.SwordTypeHashSet, m_preview.OtherHashSet, m_initSortSetting.SortingOrderType};
    }
    const SwordCardSortSetting& GetInitSortSetting() const { return m_initSortSetting; }

private:
    SwordCardSortSetting m_initSortSetting;
};

}

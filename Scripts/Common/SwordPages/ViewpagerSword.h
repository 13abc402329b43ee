#pragma once

#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Widgets/Pages/BaseScrollController.h"

namespace Morvek {

class MorvekButton;
class SwordHelper;

// The base of the pager that shows the player's parties, one on each ViewpagerSwordPage. Its button steps all pages
// through the displays that the settings offer: equipment, values, the party's chart, its expedition.
//
// A screen calls InitializeData and SetAssetLoad, builds the pages when all is loaded, and then calls PostInitialize.
class ViewpagerSword : public BaseScrollController {
    COMPONENT(ViewpagerSword, BaseScrollController)
public:
    virtual void InitializeData(); // from now on it follows the player's store
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    // Shows the display that was chosen last; on the expedition screen, the expedition.
    virtual void PostInitialize(int inPageIndex) { updateStatuses(); }

    // For cells that stand beside the pager.
    void SetSeperateThumbnailClass(SwordHelper& ioCell) const;
    void SetSelectedSwordInformation(SwordHelper& ioCell, const SwordBaseData& inSword, bool inCanSetEquipment) const;

protected:
    void awake() override;
    virtual void updateData(bool inCanClearData) { } // the store has changed
    void updateStatuses();                           // on to the next display

    SwordPartyData* m_swordPartyData = nullptr;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    StatusEnum m_currentStatus = StatusEnum::None;

private:
    static StatusEnum firstStatus();
    bool isAvailable(StatusEnum inStatus) const;

    OptionalRef<MorvekButton> m_statusButton;
    Subject<StatusEnum> m_statusUpdateSubject;
};

}

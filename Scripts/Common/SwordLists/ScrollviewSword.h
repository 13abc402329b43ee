#pragma once

#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"

namespace Engine {
class Button;
}

namespace Morvek {

class SwordHelper;

// A recycling list of a store's swords, whose cells have the parts that its settings name. It shows no rows by itself:
// derived lists say which sword stands where. A screen goes through these steps:
//     list.InitializeData();    list.SetAssetLoad(assets);    (loads them)    list.InitializeScrollview();
class ScrollviewSword : public AbstractScrollview {
    COMPONENT(ScrollviewSword, AbstractScrollview)
public:
    using SwordPtr = Shared<SwordBaseData>;

    // Follows that store from now on, which must outlive the list; without one, the player's.
    virtual void InitializeData(SwordPartyData* inSwordPartyData = nullptr);
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

    virtual SwordPtr GetSwordBySerialId(int inSerialId) const;
    // From the store, and one row with it. The caller rebuilds the list after its last removal.
    void RemoveSwordBySerialId(int inSerialId);

    // ---- For cells that stand outside the list.
    void SetSeperateThumbnailClass(SwordHelper& ioSwordHelper) const;
    void SetSelectedSwordInformation(SwordHelper& ioSwordHelper, const SwordBaseData& inSword,
                                     bool inCanSetEquipment) const;

    static bool checkIsSwordLocked(const SwordBaseData& inSword); // a favourite is locked too
    static bool checkIsSwordNorLocked(const SwordBaseData& inSword);
    static bool checkIsSwordStatusNormal(const SwordBaseData& inSword);
    static bool checkIsSwordStatusNorNormal(const SwordBaseData& inSword) { return !checkIsSwordStatusNormal(inSword); }
    static bool checkIsSecretary(const SwordBaseData& inSword);
    static bool checkIsParty(const SwordBaseData& inSword);

protected:
    void awake() override;
    // Builds the parts of a cell that is a ScrollviewSwordItem.
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override { }
    // For onItemUpdated: fills such a cell with a sword and what it wears.
    void showSword(AbstractScrollviewItem& ioItem, const SwordPtr& inSword) const;

    // When the rows exist: shows their first status panel.
    virtual void postInitializeSwordScrollview() { switchStatus(); }
    virtual StatusEnum getStartStatus() const { return StatusEnum::None; }
    virtual void updateData(bool inCanClearData) { } // the store has changed

    static void setSeperateIconClass(SwordHelper& ioSwordHelper, const ScrollviewSwordSettings& inSettings);
    static void playSe();
    SwordPartyData& swordPartyData() const;

    ScrollviewSwordSettings m_scrollviewSwordSettings;
    StatusEnum m_currentStatus = StatusEnum::None;
    Subject<StatusEnum> m_statusUpdateSubject;
    OptionalRef<Button> m_statusButton;

private:
    void switchStatus();

    SwordPartyData* m_swordPartyData = nullptr;
    Subscription m_storeUpdates;
};

}

#pragma once

#include "Scripts/Common/SwordCells/SwordInitArguments.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Widgets/Pages/BaseScrollController.h"

namespace Morvek {

class SwordHelper;

// The base of the earlier screens' sword pagers, which keep records of their own beside the player's store.
//
// A screen gives it its first reply, since that decides which icons are loaded; adds its loads in one of the two ways;
// builds the pager; and gives it each later reply. What a reply doesn't mention stays, unless it is told to clear.
class SwordScrollController : public BaseScrollController {
    COMPONENT(SwordScrollController, BaseScrollController)
public:
    using Parties = OrderedMap<int, RParty>;
    using Swords = OrderedMap<int, RSwordAndEquip>;
    using Equipment = OrderedMap<int, REquip>;
    static constexpr const char* TYPE_PARTY = "party";
    static constexpr const char* TYPE_PARTY_SLOT = "slot";
    static constexpr const char* TYPE_EQUIPMENT = "equip";
    static constexpr const char* TYPE_SWORD = "sword";
    static constexpr const char* TYPE_DUTY = "duty";
    static constexpr const char* SERIAL_ID = "serial_id";
    static constexpr const char* HORSE_ID = "horse_id"; // each duty has two places: "horse_id1" and "horse_id2"
    static constexpr const char* FIELD_ID = "field_id";
    static constexpr const char* BOUT_ID = "bout_id";
    static constexpr int STATUS_NO_01 = 0;
    static constexpr int STATUS_NO_02 = 1;
    static constexpr int STATUS_NO_MAX = 2;

    SwordScrollController();
    ~SwordScrollController() override;

    // ---- Records. The JSON needs "sword"; clearing empties only what it names.
    void UpdateData(const JsonValue& inData, bool inCanClear) override;
    virtual void UpdateData(const Parties& inParties, const Swords& inSwords, const Equipment& inEquipment,
                            bool inCanClear);
    virtual void UpdateData(const Parties& inParties, const Swords& inSwords, const Equipment& inEquipment,
                            const std::optional<std::vector<int>>& inDutyList, bool inCanClear);
    virtual Shared<SwordBaseData> GetSwordBySerialId(int inSerialId) const;

    // ---- Loading.
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    void SetBundleLoadList(std::vector<std::string>& ioPathList) override;
    void BundleInitialize(const LoadedAssets& inAssets) override;
    void SetQuickLoad() { m_isQuickLoad = true; } // only the faces of m_partyDict are loaded ahead

    // ---- The switch between the two status panels.
    bool getChangeStatus(); // turns it over: true when it is back at the first
    void SetChangeStatus(int inStatusId) { StatusId = inStatusId; }
    int StatusId = STATUS_NO_01;

    void SetSelectedSwordInformation(SwordHelper& ioCell, const SwordBaseData& inSword, bool inCanSetEquipment) const;

protected:
    void awake() override;

    // What a subclass shows and takes. Unlike a SwordScrollView, it takes no new sword unless it says so.
    virtual bool m_canShowPartyId() const { return false; }
    virtual bool m_canShowLock() const { return false; }
    virtual bool m_canSetSwordStatusColor() const { return false; }
    virtual bool m_canLoadSwordIcons() const { return true; }
    virtual bool checkBaseException(int inSerialId) const { return false; }              // true: it is skipped
    virtual bool checkAddException(const SwordBaseData& inSword) const { return false; } // true: a new one is taken

    virtual void clearData(); // but not the duty list
    void clearJsonData(const JsonValue& inData) override;
    virtual void setupPerPartyData(const JsonValue& inParty, PartyNumber inNumber);
    virtual void setupPerPartyData(const RParty& inParty, PartyNumber inNumber);
    virtual void setupSwordPartyData(SwordBaseData& ioSword);
    void setupSingleSword(const JsonValue& inSword);
    void setupSingleSword(const RSwordAndEquip& inSword);

    // The templates of its cells: with the paths of SetBundleLoadList, or with a list of assets.
    void addSwordIconBundles(SwordInitArguments::Parts inParts);
    void addSwordIconAssetList(std::vector<Asset>& ioAssetList, SwordInitArguments::Parts inParts);
    Task<> loadExtraSwordIcons(std::vector<int> inSwordIds, CancellationToken inToken);
    // For cells that stand beside the pager.
    static void setSeperateIconClass(SwordHelper& ioCell, const SwordInitArguments& inArguments);
    static void setSeperateThumbnailClass(SwordHelper& ioCell, GameObject& inThumbnailPrefab);

    static bool checkIsSwordLocked(const SwordBaseData& inSword); // a favourite is
    static bool checkIsSwordStatusNorNormal(const SwordBaseData& inSword);
    static bool checkIsSecretary(const SwordBaseData& inSword);
    bool checkIsSwordWorking(const SwordBaseData& inSword) const;

    struct Place {
        PartyPlace party = FIRST_PARTY;
        int partyStatus = 0;
    };
    SwordBaseList m_swordList; // in the order in which they came
    EquipBaseList m_equipList;
    std::map<int, Place> m_partyDict; // by a sword's serial id
    std::vector<int> m_dutyList;      // serial ids
    SwordInitArguments m_pageInitArgumentClass;

private:
    template<class Source>
    void setupSword(int inSerialId, const Source& inSource);
    void setupDuty(const JsonValue& inDuty);
    std::vector<int> swordIdsToLoad() const;
    bool hasHorses() const;
    bool hasSoldiers() const;

    bool m_isQuickLoad = false;
    std::vector<Asset> m_templateAssets;                                            // of addSwordIconBundles
    std::optional<SwordIconDownloadManager::IconLoadHelper> m_swordIconHelperClass; // while its faces load
};

}

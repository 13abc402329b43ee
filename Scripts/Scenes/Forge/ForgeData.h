#pragma once

#include "Scripts/Common/Recipes/NumberPickerFrame.h"
#include "Scripts/Scenes/Forge/ForgeFrameData.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// What the tabs of the forge share. They never call one another: each books here what it has done, and the others
// follow.
class ForgeData final : public Counted {
public:
    static constexpr int MULTIPLE_FORGE_COUNT = 10;
    // What ten swords at once take, where one takes one.
    static constexpr int MULTIPLE_FORGE_REQUEST_BILL_USE_COUNT = 9;
    static constexpr int MULTIPLE_FORGE_HELP_BILL_USE_COUNT = 10;
    static constexpr int MULTIPLE_FORGE_BILL_USE_COUNT = 10;

    explicit ForgeData(Morvek::ForgeApi inForgeApi);

    const Morvek::ForgeApi ForgeApi;
    Ref<AudioClip> CompleteVoice;
    Shared<ForgeFrameData> SelectedForgeFrameData; // whose resources are being chosen
    // From a request that brings swords until they have introduced themselves. Nothing else may begin meanwhile.
    bool IsBusy = false;

    // ---- Items.
    static std::string RequestBillName();
    static std::string HelpItemName();
    static int RequestBillNum();
    static int HelpNum();
    static int RequestBillsFor(bool inIsMultiple);
    static bool HasRequestBill(bool inIsMultiple);
    void SetHelpNum(int inItemId, int inNum);
    const Observable<Unit>& HelpNumObservable() const { return m_helpNumSubject; }

    // ---- Swords.
    const ObservableValue<int>& SwordPossessionNum() const { return m_swordPossessionNum; }
    bool HasRoom(bool inIsMultiple) const;
    // Both also change the player's store.
    void AddSwords(std::span<const RForgeSword> inSwords);
    void RemoveSwords(std::span<const int> inSerialIds); // their amulets return to the player

    // ---- The tutorial.
    static bool IsTutorialComplete();
    static bool IsTutorialForgeStart();
    static bool IsTutorialForgeComplete();

    // ---- While a mileage event runs, forging by its recipe earns points towards its sword.
    bool IsMileageEvent() const { return ForgeApi.mileage->mileage_event_id >= 1 && IsTutorialComplete(); }
    Recipe MileageRecipe() const;
    std::string MileageSwordText() const;
    ObservableValue<int> MileagePoint;

private:
    ObservableValue<int> m_swordPossessionNum;
    Subject<> m_helpNumSubject;
};

// The one sword of a reply.
RForgeSword ForgedSwordOf(const auto& inReply)
{
    RForgeSword sword {inReply.sword_id, inReply.serial_id, inReply.is_new_sword};
    // The tutorial's reply knows neither.
    if constexpr (requires { inReply.sword_status; }) {
        sword.is_first_get_sword = inReply.is_first_get_sword;
        sword.sword_status = inReply.sword_status;
    }
    return sword;
}

}

#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Common/Party/VoiceClipStore.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class ChangeEquipmentContent;
class EquipRemoveView;
class MorvekHeader;
class PartyDisbandView;
class PartyPresetView;
class PartySupplyView;
class PartyTabView;
class ScrollviewSelectSword;
class SwordPartyData;
class TermKey;
class ViewpagerParty;

// The base of every screen on which parties are edited. It joins the views of Party/PartyEditor, switches between the
// parties, the list of swords and the equipment of one sword, and asks the server to place and remove swords. It
// changes no record itself: replies go into the player's store, and the views follow the store.
//
// Its screen goes through these steps, while the editor's object is active:
//     InitializeData, InitializeSupplyResponse and InitializePresetResponse, SetAssetLoad, (loads), InitializeParty
// Slots count from 0.
class AbstractParty : public Component {
    COMPONENT(AbstractParty, Component)
public:
    void InitializeData();
    void InitializeSupplyResponse(const OrderedMap<int, RSupplyItem>& inSupplyItems);
    void InitializePresetResponse(const OrderedMap<int, RPreset>& inPresets);
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    virtual Task<> InitializeParty(PartyPlace inStartParty, CancellationToken inToken);

    // Whether a screen must ask for its parties again, after the player has received such things.
    static bool ConcernsParties(int inItemTypeFlags);
    void UpdateScene(); // after the parties were loaded again: another may be open now
    void ReleaseResourceCaches();

    // The help page that fits what is shown, for a screen whose help button follows it.
    const Observable<std::string>& OnOrientationLinkButtonUpdate() const { return m_onOrientationLinkUpdate; }

protected:
    // The shown party may have become fit to set out, or unfit. Turning to another party doesn't call it: an editor
    // follows m_viewpagerParty->CurrentPartyIdObservable() for that.
    virtual void updateStatus() { }
    virtual std::string getDefaultOrientationLink() const { return {}; }
    virtual void removePartyReturnButton();
    void updateRightSideButtons();

    // In the place of the parties, until the player goes back.
    void showSwordList(const TermKey& inTitle);

    PartyPlace m_currentPartyId = FIRST_PARTY;
    SwordPartyData* m_swordPartyData = nullptr;
    Subject<std::string> m_onOrientationLinkUpdate;

    Ref<MorvekHeader> m_header;
    Ref<ViewpagerParty> m_viewpagerParty;
    Ref<PartyTabView> m_partyTabView;
    Ref<ScrollviewSelectSword> m_scrollviewSelectSword;
    Ref<ChangeEquipmentContent> m_changeEquipmentContent;

private:
    void connectViews();
    void onShownPartyChanged(PartyPlace inParty);
    void showParties();
    void setChangeSwordReturnToParty();

    Task<> onSwordDropped(SlotMove inMove, CancellationToken inToken);
    void openSwordList(const PartySlot& inSlot);
    Task<> onSwordChosen(PartySlot inChoice, CancellationToken inToken);
    Task<> onChangeSword(PartySlot inPlacement, bool inIsDrag, CancellationToken inToken);
    Task<> requestPlacement(PartySlot inPlacement, bool inIsDrag, CancellationToken inToken);
    Task<> removeSword(PartySlot inSlot, CancellationToken inToken);
    void onMembersLeft();

    Task<> openEquipment(PartySlot inSlot, CancellationToken inToken);
    void closeEquipment(bool inIsOverList);

    Ref<PartyPresetView> m_presetView;
    Ref<PartyDisbandView> m_partyDisbandView;
    Ref<EquipRemoveView> m_equipRemoveView;
    Ref<PartySupplyView> m_supplyView;
    Ref<GameObject> m_partyContentGO, m_selectSwordContentGO, m_changeEquipmentGO;

    Ref<AudioClip> m_changePartyMemberSound;
    Shared<VoiceClipStore> m_voices = Make<VoiceClipStore>(); // of the shown party
    bool m_isSetChangeSwordReturnToParty = false;
};

}

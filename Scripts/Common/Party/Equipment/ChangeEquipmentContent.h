#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Party/Equipment/CardSpriteCache.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentStats.h"
#include "Scripts/Common/Party/Equipment/EquipType.h"
#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Common/Party/VoiceClipStore.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Button;
class Toggle;
}

namespace Morvek {

class AvailableEquipment;
class CardSetupHelper;
class ChangeArtifactScrollViewContent;
class ChangeEquipmentContentView;
class ChangeEquipmentItem;
class ChangeEquipmentPartyHeader;
class ChangeEquipmentScrollView;
class SwordHelper;
class SwordPartyData;
struct ArtifactChoice;

// The panel in which the player changes what one sword wears. Every change is a request, after which the panel shows
// the sword anew from the player's store. View: Party/Equipment/ChangeEquipment.
//
// Its screen calls InitializeData and SetAssetLoad, and InitializeChangeEquipment when all is loaded and the panel is
// active. After that the screen activates the panel when it has shown a sword, and deactivates it when it hides it.
class ChangeEquipmentContent final : public Component {
    COMPONENT(ChangeEquipmentContent, Component)
public:
    void InitializeData();
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void InitializeChangeEquipment();
    void UpdatePartyId(PartyPlace inParty);

    // The slot is the sword's in that party, or PartySlot::NONE when it was picked from a list.
    Task<> ShowChangeEquipment(Shared<SwordBaseData> inSword, int inSlot, bool inLoadsCard, CancellationToken inToken);
    void HideChangeEquipment();
    void UnloadAllCardSpriteCache() { m_cardSprites->UnloadAll(); }

    // True after each showing, also of the same sword.
    const Observable<bool>& OnChangeEquipmentVisibleChangedObservable() const
    {
        return m_onChangeEquipmentVisibleChangedSubject;
    }

private:
    // ---- Showing: ChangeEquipmentContent.cpp.
    void update() override;
    void buildTypeLabels();
    void initializeAutoOptions();
    Shared<SwordBaseData> currentSword() const; // none while the panel is hidden
    void redraw();
    void showTypeLabels(const SwordBaseData& inSword);
    void showSlots(const SwordBaseData& inSword, bool inCanChange);
    bool hasFreeCandidate(const SwordBaseData& inSword) const;
    ChangeEquipmentStats::Values wornValues(const SwordBaseData& inSword) const;
    void showStats();
    void previewEquipment(const EquipChoice& inChoice);
    void previewArtifact(const Shared<ArtifactData>& inArtifact);

    // ---- Lists and changes: ChangeEquipmentContentChanges.cpp.
    void connectSlots();
    void connectLists();
    bool isListOpen() const;
    void markOnly(const ChangeEquipmentItem* inItem);
    Task<> openList(Ref<ChangeEquipmentItem> inItem, EquipType inType, int inSlot, CancellationToken inToken);
    Task<> closeList(CancellationToken inToken);
    Task<> closeListDuring(Task<> inChange, CancellationToken inToken);
    void closeScrollViewer(); // at once
    void onUnequippedToggle(bool inIsOn);

    Task<> setSoldierOrHorseProcess(EquipChoice inChoice, CancellationToken inToken);
    Task<> setAmuletItemProcess(int inConsumableId, CancellationToken inToken);
    Task<> setArtifactProcess(ArtifactChoice inChoice, CancellationToken inToken);
    Task<> removeProcess(Task<> inRequest);
    Task<> autoEquipProcess(CancellationToken inToken);
    Task<> playVoice(const EquipBaseData* inEquip, int inConsumableId, CancellationToken inToken);

    Ref<GameObject> m_cardContentGO;
    Ref<SwordHelper> m_swordHolder;
    Ref<GameObject> m_avaialbleEquipTypeContentGO;
    Ref<AvailableEquipment> m_avaialbleEquipTypePrefab; // the first label, of which the others are copies
    Ref<ChangeEquipmentStats> m_changeStatusSword;
    std::vector<Ref<ChangeEquipmentItem>> m_equipmentItemList, m_artifactItemArray;
    Ref<ChangeEquipmentItem> m_horseItem, m_amuletItem;
    Ref<Button> m_removeButton, m_autoEquipButton;
    Ref<Toggle> m_autoLongRangeAttackToggle, m_autoEventToggle;
    Ref<ChangeEquipmentContentView> m_view;
    Ref<Button> m_closeSelectUiButton; // shown exactly while a list is open
    Ref<ChangeEquipmentScrollView> m_scrollViewChangeEquipment;
    Ref<ChangeArtifactScrollViewContent> m_scrollViewChangeArtifact;
    Ref<ChangeEquipmentPartyHeader> m_partyHeader;

    SwordPartyData* m_swordPartyData = nullptr;
    int m_swordSerialId = 0; // not its record: some replies replace every record of the store
    int m_shownSlot = PartySlot::NONE;
    bool m_isHeaderAvailable = false;
    bool m_isAutoEventAvailable = false;

    Ref<CardSetupHelper> m_cardHolder;
    std::vector<Ref<AvailableEquipment>> m_availableEquipTypeList;
    Ref<AudioClip> m_changePartyMemberSound;
    Shared<CardSpriteCache> m_cardSprites = Make<CardSpriteCache>();
    Shared<VoiceClipStore> m_voices = Make<VoiceClipStore>();
    Subject<bool> m_onChangeEquipmentVisibleChangedSubject;
};

}

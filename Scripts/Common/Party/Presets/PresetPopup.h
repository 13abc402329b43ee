#pragma once

#include "Scripts/Common/Party/Presets/PresetSwordItem.h"
#include "Scripts/Common/Party/Presets/PresetSwordPartyData.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekNormalButton;
class MorvekOrientationButton;
class MorvekTab;

struct PresetPopupArguments final : AbstractPopupArguments {
    Shared<Morvek::PresetSwordPartyData> PresetSwordPartyData;
    PartyPlace CurrentPartyId = FIRST_PARTY;
};

// The party that is being edited beside one of the presets: saves the one as the other, applies it, or renames it.
// Whoever opens it lets the way back close it. PopupInfoConstants::Scene::PARTY_PRESET.
class PresetPopup final : public AbstractPopupWith<PresetPopupArguments> {
    COMPONENT(PresetPopup, AbstractPopup)
public:
    bool IsClosedByGoingBack() const override { return IsOpened(); }

    // One was applied to the party.
    const Observable<Unit>& OnPresetChangeAvailableObservable() const { return m_onPresetChangeAvailableSubject; }
    // The party was saved as one: all presets, as the server has them now.
    const Observable<OrderedMap<int, RPreset>>& OnPresetApiUpdateObservable() const
    {
        return m_onPresetApiUpdateSubject;
    }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<PresetPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> loadCellAssets(CancellationToken inToken);
    void applyColors();
    void showParty();
    void showPreset();

    Task<> record(CancellationToken inToken);
    Task<> reflect(CancellationToken inToken);
    Task<bool> checkPreset(CancellationToken inToken);
    Task<> askForName(CancellationToken inToken);
    Task<> rename(std::string inName, CancellationToken inToken);

    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<MorvekTab> m_tabButton;
    Ref<PresetSwordItem> m_partySwordPrefab, m_recordSwordPrefab;
    Ref<Text> m_partyNameText, m_presetNameText;
    Ref<Button> m_recordButton, m_nameEditButton;
    Ref<MorvekNormalButton> m_reflectButton;
    Ref<Image> m_reflectArrowImage;

    SwordPartyData* m_swordPartyData = nullptr;
    Shared<PresetSwordPartyData> m_presets;
    PartyPlace m_currentPartyId = FIRST_PARTY;
    int m_currentPresetPartyId = 0;
    PresetCellPrefabs m_cellPrefabs;
    PresetSwordItem::Panel m_partySwordItemList, m_presetPartySwordItemList;

    Subject<> m_onPresetChangeAvailableSubject;
    Subject<OrderedMap<int, RPreset>> m_onPresetApiUpdateSubject;
};

}

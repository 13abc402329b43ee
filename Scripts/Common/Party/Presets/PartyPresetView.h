#pragma once

#include "Scripts/Common/Party/Buttons/PartyButtonView.h"
#include "Scripts/Common/Party/Presets/PresetSwordPartyData.h"

namespace Morvek {

class PresetPopup;

// The button that opens the presets. It keeps them for as long as its screen is shown.
class PartyPresetView final : public PartyButtonView {
    COMPONENT(PartyPresetView, PartyButtonView)
public:
    void InitializePresetResponse(const OrderedMap<int, RPreset>& inPresets) { m_presetDic = inPresets; }
    void InitializePreset();

    // The popup closes, and a preset was applied in it.
    const Observable<Unit>& OnPresetCloseWithChangeObservable() const { return m_onPresetCloseWithChangeSubject; }

private:
    Task<> openPopup(CancellationToken inToken);
    void closePopup(Ref<PresetPopup> inPopup);

    OrderedMap<int, RPreset> m_presetDic; // as the server sent them last
    Shared<PresetSwordPartyData> m_recordSwordPartyData = Make<PresetSwordPartyData>();
    bool m_isChangeAvailable = false;
    Subject<> m_onPresetCloseWithChangeSubject;
};

}

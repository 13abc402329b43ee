/*
 * Declares the event's section of the quest top, which the screen drives through the overrides of
 * its abstract base. The object keeps only references to its widgets: the chosen floor lives in
 * PlayerData and the chosen item in the item view.
 */
#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class EventLayerNumber;
class EventRewardPopup;
class EventUseItemView;
class MorvekOrientationButton;
class NumberPickerController;
class NumberPickerTouchAndFlickCircle;

// The vault's top on the earlier quest top. PlayerData.event_layer_num keeps the floor.
class KobanQuestTop final : public AbstractEventQuestTop {
    COMPONENT(KobanQuestTop, AbstractEventQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    // Needs an event with at least one entry in select_layer, from which the dial takes its
    // floors.
    void Initialize(const Host& inHost) override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

private:
    // The dial's listener keeps the cleared count given here; it does not follow later changes.
    void setUpPicker(const SallyApi::REvent::RSelectLayer& inFloors, int inClearedFloors);

    Ref<EventRewardPopup> m_eventRewardPopup;
    Ref<EventUseItemView> m_useItemView;
    Ref<NumberPickerController> m_numberPicker;
    Ref<NumberPickerTouchAndFlickCircle> m_numberPickerCircle;
    Ref<Text> m_descriptionText;
    Ref<EventLayerNumber> m_eventLayerNumber;
    Ref<Button> m_openRewardPopupButton, m_eventVoiceSettingButton;
    Ref<GameObject> m_fixIconGO; // the chosen floor is cleared
    Ref<MorvekOrientationButton> m_tipsButton;
};

}

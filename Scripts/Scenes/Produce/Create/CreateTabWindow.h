#pragma once

#include "Scripts/Scenes/Produce/ProduceEquipData.h"

namespace Engine {
class AudioClip;
class Button;
class Image;
}

namespace Morvek {

class Asset;
class BillUse;
class CreateTabWindowView;

// Where a recipe is dialled and tried, once or ten times. Request items serve only ten attempts.
class CreateTabWindow final : public Component {
    COMPONENT(CreateTabWindow, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inBillIds);
    // With the items that need no more than the least amounts.
    void Initialize(Shared<ProduceEquipData> inData, std::vector<int> inFixedResourceBillIds);
    void ChangeTab() const;     // it is shown
    void UpdateContent() const; // items have come or gone

private:
    void updateButtons() const;
    void applyBillLock() const;
    void speak(bool inIsSuccess);

    Task<> onPressCreate(CancellationToken inToken);
    Task<> onPressMultiple(CancellationToken inToken);
    Task<> create(CancellationToken inToken);
    Task<> createForTutorial(CancellationToken inToken);
    Task<> createMultiple(CancellationToken inToken);
    Task<> loadMultipleSounds(CancellationToken inToken);

    OptionalRef<CreateTabWindowView> m_createTabWindowView; // the scene gives it
    Ref<NumberPickerFrame> m_numberPickerFrame;
    OptionalRef<NumberPickerTouchAndFlickCircle> m_dial; // the scene gives it
    Ref<BillUse> m_produceBillUse;
    Ref<Image> m_billImage;
    Ref<Button> m_createButton, m_multipleButton;

    Shared<ProduceEquipData> m_produceEquipData;
    std::vector<int> m_fixedResourceBillList;
    Ref<AudioClip> m_tenCreateSEClip, m_lastCreateSEClip;
    Ref<AudioClip> m_successVoiceClip;
    std::deque<Ref<AudioClip>> m_falroEquipErrorVoiceList; // they take turns
    size_t m_produceFailureCount = 0;
};

}

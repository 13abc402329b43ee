#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class BillUse;
class ForgeCharacter;
class ForgeGetAdvManager;
class ForgeMileageContent;
class UseItemInfo;

// Where the recipe for the selected slot is dialled, items are added, and the forging begins.
class ConsumeResourcesTabView final : public Component {
    COMPONENT(ConsumeResourcesTabView, Component)
public:
    void SetForgeData(Shared<ForgeData> inForgeData) { m_forgeData = std::move(inForgeData); }
    void SetAssetLoad(std::vector<Asset>& ioAssetList) const;
    // The callback shows the slots again.
    void Initialize(std::function<void()> inForgeStateActiveCallback);

    void SetConsumableResourcesUI(bool inIsMultiple); // each time it opens
    void UpdateContent() const;                       // items have come
    void ResetUI() const;                             // no item is chosen

private:
    // What all three kinds of start have brought.
    struct Started {
        Maybe<RMileage> mileage; // none in the tutorial, which books nothing more
        int helpItemId = 0, helpNum = 0;
        std::vector<RForgeSword> swords; // with help items
    };

    int swordCount() const { return m_isMultiple ? ForgeData::MULTIPLE_FORGE_COUNT : 1; }
    void showItemAmounts() const;
    void showMileage() const;
    bool isMileageResources() const;
    void onMileageChecked(bool inIsOn);

    Task<> onPressStart(CancellationToken inToken);
    Task<bool> confirm(CancellationToken inToken);
    Task<Started> request(CancellationToken inToken);
    Task<> introduce(Started inStarted, CancellationToken inToken);
    void book(const Started& inStarted) const;

    Ref<GameObject> m_titleTextGO, m_multipleTitleTextGO;
    Ref<NumberPickerFrame> m_numberPickerFrame;
    OptionalRef<NumberPickerTouchAndFlickCircle> m_dial; // the scene gives it
    Ref<ForgeCharacter> m_forgeCharacter;
    Ref<UseItemInfo> m_useHelpItemInfo, m_useBillItemInfo;
    Ref<GameObject> m_benefitContentGO; // ten swords for nine tokens
    Ref<BillUse> m_forgeBillUse;
    Ref<ForgeMileageContent> m_forgeMileageContent;
    Ref<Button> m_forgeStartButton, m_multipleForgeStartButton;
    OptionalRef<ForgeGetAdvManager> m_forgeGetAdvManager; // the scene gives it

    Shared<ForgeData> m_forgeData;
    std::function<void()> m_forgeStateActiveCallback;
    bool m_isMultiple = false;
    Recipe m_beforeMileageRecipe = NumberPickerFrame::LEAST_RECIPE;
};

}

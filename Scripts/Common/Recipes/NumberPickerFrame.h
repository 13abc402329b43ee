#pragma once

#include "Scripts/Common/Recipes/SelectMaterialContent.h"

namespace Morvek {

class NumberPickerTouchAndFlickCircle;
struct ItemIconAmountData;

// The amounts for one sword or one piece of equipment, by ResourceType.
using Recipe = std::array<int, 4>;

// The four pickers of a recipe, in the forge and in production. Each screen remembers its last recipe on the device.
// View: UI/Recipe/Pickers.
class NumberPickerFrame final : public Component {
    COMPONENT(NumberPickerFrame, Component)
public:
    static constexpr int MULTIPLE_USE_RESOURCE_COUNT = 10;
    static constexpr Recipe LEAST_RECIPE {
        NumberPickerConstants::RESOURCE_NUM_MIN, NumberPickerConstants::RESOURCE_NUM_MIN,
        NumberPickerConstants::RESOURCE_NUM_MIN, NumberPickerConstants::RESOURCE_NUM_MIN};

    void Initialize(int inMaximum, NumberPickerTouchAndFlickCircle& inDial);
    const Observable<Unit>& OnUpdateNumberObservable() const { return m_onUpdateNumberSubject; }

    Recipe GetRecipe() const;
    ForgeResources GetResourceInfo() const;
    // Within what the player can pay.
    void SetRecipe(const Recipe& inRecipe) const;
    void UpdateResource() const { SetRecipe(GetRecipe()); }
    void SetUseCount(int inCount) const;
    void ResetCount() const; // to the saved recipe
    void SaveRecipe() const;

    bool CanPay(const Recipe& inRecipe, int inTimes) const;
    std::vector<ItemIconAmountData> GetCostMultipleResources() const;

    void SetLocked(bool inIsLocked) const; // at the least amounts
    void ShowMultipleUI() const;

private:
    std::vector<Ref<SelectMaterialContent>> m_selectMaterialContentArray; // by ResourceType
    Subject<> m_onUpdateNumberSubject;
};

}

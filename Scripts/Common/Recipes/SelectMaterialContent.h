#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Player/Items/ResourceType.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;

struct NumberPickerConstants {
    static constexpr int RESOURCE_NUM_MIN = 50;
    static constexpr int RESOURCE_FORGE_NUM_MAX = 999;
    static constexpr int RESOURCE_PRODUCE_NUM_MAX = 299;
};

// How much of one resource goes into each piece, with what the player has before and after.
class SelectMaterialContent final : public Component {
    COMPONENT(SelectMaterialContent, Component)
public:
    void Initialize(ResourceType inType, int inMaximum);
    NumberPickerController& NumberPicker() const { return *m_numberPicker; }
    int Held() const;

    // How many pieces are paid for at once, 0 when it costs nothing. The bounds follow with the next amount.
    void SetUseCount(int inCount) { m_useCount = inCount; }
    void SetMaterialCount(int inAmount); // as far as the player can pay it
    void ResetCount();                   // to the saved recipe; it also ends a lock
    void SaveRecipe() const;

    // At the least amount, until the former one is given back.
    void LockMaterialCount();
    void UnlockMaterialCount();

    // While so many pieces are being made, which have been paid for.
    void ShowMultipleUI(int inCount) const;

private:
    void showUseCount(int inCount) const;
    void updateAfterAmount() const;
    void setEnabled(bool inIsEnabled) const;

    Ref<NumberPickerController> m_numberPicker;
    Ref<GameObject> m_useCountFrameGO;
    Ref<Text> m_useCountText;
    Ref<BeforeAfterAmount> m_beforeAfterAmount;

    ResourceType m_type {};
    int m_maximum = 0;
    int m_useCount = 1;
    std::optional<int> m_previousMaterialCount; // while it is locked
};

}

#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Common/SwordLists/VerticalScrollview.h"
#include "Scripts/Scenes/Forge/Dismantle/ForgeDismantleData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class DismantleEffect;

// A sword that may be taken apart. Once it is chosen, the row shows what that will bring.
class ScrollviewDismantleSwordItem final : public ScrollviewSwordItem {
    COMPONENT(ScrollviewDismantleSwordItem, ScrollviewSwordItem)
public:
    void Initialize(Shared<ForgeDismantleData> inData);
    void UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;

    bool IsChosen() const;
    DismantleEffect& Effect() const { return *m_effect; }

private:
    void showChoice() const;

    Ref<Button> m_selectButton, m_cancelButton;
    std::vector<Ref<GameObject>> m_chosenGOArray;
    std::vector<Ref<Text>> m_resourceTexts; // by ResourceType
    Ref<GameObject> m_usageScoreGO;
    Ref<DismantleEffect> m_effect;

    Shared<ForgeDismantleData> m_data;
};

// The player's swords that may be taken apart, the latest first.
class ScrollviewDismantleSword final : public VerticalScrollview {
    COMPONENT(ScrollviewDismantleSword, VerticalScrollview)
public:
    void SetData(Shared<ForgeDismantleData> inData) { m_data = std::move(inData); }
    void Refill() { sortData(); } // swords have come or gone, or the filter has changed
    void SetAllSelectSword() const { m_data->AddAllSelect(m_swordSortedList); }

    Shared<Tween> StartDismantleEffect() const;
    void ResetDismantleEffect() const;

private:
    DisplayOrderEnum startDisplayOrder() const override { return DisplayOrderEnum::GetDate; }
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void sortData() override;

    Shared<ForgeDismantleData> m_data;
    std::vector<Ref<ScrollviewDismantleSwordItem>> m_rows;
};

}

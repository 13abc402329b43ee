#pragma once

#include "Scripts/Scenes/Produce/ProduceEquipData.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Tween;
}

namespace Morvek {

class DismantleEffect;
class MorvekSlider;

// One value of a kind of soldiers under its name, which is pale when they have none.
class DestroyItemHeaderInfo final : public Component {
    COMPONENT(DestroyItemHeaderInfo, Component)
public:
    void SetValue(int inValue) const;

private:
    Ref<Image> m_headerBgImage;
    Ref<Text> m_headerText, m_valueText;
    MorvekColorStatusEnum m_normalHeaderColorType {};
};

// A kind of soldiers, with their values or what they bring. Once it is chosen, a slider says how many go.
class ScrollviewProduceDestroyItem final : public AbstractScrollviewItem {
    COMPONENT(ScrollviewProduceDestroyItem, AbstractScrollviewItem)
public:
    void Initialize();
    void UpdateData(Shared<ProduceEquipItemData> inData);
    void SetResourceWindow(bool inShowsResources) const;
    const Observable<Unit>& CheckSelectStateObservable() const { return m_checkSelectStateSubject; } // or how many

    // None for a row that isn't chosen. One that keeps some soldiers only fades.
    Shared<Tween> GetDismantleSequence() const;
    void ResetEffect() const;

private:
    void select(bool inIsSelect);
    void showChoice() const;

    Ref<DismantleEffect> m_effect;
    Ref<Text> m_soldierTitleText, m_soldierAmountText;
    Ref<Image> m_iconImage, m_equipIconImage;
    Ref<Text> m_unusedAmountText, m_allAmountText;
    Ref<GameObject> m_statusGO, m_resourceGO;
    std::vector<Ref<DestroyItemHeaderInfo>> m_stats; // soldiers, attack, defence, speed, force, scouting, stealth
    std::vector<Ref<Text>> m_resourceTexts;          // by ResourceType

    Ref<GameObject> m_noSelectGO, m_selectFrameGO;
    Ref<CanvasGroup> m_selectContentCanvasGroup;
    Ref<Button> m_selectButton, m_disSelectButton;
    Ref<MorvekSlider> m_morvekSlider;
    Ref<Text> m_sliderNumText, m_sliderMaxNumText;

    Shared<ProduceEquipItemData> m_produceEquipItemData;
    Subject<> m_checkSelectStateSubject;
};

}

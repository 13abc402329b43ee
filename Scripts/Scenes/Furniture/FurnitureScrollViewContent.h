/*
 * Declares a selectable list of rooms: the content component keeps the items and two ids, the
 * generic scroll view supplies the rows, and each row draws one item and reports its own clicks. A
 * row doesn't compare ids; it is told by flags whether its room is placed or selected. The choice
 * goes out through an observable that carries the whole item, so listeners need neither the index
 * nor the list.
 */
#pragma once

#include "Scripts/Scenes/Furniture/FurnitureItemData.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class FurnitureEffectIcon;
class IconWarningMessage;

// One room in the list.
class FurnitureScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(FurnitureScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void Set(const FurnitureItemData& inItem, bool inIsPlaced);
    // Switches the marker object alone, so a change of selection doesn't need the row filled again
    // through Set.
    void SetSelect(bool inIsSelected) { m_selectedGO->SetActive(inIsSelected); }
    const Observable<Unit>& OnClickObservable() const;

private:
    Ref<FurnitureEffectIcon> m_effectIcon;
    Ref<Button> m_button;
    Ref<Text> m_nameText;
    Ref<Text> m_categoryText;
    Ref<GameObject> m_settingsGO; // the mark of the room that is placed
    Ref<GameObject> m_inactiveGO;
    Ref<GameObject> m_selectedGO;
    Ref<GameObject> m_shopGO;
    Ref<Text> m_priceText;
    Ref<Text> m_expirationText;
};

class FurnitureScrollView final : public AbstractScrollViewGenerics<FurnitureScrollViewItem> {
    COMPONENT(FurnitureScrollView, AbstractScrollview)
};

// The list of rooms, of which one is selected.
class FurnitureScrollViewContent final : public Component {
    COMPONENT(FurnitureScrollViewContent, Component)
public:
    void Initialize();
    void SetItems(FurnitureItems inItems, int inSelectedId, int inPlacedId);
    void SetWarningMessage(FurnitureTabType inTab); // shown while the list is empty
    // The position is a fraction, not an offset, so the number of rows plays no part.
    void GoToStart() { m_scrollView->SetVerticalNormalizedPosition(1); }
    const Observable<FurnitureItemData>& OnSelectObservable() const { return m_selectSubject; }

private:
    void onItemRefresh(const Ref<FurnitureScrollViewItem>& inRow);
    void onItemClicked(int inIndex);

    Ref<FurnitureScrollView> m_scrollView;
    Ref<IconWarningMessage> m_warningMessage;
    FurnitureItems m_itemList;
    // Both ids begin as the invalid id, so a fresh content names no room as selected or placed.
    int m_selectFurnitureId = FurnitureItemData::INVALID_FURNITURE_ID;
    int m_settingsFurnitureId = FurnitureItemData::INVALID_FURNITURE_ID;
    Subject<FurnitureItemData> m_selectSubject;
};

}

#pragma once

#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ItemIconHorizontal;

struct MultipleItemUsePopupItemData {
    MultipleItemUsePopupItemData(int inItemId, bool inIsPurchase);

    UserItemData Data;
    bool IsPurchase; // it can be bought here when there is none
};

struct MultipleItemUsePopupArguments final : AbstractPopupArguments {
    MultipleItemUsePopupArguments(std::string inTitleText, std::string inMainText,
                                  std::vector<MultipleItemUsePopupItemData> inItemList)
        : TitleText(std::move(inTitleText)), MainText(std::move(inMainText)), ItemList(std::move(inItemList))
    {
    }

    std::string TitleText;
    std::string MainText;
    std::vector<MultipleItemUsePopupItemData> ItemList; // each item once
};

// Lets the player choose which item to use, of which one is used. It stays open until the caller closes it.
class MultipleItemUsePopup final : public AbstractPopupWith<MultipleItemUsePopupArguments> {
    COMPONENT(MultipleItemUsePopup, AbstractPopup)
public:
    using Arguments = MultipleItemUsePopupArguments;
    using ItemData = MultipleItemUsePopupItemData;

    const Observable<int>& OnPressUseButtonObservable() const { return m_onPressUseButtonSubject; } // the item's id

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void addRow(int inItemId);
    void drawRows();

    std::map<int, Ref<ItemIconHorizontal>> m_itemIconHorizontalDic; // by item id
    Ref<Text> m_titleText;
    Ref<Text> m_mainText;
    Ref<GameObject> m_itemContentGO;
    Ref<GameObject> m_itemIconHorizontalPrefabGO;
    Subject<int> m_onPressUseButtonSubject;
};

}

#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollview.h"

namespace Morvek {

// A recycling list that tells its rows to whoever fills them:
//     answer(list->OnItemObjRefreshObservable(), [this](const Ref<Row>& row) { show(*row); });
//     list->InitializeScrollview();
//     list->SetItemCount(count);
template<std::derived_from<AbstractScrollViewGenericsItem> TItem>
class AbstractScrollViewGenerics : public AbstractScrollview {
public:
    void InitializeScrollview() override
    {
        if (m_isInitialized)
            return;
        AbstractScrollview::InitializeScrollview();
        createPoolingObjects<TItem>();
        initialize();
        m_isInitialized = true;
    }

    bool IsInitialized() const { return m_isInitialized; }
    int ItemCount() const { return m_itemCount; }
    // The same count as before fills the shown rows anew.
    void SetItemCount(int inCount)
    {
        if (!m_isInitialized)
            throw std::logic_error("ScrollView isn't initialized.");
        const int count = std::max(inCount, 0);
        if (count == m_itemCount) {
            UpdateScrollview();
            return;
        }
        m_itemCount = count;
        removeAllItems();
        addAllItems(count);
    }

    // Each row once, when it has been made.
    const Observable<Ref<TItem>>& OnItemObjInstantiatedObservable() const { return m_onItemObjInstantiatedSubject; }
    // A row whenever it is to show another entry: the one at its ItemIndex.
    const Observable<Ref<TItem>>& OnItemObjRefreshObservable() const { return m_onItemObjRefreshSubject; }

protected:
    virtual void initialize() { }

    void onItemInitialized(AbstractScrollviewItem& inItem) final { tell(inItem, -1, m_onItemObjInstantiatedSubject); }
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) final
    {
        tell(inItem, inSlot, m_onItemObjRefreshSubject);
    }

private:
    static void tell(AbstractScrollviewItem& inItem, int inIndex, const Subject<Ref<TItem>>& inSubject)
    {
        auto& item = dynamic_cast<TItem&>(inItem);
        item.SetItemIndex(inIndex);
        inSubject.Send(&item);
    }

    bool m_isInitialized = false;
    int m_itemCount = 0;
    Subject<Ref<TItem>> m_onItemObjInstantiatedSubject;
    Subject<Ref<TItem>> m_onItemObjRefreshSubject;
};

}

#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Scripts/Widgets/Lists/BaseScrollItem.h"

namespace Morvek {

struct BaseScrollArgument {
    enum class ScrollTypeEnum { Vertical, Horizontal };

    ScrollMovement ScrollMovementType = ScrollMovement::Unrestricted;
    bool CanAutoHideScrollbar = false;
    bool CanRemoveScrollbar = false;
    ScrollTypeEnum ScrollType = ScrollTypeEnum::Vertical;
};

// A short list with an object for every entry; those far from the window hide their content. For long lists there is
// AbstractScrollview. Views: Controls/ScrollList is a main template, Controls/ScrollColumn and Controls/ScrollRow are
// contents.
class BaseScrollView : public Component {
    COMPONENT(BaseScrollView, Component)
public:
    static constexpr float EXTRA_OFFSET = 0; // how much farther than a window's length an entry still counts as near

    // Copies the main template, which has a ScrollView, gives it the content, and adds a T to it. Without arguments the
    // view scrolls as its template says.
    template<std::derived_from<BaseScrollView> T = BaseScrollView>
    static T& CreateScrollView(GameObject& inMainPrefab, GameObject& inParent, GameObject& inContentPrefab,
                               const std::optional<BaseScrollArgument>& inArguments)
    {
        return static_cast<T&>(create(T::StaticType(), inMainPrefab, inParent, inContentPrefab, inArguments));
    }

    // Each of these returns none for an entry that is no T.
    template<class T = BaseScrollItem>
    T* AddItem(GameObject& inPrefab)
    {
        return UpdateItem<T>(inPrefab, ItemCount());
    }
    // Those behind it keep the SlotIndex that they were told.
    template<class T = BaseScrollItem>
    T* InsertItem(GameObject& inPrefab, int inIndex)
    {
        return dynamic_cast<T*>(&insertItem(inPrefab, inIndex));
    }
    // The entry of that slot, which is made if it is the next one.
    template<class T = BaseScrollItem>
    T* UpdateItem(GameObject& inPrefab, int inSlot)
    {
        return dynamic_cast<T*>(&updateItem(inPrefab, inSlot));
    }
    template<class T = BaseScrollItem>
    T* GetItemSlot(int inSlot) const
    {
        return dynamic_cast<T*>(findItem(inSlot));
    }
    int ItemCount() const { return int(m_scrollItemsList.size()); }
    void RemoveItem(int inIndex);
    // For a list that is filled anew with fewer entries: keeps so many.
    void RemoveSurplusItems(int inCount);
    virtual void ResetItems() { RemoveSurplusItems(0); }

    // Brings the entry to the start of the window, as far as the list's end allows.
    void GoToSlot(int inSlot);
    void ResetScrollRectVerticalPosition() { m_scrollRT->SetVerticalPosition(1); }
    // Stops it, and shows what is near the window now.
    virtual void UpdateScroll();
    RectTransform& ContentRT() const { return *m_contentRT; }

protected:
    virtual void initializeScroll(GameObject& inContentPrefab, const std::optional<BaseScrollArgument>& inArguments);
    virtual void onItemCreated(BaseScrollItem& inItem) { }
    virtual void onValueChangedScrollRect();
    void stopMovement() { m_scrollRT->StopMovement(); }

    Ref<ScrollView> m_scrollRT;
    Ref<RectTransform> m_contentRT;
    std::vector<Ref<BaseScrollItem>> m_scrollItemsList; // in the order of the content

private:
    static BaseScrollView& create(const ComponentType& inType, GameObject& inMainPrefab, GameObject& inParent,
                                  GameObject& inContentPrefab, const std::optional<BaseScrollArgument>& inArguments);
    void applyArguments(const BaseScrollArgument& inArguments);

    BaseScrollItem& createItem(GameObject& inPrefab);
    BaseScrollItem& insertItem(GameObject& inPrefab, int inIndex);
    BaseScrollItem& updateItem(GameObject& inPrefab, int inSlot);
    BaseScrollItem* findItem(int inSlot) const;

    // All along the axis that it scrolls, from the content's start.
    float along(Vec2 inSize) const { return m_scrollRT->IsVertical() ? inSize.y : inSize.x; }
    float windowLength() const;
    float getItemPosition(const BaseScrollItem& inItem) const;
};

}

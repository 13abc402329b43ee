/*
 * Gathers the signals of single entries into two streams for the whole list, so a listener
 * subscribes once and need not follow entries that come and go.
 */
#pragma once

#include "Scripts/Widgets/Lists/BaseScrollView.h"
#include "Scripts/Widgets/Lists/ReactionScrollItem.h"

namespace Morvek {

// A short list that tells what happens to any of its entries, which must be ReactionScrollItems.
class ReactionScrollView : public BaseScrollView {
    COMPONENT(ReactionScrollView, BaseScrollView)
public:
    // Pairs the event with its entry, as the entry's own stream sends only the event.
    struct ReactionEventData {
        Ref<ReactionScrollItem> Item;
        ReactionScrollItem::ReactionEvent Event;
    };

    const Observable<Ref<ReactionScrollItem>>& OnItemPressedObservable() const { return m_onItemPressedSubject; }
    const Observable<ReactionEventData>& OnItemReactionObservable() const { return m_onItemReactionSubject; }
    // A new vector in list order; later selections don't change it.
    std::vector<Ref<ReactionScrollItem>> SelectedItemList() const;

protected:
    void onItemCreated(BaseScrollItem& inItem) override;

private:
    Subject<Ref<ReactionScrollItem>> m_onItemPressedSubject;
    Subject<ReactionEventData> m_onItemReactionSubject;
};

}

/*
 * Listens to each entry as it is created and sends its presses and reactions on together with the
 * entry itself.
 */
#include "Scripts/Widgets/Lists/ReactionScrollView.h"

namespace Morvek {

VIEW(ReactionScrollView)

void ReactionScrollView::onItemCreated(BaseScrollItem& inItem)
{
    // An entry of another type throws std::bad_cast here, which is why SelectedItemList can use a
    // static_cast.
    const Ref<ReactionScrollItem> item = &dynamic_cast<ReactionScrollItem&>(inItem);
    answer(item->OnPressedObservable(), [this, item] { m_onItemPressedSubject.Send(item); });
    answer(item->OnReactionEventObservable(), [this, item](const ReactionScrollItem::ReactionEvent& event) {
        m_onItemReactionSubject.Send({item, event});
    });
}

std::vector<Ref<ReactionScrollItem>> ReactionScrollView::SelectedItemList() const
{
    std::vector<Ref<ReactionScrollItem>> selected;
    for (const Ref<BaseScrollItem>& each : m_scrollItemsList) {
        if (auto& item = static_cast<ReactionScrollItem&>(*each); item.IsSelected())
            selected.push_back(&item);
    }
    return selected;
}

}

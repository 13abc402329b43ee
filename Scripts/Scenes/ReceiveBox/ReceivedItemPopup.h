/*
 * Declares the popup for the result of a claim, together with its arguments. The same results can
 * be handed to a Success and to a Failed popup, since each picks out its own part.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxData.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ReceiveBoxScrollView;
class ReceiveItemView;

enum class ReceivedItemStatus { Success, Failed };

// The fields are const, so the status cannot change between the filtering and a later refresh of a
// row.
struct ReceivedItemPopupArguments final : AbstractPopupArguments {
    ReceivedItemPopupArguments(ReceivedItemStatus inStatus, std::vector<GetItemData> inGetItemDataList)
        : Status(inStatus), GetItemDataList(std::move(inGetItemDataList))
    {
    }

    const ReceivedItemStatus Status;
    const std::vector<GetItemData> GetItemDataList; // of the whole request
};

// Lists the gifts that were given, each with a stamp, or those for which there was no room.
class ReceivedItemPopup final : public AbstractPopupWith<ReceivedItemPopupArguments> {
    COMPONENT(ReceivedItemPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<ReceivedItemPopupArguments> inArguments, CancellationToken inToken) override;
    void onReceivedItemScrollViewItemRefresh(const Ref<ReceiveItemView>& inRow) const;
    bool isSuccess() const { return m_arguments->Status == ReceivedItemStatus::Success; }

    Ref<Text> m_titleText;
    Ref<ReceiveBoxScrollView> m_receivedItemScrollView;
    // Copies of the gifts that match the status, in the order of the results. The item index of a
    // row is an index into this list.
    std::vector<ReceiveItemData> m_viewItemDataList;
};

}

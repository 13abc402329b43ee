/*
 * Shows a list of messages one after the other in a common window. The convenience constructors of
 * the data all lead to the one that takes a list of entries, so PlayAdv has just one form to
 * handle. Each entry is a text with an optional action, which runs without being awaited.
 */
#include "Scripts/Story/QuestMap/AdvSimpleMessage.h"

#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"

namespace Morvek {

VIEW(AdvSimpleMessage)

namespace {

// Each entry gets its text alone; its action stays empty, which PlayAdv tests before calling.
std::vector<AdvSimpleMessageData::MessageData> withoutActions(const std::vector<std::string>& inMessages)
{
    std::vector<AdvSimpleMessageData::MessageData> entries;
    for (const std::string& message : inMessages)
        entries.push_back({message});
    return entries;
}

}

AdvSimpleMessageData::AdvSimpleMessageData(MessageData inMessageData, Action inOnCompleteAction, Action inOnPreAction)
    : AdvSimpleMessageData(std::vector {std::move(inMessageData)}, std::move(inOnCompleteAction),
                           std::move(inOnPreAction))
{
}

// Delegates in two steps: the text becomes an entry, and the entry a list of one.
AdvSimpleMessageData::AdvSimpleMessageData(std::string inMessage, Action inOnCompleteAction, Action inOnPreAction)
    : AdvSimpleMessageData(MessageData {std::move(inMessage)}, std::move(inOnCompleteAction), std::move(inOnPreAction))
{
}

AdvSimpleMessageData::AdvSimpleMessageData(const std::vector<std::string>& inMessageCollection,
                                           Action inOnCompleteAction, Action inOnPreAction)
    : AdvSimpleMessageData(withoutActions(inMessageCollection), std::move(inOnCompleteAction), std::move(inOnPreAction))
{
}

const ComponentType& AdvSimpleMessageData::SceneType() const { return AdvSimpleMessage::StaticType(); }

void AdvSimpleMessage::SetAssetLoad(AssetList& ioAssetList)
{
    addWindow(ioAssetList, MessageWindowType::Common, m_messageWindow);
}

Task<> AdvSimpleMessage::PlayAdv(CancellationToken inToken)
{
    // With an empty list the scene ends without waiting for a tap.
    for (const auto& [message, onShown] : data<AdvSimpleMessageData>().MessageCollection) {
        m_messageWindow->SetMessageText(message);
        // The action runs after its text is set and before the tap is awaited, so it can act while
        // the message stands.
        if (onShown)
            onShown();
        co_await waitForOnClick(inToken);
    }
}

}

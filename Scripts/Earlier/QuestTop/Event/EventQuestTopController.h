#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class AbstractEventQuestTop;
class AbstractQuestTopContent;
class Asset;
class QuestTopPartyScrollController;

// Hosts the top of the running event on the earlier quest top, whichever that is, beside a panel that tells of the
// selected field.
class EventQuestTopController final : public Component {
    COMPONENT(EventQuestTopController, Component)
public:
    static bool HasContent(); // the running event has a top here

    // In this order, with a load after each of the first two.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, GameObject& inRoot);
    void SetAssetLoad2(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent);
    void Initialize(const SallyApi::REvent& inEvent, QuestTopPartyScrollController& inParties);

    // ---- A sortie, in this order.
    std::string GetStartQuestVerifyMessage() const; // for a party with a badly injured sword
    Task<bool> StartQuestVerify(CancellationToken inToken);
    Task<Ref<AudioClip>> LoadStartQuestVoice(CancellationToken inToken);
    Task<Shared<QuestMapArguments>> StartQuest(CancellationToken inToken);

private:
    Task<> resume(CancellationToken inToken);
    Task<> playMessageFox(RInfoForGuide inInfo, CancellationToken inToken);

    Ref<AbstractQuestTopContent> m_eventQuestTopContent;
    Ref<AbstractEventQuestTop> m_eventQuestTop;
    Ref<QuestTopPartyScrollController> m_partyScrollController;
    Ref<GameObject> m_rootEventQuestTopGO; // active while the event's top is shown
    int m_selectFieldId = 1;
};

}

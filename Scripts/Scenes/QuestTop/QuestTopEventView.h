#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventFieldItemData.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class AbstractQuestTopEvent;

// Hosts the tab of the running event, whichever that is, and sends its parties off.
class QuestTopEventView final : public Component {
    COMPONENT(QuestTopEventView, Component)
public:
    static bool HasContent(); // the running event has a tab

    // In this order, with a load after each of the first two.
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent);
    void Initialize(const SallyApi::REvent& inEvent);

    // The event's own ground, if it has one, comes in over the map room, and stays while its party is chosen.
    void ShowGround(bool inIsShown, float inSeconds);

    bool IsEventTegataPopupMessage() const;                            // there is a tab, and its sorties cost passes
    std::vector<int> GetResearchRestrictSwordIds(int inFieldId) const; // whom a survey doesn't let onto that field

    Task<bool> StartQuestVerify(CancellationToken inToken);
    Task<Ref<AudioClip>> LoadStartQuestVoice(CancellationToken inToken) { co_return nullptr; }
    // Asks the server, and answers with the records that the map takes.
    Task<Shared<QuestMapArguments>> StartQuest(PartyPlace inParty, CancellationToken inToken);

    // Both with the fatigue of the selected field.
    const Observable<int>& OnPressOpenPartyObservable() const { return m_onPressOpenPartySubject; }
    const Observable<int>& OnPressResumeObservable() const { return m_onPressResumeSubject; }

private:
    Task<> playGuide(RInfoForGuide inInfo, CancellationToken inToken);

    Ref<GameObject> m_eventContentGO;
    Ref<Image> m_mapRoom, m_ground;

    Ref<AbstractQuestTopEvent> m_eventQuestTop;
    Shared<QuestTopEventFieldItemData> m_fieldItemData; // the selected one
    Subject<int> m_onPressOpenPartySubject;
    Subject<int> m_onPressResumeSubject;
};

}

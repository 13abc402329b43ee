#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Api/Repository/Records/SallyApi.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"

namespace Morvek {

// A stand-in until there is an event: what the quest top asks of its event tab. This one shows nothing, and lets no
// party go.
class QuestTopEventView final : public Component {
    COMPONENT(QuestTopEventView, Component)
public:
    // In this order, with a load after each of the first two.
    void SetAssetLoad(std::vector<Asset>& ioAssetList) { }
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) { }
    void Initialize(const SallyApi::REvent& inEvent) { }

    // The swords that a survey doesn't let onto that field.
    std::vector<int> GetResearchRestrictSwordIds(int inFieldId) const { return {}; }

    Task<bool> StartQuestVerify(CancellationToken inToken) { co_return false; }
    Task<Ref<AudioClip>> LoadStartQuestVoice(CancellationToken inToken) { co_return nullptr; }
    // Asks the server, and answers with the records that the map takes.
    Task<Shared<QuestMapArguments>> StartQuest(int inPartyId, CancellationToken inToken);

    // Both with the fatigue of the selected field.
    const Observable<int>& OnPressOpenPartyObservable() const { return m_onPressOpenPartySubject; }
    const Observable<int>& OnPressResumeObservable() const { return m_onPressResumeSubject; }

private:
    Subject<int> m_onPressOpenPartySubject;
    Subject<int> m_onPressResumeSubject;
};

}

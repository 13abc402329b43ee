#pragma once

#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopFieldTab.h"

namespace Morvek {

// The tab of the fireworks event. An item can be used when a sortie begins.
class QuestTopEventHanabi final : public AbstractQuestTopFieldTab {
    COMPONENT(QuestTopEventHanabi, AbstractQuestTopFieldTab)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

private:
    std::string orientationLink() const override;

    int m_useItemId = 0; // 0: none
};

}

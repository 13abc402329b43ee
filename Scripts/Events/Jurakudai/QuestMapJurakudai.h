#pragma once

#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

class JurakudaiMapUi;

// The survey that ends with a grade: a plain one until then, with a panel that counts the enemies.
class QuestMapJurakudai final : public QuestMapResearchNew {
public:
    static constexpr const char* JURAKUDAI_UI_PREFAB_PATH = "MapUI/JurakudaiMapUi";

    QuestMapJurakudai(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);
    ~QuestMapJurakudai() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

private:
    AbstractResearchMapUi& ownPanel() const override;
    Task<> showMapUI(CancellationToken inToken) override;

    Ref<JurakudaiMapUi> m_jurakudaiMapUiClass;
};

}

#pragma once

#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class TsukimiData;

// The moon viewing's board: where the road forks, the player taps the next square.
class QuestMapTsukimiSetter final : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    Task<> InitializeQuestMap(CancellationToken inToken) override;

private:
    std::optional<std::string> orientationLink() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    void setForwardApiParameterData(FormFields& ioFields) const override;
};

}

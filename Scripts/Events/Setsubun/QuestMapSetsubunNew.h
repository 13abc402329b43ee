#pragma once

#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"

namespace Morvek {

class SetsubunData;

// The map of the bean throwing: where the road forks, the player taps the next square.
class QuestMapSetsubunNew final : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    Task<> InitializeSceneApi(CancellationToken inToken) override;
    Task<> InitializeQuestMap(CancellationToken inToken) override;
    Task<> ReturnHomeFromContinue(CancellationToken inToken) override;

    Task<> SettleUp(CancellationToken inToken);           // ends the sortie on the server
    Task<> CommonRewardEffect(CancellationToken inToken); // the way home, and the beans if there are any

private:
    std::optional<std::string> orientationLink() const override;
    Task<> showMapUI(CancellationToken inToken) override;
    Task<> hideMapUI(CancellationToken inToken) override;
    int getCategory(int inSquareId) const override;
    std::string getBossVoicePath() const override;
    void setForwardApiParameterData(FormFields& ioFields) const override;

    Shared<SetsubunData> m_setsubunData;
};

}

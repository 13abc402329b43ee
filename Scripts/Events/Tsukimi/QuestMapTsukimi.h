#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

namespace Morvek {

class RabbitHelper;

// The map of the moon viewing. A rabbit runs across it when the sortie begins, and sits where it hides. The menu comes
// only after a resume.
class QuestMapTsukimi final : public QuestMapMenuEvent {
    COMPONENT(QuestMapTsukimi, QuestMapMenuEvent)
public:
    static constexpr float SECONDS_PER_PATH = 2.5f;

    bool IsMenuAfterBattle() const override { return false; }

protected:
    void setAssetLoadList(std::vector<Asset>& ioAssetList) override;
    void initializeEventUI() override;
    void setTapToNextActivity(bool inWaitsForTap) override;
    Task<> mapSquareProcess(CancellationToken inToken) override;

    bool isMenuDue() const override { return false; }
    void returnForwardMenuSetup() override;
    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;

private:
    void placeRabbit(int inSquareId);
    void resumeRabbit();
    Task<> moveRabbit(CancellationToken inToken);

    Ref<GameObject> m_rabbitPrefab;
    Ref<RabbitHelper> m_rabbit; // none without a way
};

}

#pragma once

#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"

namespace Morvek {

class KobanData;
class QuestMapKobanNew;
class SallyItemScript;

// A floor of the gold-coin event on the earlier map. The party marches on without a tap, until its leader is beaten:
// then the menu leads to the next floor.
class QuestMapKoban final : public QuestMapMenuEvent {
    COMPONENT(QuestMapKoban, QuestMapMenuEvent)
public:
    static constexpr int KOBAN_BONUS_CHARA_BASE_ID = 43; // who shows the finds with a bonus

protected:
    void initializeEvent() override;
    void setTapToNextActivity(bool inWaitsForTap) override;
    Task<> battleProcess(CancellationToken inToken) override;
    bool isReturnAfterBattle() const override;
    void returnForwardMenuSetup() override;
    bool canTakeScreenshot() const override { return !QuestMapCommon->IsBossTile(); }
    bool canUseScreenShotOnItemTile() const override { return true; }

    bool isMenuDue() const override;
    Task<> showForwardMenu(CancellationToken inToken) override;
    std::optional<float> prepareMenu(ForwardMenu& ioMenu) override;
    void forwardFromForwardMenu() override;

private:
    Shared<KobanData> koban() const;
    Shared<QuestMapKobanNew> floor() const;

    Ref<GameObject> m_sallyItemPrefab;
    Ref<Sprite> m_menuBackground;
    Ref<SallyItemScript> m_sallyItemClass; // once the leader is beaten
};

}

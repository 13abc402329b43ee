#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

class AdvDutyStatusPanel;
class AdvDutyTypePanel;

// The two swords of a duty talk in the player's room, each coming in with its first line. When they report, a panel
// then shows what all six have gained and found.
class AdvDuty final : public AdvBase {
    COMPONENT(AdvDuty, AdvBase)
public:
    bool IsAfterFadeIn() const override;
    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    struct Speaker {
        int SwordId = 0;
        float Side = 0; // -1 left, 1 right
        Ref<Engine::Image> Image;
        bool HasEntered = false;
    };

    void addLines(AssetList& ioAssetList);
    void placeSpeakers();
    Task<> enter(int inSwordId, CancellationToken inToken);
    Task<> talk(CancellationToken inToken);
    Task<> showResult(CancellationToken inToken);

    Ref<AdvDutyTypePanel> m_typePanel;
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    std::array<Speaker, 2> m_speakers; // the left one first
    std::vector<SwordLine> m_serifDataList;
    Ref<AdvDutyStatusPanel> m_statusPanel;
};

}

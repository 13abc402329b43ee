#pragma once

#include "Scripts/Common/Adv/AdvBase.h"
#include "Scripts/Story/Script/AdvCast.h"
#include "Scripts/Story/Script/AdvMacro.h"

namespace Morvek {

class AbstractAdvBattle;
class ResearchOpening;

// Plays a story script: "objects" are loaded, the steps of "initialize" run in the dark, then those of "play".
// The actions of a step run in one fixed order, however they are written. Content/Stories/README.md tells the format.
class AdvRecollection final : public AdvBase {
    COMPONENT(AdvRecollection, AdvBase)
public:
    float FadeTime() const override { return 1; }
    bool IsBeforeFadeOut() const override;
    bool IsAfterFadeIn() const override;
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

protected:
    void onDestroy() override;

private:
    AdvEntry script() const;
    void showDesignedWall();

    Task<> runSteps(JsonValue::List inSteps, AdvMacro::Callers inCallers, CancellationToken inToken);
    Task<> runStep(AdvEntry inStep, CancellationToken inToken);
    Task<> runSequence(AdvEntry inStep, CancellationToken inToken);
    void reorder(AdvEntry inEntry);
    void playSounds(AdvEntry inStep);
    Task<> playMessage(AdvEntry inEntry, CancellationToken inToken);
    std::string speakerOf(AdvEntry inEntry);
    Task<> playFox(AdvEntry inEntry, CancellationToken inToken);
    Task<> waitForReading(CancellationToken inToken);

    Task<> playEffect(AdvEntry inEntry, CancellationToken inToken);
    Task<> playBattle(AdvEntry inEntry, CancellationToken inToken);
    Task<> startResearchOpening(AdvEntry inEntry, CancellationToken inToken);
    ResearchOpening& researchOpening();
    GameObject& placeEffect(AdvEntry inEntry);

    AdvCast m_cast;
    Ref<AbstractAdvBattle> m_battle; // made for the first battle effect, and used by all
};

}

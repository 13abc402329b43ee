#pragma once

#include "Scripts/Common/Homecoming/ConquestResultPopupArguments.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/ExperienceCalculator.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class Button;
class Sprite;
}

namespace Morvek {

class ConquestResultSummary;
class ConquestResultSwordItem;
class VisibleAnimator;
struct PartyGetWaitPartyInfo;

// Tells how an expedition has ended, in steps that the player taps through: experience, raised values, new ranks.
// It books the player's level, request bills and some items; the four resources are for its opener to book.
class ConquestResultPopup final : public AbstractPopupWith<ConquestResultPopupArguments> {
    COMPONENT(ConquestResultPopup, AbstractPopup)

public:
    // Opens one in the dark, when the player's store has the reply's swords. Done when it has closed, in the dark
    // again: its opener brings the light back.
    static Task<> Show(Shared<ConquestResultPopupArguments> inArguments, CancellationToken inToken);

private:
    struct Figure {
        Ref<GameObject> prefab;
        Ref<Sprite> sprite;
    };

    Task<> onInitialize(Shared<ConquestResultPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<> presentAndClose(CancellationToken inToken);
    Task<> present(CancellationToken inToken);
    void bookRewards() const;

    Task<> loadAssets(CancellationToken inToken);
    void addLeaderAssets(std::vector<Asset>& ioAssets);
    void placeLeader(const Figure& inFigure);
    Task<> buildRows(CancellationToken inToken);
    void refreshRows();
    int gainedExp(size_t inSlot) const;

    Task<> appear(CancellationToken inToken);
    Task<> countUp(CancellationToken inToken);
    Task<> showParameterGains(CancellationToken inToken);
    Task<> showRankUps(CancellationToken inToken);
    void applyRankUp(const REvolution& inEvolution, const PartyGetWaitPartyInfo& inParty);
    Task<> waitForTap(CancellationToken inToken);
    void setTappable(bool inIsTappable); // and says so

    Ref<ConquestResultSummary> m_summary;
    ScrollviewSwordSettings m_scrollviewSwordSettings;
    std::vector<Ref<ConquestResultSwordItem>> m_swordItemList;
    Ref<GameObject> m_leaderPosGO;
    Ref<Button> m_screenButton;
    Ref<GameObject> m_tapMarkGO;
    Ref<VisibleAnimator> m_visibleAnimator;
    float m_waitCountUpBetweenFinishAndComplete = 1;

    Shared<SwordBaseData> m_leaderData;
    Figure m_firstLeader, m_parameterUpLeader, m_rankUpLeader; // the last two only when he looks different then
    Ref<AudioClip> m_leaderVoice;
    Ref<GameObject> m_currentLeaderSwordGO;
    std::map<float, Ref<Sprite>> m_bonusRateSpriteDict;
    ExperienceCalculator m_counter;
};

}

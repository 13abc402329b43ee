#pragma once

#include "Scripts/Battle/Effects/EffectParts.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"

namespace Morvek {

class AnimationAnytimePlayVoice;
class OneShotAnimator;

// Presents the sword that joins. The graph of Player ends in a state with ResearchJoinSwordCutInEndSmb.
class ResearchJoinSwordCutIn final : public Component {
    COMPONENT(ResearchJoinSwordCutIn, Component)

public:
    void StartAnim(); // once for him to come, and once for him to go

    Ref<AnimationAnytimePlayVoice> AnimVoice;
    Ref<GameObject> Player, PlayerChar;
};

// On the view of each of the player's members in such a battle: the light that greets the one who joins.
class ResearchMemberManager final : public Component {
    COMPONENT(ResearchMemberManager, Component)

public:
    void Initialize(const SwordStatusData& inMember); // unseen, with a light for each slot that he has
    Task<> Play(CancellationToken inToken);

private:
    Ref<OneShotAnimator> m_oneShotAnimator;
    Ref<Image> m_iconAreaImage;
    std::vector<Ref<Image>> m_equipImageList;
};

// The line-up of a survey's battle in which a sword joins the party: all others take their places, and he comes last.
// The survey's driver returns it from getMemberContentClass, with the serial id from its "entry_sword_info".
class BattleEffectResearchJoin final : public BattleEffectMemberContent {
public:
    BattleEffectResearchJoin(Shared<BattleTurnData> inBattle, int inSerialId);

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    std::string playerMemberPath() const override;
    Task<> lineUpOthers(CancellationToken inToken);
    Task<> playCutIn(SpeedStream inSpeed, CancellationToken inToken);
    void moveIntoLine(const SwordStatusData& inMember, int inFrames);
    Task<> waitForMoves(CancellationToken inToken);

    const Shared<SwordStatusData> m_joining;
    Ref<GameObject> m_joinCutinPrefab;
    BattleFigure m_chara;
    Ref<AudioClip> m_joinVoice;
    int m_movingCount = 0;
};

}

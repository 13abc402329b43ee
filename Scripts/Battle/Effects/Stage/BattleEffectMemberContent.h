#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Members/BattleMemberContentCanvas.h"

namespace Morvek {

// The line-up: it loads and fills the views of all members, and makes the moves that every phase shares. Its own turn
// in the replay shows nothing.
class BattleEffectMemberContent : public BattleEffectBase {
public:
    static constexpr float BACKWARD_SECONDS = 0.3f;

    enum class BattleState { None, Ensen, EnsenToHakujinsen, Hakujinsen }; // which line they stand in

    explicit BattleEffectMemberContent(Shared<BattleTurnData> inBattle) : BattleEffectBase(std::move(inBattle)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    // The templates for enemies of these sizes, unless they are asked for already.
    void SetAssetLoadEnemyMemberContent(std::vector<Asset>& ioAssetList, const std::vector<int>& inSizes);
    void Setup(); // before the first effect plays; nobody can be seen yet
    void DestroyMemberContent();

    // By SwordStatusData::PartyIndex. None for a place that no enemy takes.
    Ref<BattleSwordHelper> GetSwordHelper(int inPartyIndex) const
    {
        return MemberContentClass->SwordHelperList.at(size_t(inPartyIndex));
    }

    void PlayCharacterForward(const SwordStatusData& inMember) const;
    void PlayCharacterForwardDontGoBack(const SwordStatusData& inMember) const;
    void PlayAllCharacterBackward(const TurnPositionData& inPositions, float inPlayerSeconds = BACKWARD_SECONDS) const;
    // Those of them who are defeated or broken leave the line.
    void PlayCharacterDeathMove(const SwordStatusList& inPlayerStatusList,
                                const SwordStatusList& inEnemyStatusList) const;
    // Into the line of the phase that this flag opens, unless they stand there.
    void SetBattleStartCharacterMove(BattleData::TurnEffectFlag inPhase, const SwordStatusDic& inInitSwordStatusDic);
    void AdvResetBattleState() { m_nowState = BattleState::None; }

    void SetRepleshmentEnemy(const EnemyPartyDic& inRemainEnemyDic, const EnemyPartyDic& inReplenishmentEnemyDic,
                             bool inIsFirstTurn);

    Ref<BattleMemberContentCanvas> MemberContentClass;

protected:
    virtual void initPartyExtraData(BattleSwordHelper& ioView) { }                    // before it is shown
    virtual bool isEntered(BattleData::TurnEffectFlag inPhase) const { return true; } // by moving into its line
    virtual std::string playerMemberPath() const { return prefabPath("UI/Thumbnail/PlayerMemberContent"); }
    void initParty(SwordStatusData& ioMember);

    BattleMemberContentCanvas::Templates m_templates;
    BattleState m_nowState = BattleState::None;

private:
    void addFaceLoads(std::vector<Asset>& ioAssetList) const;
    void addEquipmentIconLoads(std::vector<Asset>& ioAssetList) const;
    BattleSwordHelper* showMember(SwordStatusData& ioMember);
    BattleState getBattleState(BattleData::TurnEffectFlag inPhase) const;
    void moveOutIfDefeated(const SwordStatusData& inMember) const;

    Ref<GameObject> m_battleMemberPrefab;
};

// In a series of battles everybody stands in place from the start.
class BattleEffectMemberContentRentaisen final : public BattleEffectMemberContent {
public:
    using BattleEffectMemberContent::BattleEffectMemberContent;

protected:
    void initPartyExtraData(BattleSwordHelper& ioView) override;
    bool isEntered(BattleData::TurnEffectFlag inPhase) const override { return inPhase == BattleData::StartHakujinsen; }
};

}

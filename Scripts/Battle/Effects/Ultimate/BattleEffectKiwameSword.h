#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class EnsenAttackEffectContentCanvas;
class EnsenAttackerContentCanvas;

// An ultimate sword cuts down the missiles that were meant for another. The volley plays it, step by step.
class BattleEffectKiwameSword final : public BattleEffectBase {
public:
    static constexpr const char* ANIM_KEY = "_SWORD_kiwame";

    explicit BattleEffectKiwameSword(Shared<TurnDataEnsen> inTurn) : m_turnDataEnsen(std::move(inTurn)) { }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

    // Before anything flies, a mark flares up on every guard.
    Task<> StartDeflectThumbnailEffect(std::vector<DeflectData> inPlayerDeflectList,
                                       std::vector<DeflectData> inEnemyDeflectList, CancellationToken inToken);
    // The cut-in and the stroke of one side's guard. The flag names the kind of missile.
    void StartKiwameSwordEffect(bool inIsPlayer, const std::string& inFlagKey);
    void StartDeflectThumbnailAnimation(const std::vector<DeflectData>& inDeflectList) const;

private:
    Animator& markGuard(const SwordStatusData& inGuard) const;

    const Shared<TurnDataEnsen> m_turnDataEnsen;
    Ref<GameObject> m_ensenAttackContentPrefab, m_ensenAttackEffectPrefab, m_deflectEffectPrefab;
    Ref<EnsenAttackerContentCanvas> m_ensenAttackContentClass;
    Ref<EnsenAttackEffectContentCanvas> m_ensenAttackEffectClass;
    BattleFigure m_target, m_guard; // one pair has a cut-in: the player's first, or else the enemy's
};

}

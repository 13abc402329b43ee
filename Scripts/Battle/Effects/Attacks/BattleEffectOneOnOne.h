#pragma once

#include "Scripts/Battle/Effects/BattleEffectBase.h"
#include "Scripts/Battle/Effects/EffectParts.h"

namespace Morvek {

class AnimationVoice;

// The duel. Its clip calls showBattleSettingButton; its end state has EndOneOnOneAnimSmb. Two levels above each of the
// two may stand an animator of his own.
class OneOnOneContentCanvas final : public Component {
    COMPONENT(OneOnOneContentCanvas, Component)

public:
    void showBattleSettingButton() { IsShowBattleSettingButtonAsObservable.Set(true); }

    Ref<AnimationVoice> OneOnOneVoiceObject;
    Ref<Image> CutinPlayerCharaIcon, CutinEnemyCharaIcon; // their eyes
    Ref<GameObject> AttackerPlayerChara, AttackerEnemyChara;
    std::function<void()> EndDelegate;
    ObservableValue<bool> IsShowBattleSettingButtonAsObservable {false};
};

// Two members settle the battle between them. What still stands of the winner's side advances, and the other leaves the
// line.
class BattleEffectOneOnOne final : public BattleEffectBase {
public:
    BattleEffectOneOnOne(BattleTurnData::OneOnOneData inDuel, TurnPositionData inPositions)
        : m_oneOnOneData(std::move(inDuel)), m_positions(std::move(inPositions))
    {
    }

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken) override;

private:
    void fill(OneOnOneContentCanvas& ioCanvas);
    void showResult() const;

    const BattleTurnData::OneOnOneData m_oneOnOneData;
    const TurnPositionData m_positions; // before the duel
    Ref<GameObject> m_oneOnOnePrefab;
    BattleFigure m_playerChara, m_enemyChara;
    Ref<Sprite> m_playerCutinSprite, m_enemyCutinSprite;
    Ref<AudioClip> m_charaVoice;
};

}

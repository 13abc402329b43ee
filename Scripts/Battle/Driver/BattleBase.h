#pragma once

#include "Scripts/Battle/Driver/BattleJson.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

class BattleBase;
class BattleSettingButtonContent;
class PreBattle;
class ResultPopupArguments;

using BattleSingleton = SingletonMonoBehaviour<BattleBase, BattleJson>;

// The one battle driver of a scene. It replays what the server has fought, effect by effect, opens the result, and
// clears everything away for the next battle.
//     co_await BattleBase::Instance()->InitializeBattleClass(token);      once
//     battle.PreBattleClass = ...                                         the player chooses a formation
//     co_await battle.BeginBattle(formationId);
//     co_await battle.OnEndBattleObservable().Next(token);
// A story makes its own effects, plays them and ends by itself.
class BattleBase : public BattleSingleton {
    COMPONENT(BattleBase, BattleJson)

public:
    static constexpr float EFFECT_DESTROY_SECONDS = 2; // after the result has opened over them

    Task<> InitializeBattleClass(CancellationToken inToken) override;

    // The player's setting, but OtherBattleSpeed in the main tutorial and in stories.
    const ObservableValue<float>& GetBattleSpeed() const override;
    SpeedStream Speed() const { return GetBattleSpeed(); }

    const Observable<Unit>& OnLoadCompleteBattleObservable() const { return m_onLoadCompleteBattleSubject; }
    // The result has closed, and the battle is cleared away.
    const Observable<Unit>& OnEndBattleObservable() const { return m_onEndBattleSubject; }
    const Observable<bool>& ChangeFormationAutoAsObservable() const;

    // ---- For effects.
    // A view has played: it is stopped now, hidden before this frame is drawn, and destroyed after the battle.
    void SetBattleEffects(Animator& inAnimator, GameObject& inView);
    virtual void EndBattle();

    // ---- Clearing away, for events that end their battles by themselves.
    Task<> BattleEffectDestroy(float inSeconds, CancellationToken inToken);
    void ResetBattleAssetBundles();
    virtual void ReturnToQuestMap();

    // ---- For stories.
    void AdvSetupBattle(Shared<BattleTurnData> inBattleTurnData, Shared<BattleEffectStartBattle> inStartEffect);
    void AdvSetMemberContent(Shared<BattleEffectMemberContent> inMember);

    // Shows what the battle has brought, from its record. The scene that initialises the driver says how; nothing asks
    // for it in stories. Done when the result has closed.
    std::function<Task<>(Shared<ResultPopupArguments>, JsonValue, CancellationToken)> ShowResult;

    Ref<PreBattle> PreBattleClass;
    Ref<Morvek::BattleSettingButtonContent> BattleSettingButtonContent;
    ObservableValue<float> OtherBattleSpeed {1};

protected:
    void lateUpdate() override;
    virtual bool isFormationAutoSelectButtonView() const { return true; }
    void startBattleAfterLoad() override;
    virtual Task<> playBattle(CancellationToken inToken);
    Task<> playEffects(BattleEffectList inEffects, CancellationToken inToken);

    Subject<> m_onEndBattleSubject;
    Subject<> m_onLoadCompleteBattleSubject;

private:
    Task<> endBattleProcess(CancellationToken inToken);

    std::vector<Ref<GameObject>> m_playedViews; // in this frame
};

}

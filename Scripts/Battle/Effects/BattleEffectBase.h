#pragma once

#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Battle/Records/BattleTurnData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class AudioClip;
class GameObject;
}

namespace Morvek {

class BattleBase;
class BattleEffectMemberContent;
class BattleSwordHelper;

// One step of a replay: the opening, a volley, an attack, a wound. It is made with the whole battle, loads with it,
// and plays once:
//     SetAssetLoad    its own wishes first, then this one for its children
//     StartEffect     places its view, gives it endCallback(), awaits waitForPlaying, then this one for its children
// It owns no view: those go with the battle.
class BattleEffectBase : public Counted {
public:
    // The assets are written into the effect, which outlives the loading.
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList);
    virtual Task<> StartEffect(SpeedStream inSpeed, CancellationToken inToken);

protected:
    static constexpr const char* DAMAGE_NUM_PATH = "Attack/NormalAttack/DamageNumContent";

    BattleEffectBase() = default;
    explicit BattleEffectBase(Shared<BattleTurnData> inBattle, Shared<TurnDataBase> inTurn = {})
        : m_battleTurnData(std::move(inBattle)), m_turnDataBase(std::move(inTurn))
    {
    }

    // ---- The battle around it.
    static BattleBase& battle();
    static BattleEffectMemberContent& lineUp();
    static BattleSwordHelper& viewOf(const SwordStatusData& inMember);
    static void showBattleSettingButton();

    // ---- Its views. Paths count from Battle/Effects/Battle.
    static std::string prefabPath(std::string_view inPath);
    static std::string spritePath(std::string_view inPath); // "##" is the language
    static void updateEffectSpeed(SpeedStream inSpeed, const Ref<Animator>& inAnimator) { inSpeed.Drive(inAnimator); }

    // ---- The end of its own animation.
    void endEffect() { m_isEffectPlaying = false; }
    std::function<void()> endCallback();
    Task<> waitForPlaying(CancellationToken inToken); // at once when it has ended already

    // ---- Its defenders.
    // Adds the children: the player's members' scratches, then breaks and resurrections, then those who become serious,
    // and last the duel.
    void createDefenderEffect();
    void addBreakEffects(const Shared<SwordStatusData>& inMember);
    void startPlayCharacterBackward() const;  // everybody goes to where the turn leaves them
    std::function<void()> backwardCallback(); // the same, for the first defender's shake
    // A sword cries out once, at the hit that first wounds it.
    void setAssetMinorInjuryVoice(std::vector<Asset>& ioAssetList, const SwordStatusList& inMembers);
    void minorInjuryVoice(const SwordStatusData& inMember, BattleSwordHelper& ioView) const;

    // ---- Subtitles; in other languages than English both do nothing. The name is that of the overlay.
    void setSubtitleAssetLoad(std::vector<Asset>& ioAssetList);
    void playSubtitle(const std::string& inText, float inSeconds, const std::string& inName,
                      float inStartDelay = 0) const;

    std::vector<Shared<BattleEffectBase>> m_battleEffectList; // its children
    Shared<BattleTurnData> m_battleTurnData;
    Shared<TurnDataBase> m_turnDataBase;
    std::map<int, Ref<AudioClip>> m_minorInjuryVoiceDic; // by serial id
    bool m_isEffectPlaying = true;

private:
    Ref<GameObject> m_subtitleGo;
};

}

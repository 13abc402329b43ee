#pragma once

#include "Scripts/Battle/Driver/IBattleMap.h"
#include "Scripts/Records/TextInfoData.h"

namespace Morvek {

class AbstractQuestMapSetter;
class AbstractSallyData;
class MapHolder;
class QuestMapMovie;
class QuestMapNewStage;

// The quest map of the loaded scene, whichever of the two it is. The parts of the map, the result and the events ask
// it; to the battle it is an IBattleMap.
class IQuestMap : public IBattleMap {
public:
    using FoxSituation = TextInfoData::FoxSituation;

    static Ref<IQuestMap> Instance(); // none elsewhere, and until the map has its sortie
    // The setter of the running sortie, if it is of that kind.
    template<class T>
    static Shared<T> Setter()
    {
        const Ref<IQuestMap> map = Instance();
        return map ? dynamic_cast<T*>(map->setter()) : nullptr;
    }

    virtual MapHolder& MapCommon() const = 0;
    virtual AbstractSallyData& SallyData() const = 0;
    virtual QuestMapMovie& Movie() const = 0;
    virtual QuestMapNewStage& NewStage() const = 0;
    // After the battle that was just fought it has a menu of its own, in the continue popup's place.
    virtual bool IsMenuAfterBattle() const { return false; }

    // ---- An encounter.
    virtual bool IsPowerfulAppear() const = 0;
    virtual void BattleStartEffectFlow() = 0; // in the middle of the cut-in
    virtual void ResetBackGroundMap() = 0;    // the cut-in has zoomed the board away

    // ---- The fox and the stories.
    virtual bool HasFoxInfoBySituation(FoxSituation inSituation) const = 0;
    virtual Task<> PlayFrontFadeFox(FoxSituation inSituation, CancellationToken inToken) = 0;
    virtual Task<> PlayRecollection(int inSceneId, CancellationToken inToken) = 0;

    // ---- For the battle, from the parts and the sortie above.
    void RemovePartyMember(int inSerialId) override;
    void UpdateHpDuringBattle(int inSerialId, int inHp) override;
    Task<> ShowPrebattleTutorial(CancellationToken inToken) override;
    Task<> ShowBattleStartTutorial(CancellationToken inToken) override;
    Task<> ShowBattleSeriousTutorial(CancellationToken inToken) override;

protected:
    void becomeInstance(); // the sortie is there

private:
    virtual AbstractQuestMapSetter* setter() const { return nullptr; }
};

}

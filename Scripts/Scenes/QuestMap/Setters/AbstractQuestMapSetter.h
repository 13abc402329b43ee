#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"
#include "Scripts/Records/TextInfoData.h"

namespace Engine {
class AudioClip;
class GameObject;
class Sprite;
class SpriteAtlas;
}

namespace Morvek {

class Asset;
class MapHolder;
struct AdvGetResourceData;
struct ContinuePopupArguments;

// All that differs between the kinds of sortie, in the order in which QuestMapScene asks for it. A kind must tell its
// board (the five pure operations) and make its two requests; the rest has the behaviour of a plain map.
class AbstractQuestMapSetter : public Counted {
public:
    using FoxSituation = TextInfoData::FoxSituation;

    enum class MapFlowOverrideStateEnum {
        None,     // the usual cycle runs
        Active,   // the next one starts at once
        Complete, // the setter has taken over
    };

    static constexpr int OWN_CATEGORY = -1;

    AbstractQuestMapSetter(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData);
    ~AbstractQuestMapSetter() override;
    virtual void Dispose() { m_tokenSource.Cancel(); } // with the scene

    AbstractSallyData& SallyData() const { return *m_sallyData; }
    const Shared<SwordBaseData>& GetLeaderSword() const { return m_sallyData->SallyParty->LeaderSword(); }
    template<class T>
    T* GetEventData() const
    {
        return dynamic_cast<T*>(getEventData());
    }

    int CurrentSquareId = 1;

    // ---- The start-up.
    virtual Task<> InitializeSceneApi(CancellationToken inToken) { return {}; } // the first request
    virtual std::string GetMapPrefabPath() const = 0;                           // empty: there is no board
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) { SetMapBgm(ioAssetList); }
    virtual void InitializeMapManager(Ref<SpriteAtlas> inAtlas);
    virtual Task<> InitializeQuestMap(CancellationToken inToken) { return {}; }
    virtual std::string GetMapTitleName() const = 0;
    virtual void InitializeSquareSprites() { setSpriteByHistory(m_sallyData->History); }
    virtual Task<> InitializeTutorial(CancellationToken inToken) { return {}; } // after the fade-in

    // ---- A cycle.
    virtual void BeforeMapStartFlow() { }
    virtual Task<MapFlowOverrideStateEnum> MapFlowProcess(CancellationToken inToken);
    virtual Task<> MapStartFlowProcess(CancellationToken inToken); // fox and stories, then the two steps below
    Task<> ShowOpenedScenes(CancellationToken inToken);            // and the voice that follows them
    Task<> ChooseNextSquare(CancellationToken inToken);            // done at once where there is nothing to choose
    virtual Task<> ForwardProcess(CancellationToken inToken) { return {}; } // the request, into setForwardApiData
    virtual void SetForwardAssetLoad(std::vector<Asset>& ioAssetList);
    bool IsDiceThrowAvailable() const { return m_forwardApi && m_forwardApi->dice != 0; }
    int GetDice() const { return m_forwardApi->dice; }
    virtual Task<> StartMovingHorse(int inNextSquareId, CancellationToken inToken); // 0: to the reply's square
    virtual Task<> MovingHorseFlow(CancellationToken inToken) { return {}; }
    virtual int getCategory(int inSquareId) const { return getSquareCategory(inSquareId); }
    virtual void SetSquareCategorySprite(int inSquareId, int inCategory);
    virtual bool IsScreenshotAvailable() const { return m_isScreenshotAvailable; }
    virtual void SetScreenshotAvailable(bool inIsAvailable) { m_isScreenshotAvailable = inIsAvailable; }
    virtual Task<> MapSquareProcess(CancellationToken inToken); // throws for a category that a plain map hasn't got
    virtual bool IsFinishAtSquare() const { return m_forwardApi && m_forwardApi->is_finish; }

    // ---- Enemies.
    const Maybe<ControllerSally::RScout>& GetScout() const { return m_scout; }
    void SetScout(Maybe<ControllerSally::RScout> inScout) { m_scout = std::move(inScout); }
    bool IsAnyEnemyTile() const { return m_scout && m_scout->enemy; }
    virtual bool IsBossTile() const;
    virtual bool IsPowerfulAppear() const { return false; }
    virtual bool IsPowerfulFirst() const { return false; }
    virtual int PowerfulStatus() const { return -1; }
    virtual Task<bool> BattleProcess(CancellationToken inToken); // true: the setter has run the battle itself
    virtual void BattleStartEffectFlow() { }                     // in the middle of the cut-in
    virtual void SetBattleData(const BattleBattleApi& inReply) { m_battleFinishApi = inReply.finish; }
    virtual bool IsFinishAfterBattle() const;
    virtual void ResetBackGroundMap(); // the cut-in has zoomed the board away
    void UnloadAssetsAfterBattle();
    virtual void SetAssetAfterBattle(std::vector<Asset>& ioAssetList) { SetMapBgm(ioAssetList); }

    // Loaded with a step that meets an enemy.
    Ref<GameObject> PreBattlePrefabGO;
    Ref<AudioClip> BattleBgmClip;

    // ---- The fox. His texts wait for their situation, and each situation speaks once.
    void SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos); // adds them
    Task<> PlayFrontFadeFox(FoxSituation inSituation, CancellationToken inToken);
    const RInfoForSituation* GetFoxInfoBySituation(FoxSituation inSituation) const;
    bool HasFoxInfo() const { return !m_infoList.empty(); }
    bool HasFoxInfoBySituation(FoxSituation inSituation) const { return GetFoxInfoBySituation(inSituation); }

    // ---- Stories and music.
    Task<> ShowRecollection(CancellationToken inToken); // all that wait in the sortie's record
    virtual Task<> PlayRecollection(int inSceneId, CancellationToken inToken);
    virtual std::string GetMapBgmPath() const;
    void SetMapBgm(std::vector<Asset>& ioAssetList); // plays it when it is there
    virtual void PlayMapBgm();
    void PlayBattleBgm();
    void ResumeMapBgm(); // from where the battle interrupted it, if it still fits

    // ---- A resumed sortie, and the way home.
    virtual bool IsReturnOverriden() const { return m_isReturnOverriden; } // it goes on without the continue popup
    virtual void SetReturnOverriden(bool inIsOverriden) { m_isReturnOverriden = inIsOverriden; }
    virtual Shared<ContinuePopupArguments> GetContinuePopupArguments();
    virtual Shared<ContinuePopupArguments> AppendMapUI(Shared<ContinuePopupArguments> inArguments);
    virtual Task<> ReturnHomeFromContinue(CancellationToken inToken) { return {}; }
    virtual Task<> RestartEventSallyFromContinue(CancellationToken inToken) { return {}; }
    virtual Task<> SpecialContinueFromContinue(CancellationToken inToken) { return {}; }
    virtual void ReturnToHome(bool inDoFadeOut);

protected:
    virtual EventData* getEventData() const { return nullptr; }
    virtual std::optional<std::string> orientationLink() const { return {}; } // of the continue popup
    virtual bool isShownAfterStory() const { return true; }                   // otherwise the screen stays dark
    CancellationToken getCancellationTokenSourceOnDispose() const { return m_tokenSource.Token(); }

    // A row that is missing has opened the error popup: the sortie goes no further. Needed would report it once more.
    template<class Row>
    static const Row& existing(const Row* inRow)
    {
        return inRow ? *inRow : throw Cancelled();
    }

    // The board.
    virtual std::vector<int> getSquareIdList() const = 0;
    virtual int getSquareCategory(int inSquareId) const = 0;
    virtual int getSquareBgmId() const = 0; // of the battle on the square that was reached
    virtual std::string getLayerBgmPath() const { return GetMapBgmPath(); } // whoever threatens there
    void setSpriteByHistory(const std::vector<int>& inSquareIds);

    // The beginning of a cycle.
    virtual std::string getFoxTextMasterData(const std::string& inFileName) const { return {}; }
    void removeFoxInfo(FoxSituation inSituation);
    virtual bool hasSceneStartVoice() const { return false; }
    virtual Task<> playSceneStartVoice(CancellationToken inToken) { return {}; }
    virtual Task<> showMapUI(CancellationToken inToken) { return {}; }
    virtual Task<> hideMapUI(CancellationToken inToken) { return {}; }

    // The step, and what it needs.
    virtual void setForwardApiData(const AbstractSallyForwardApi& inReply);
    virtual std::vector<int> getHorseSeveralSquareMovement() const { return {}; } // the hops of a longer move
    virtual std::string getDicePrefab() const;
    virtual void setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory);
    virtual bool canMakeFind(const SwordBaseData& inSword) const;
    virtual Shared<SwordBaseData> getRandomSword() const;              // of those who can; none when nobody does
    Shared<SwordBaseData> getPartySwordBySwordId(int inSwordId) const; // none when it isn't in the party
    virtual std::string getBossVoicePath() const;
    std::string getItemGetVoicePath() const;
    std::string getBattleMapPath() const;
    void setBattleBackGroundBg(Ref<Sprite> inSprite);
    void addToUnloadAfterBattleList(const std::string& inPath);

    // The square that was reached.
    Task<> playIconEnemyEffect(CancellationToken inToken);
    Task<> playIconResourceEffect(bool inIsShowSword, bool inPlaySE, CancellationToken inToken);
    virtual Task<> showSquareEventIconAfter(CancellationToken inToken); // its stories and the fox
    virtual bool isIconViewSquare() const { return true; }
    virtual void setItemObtained();
    virtual std::string getItemRecieveText(int inCount, int inItemType, int inItemId) const;
    virtual std::string getItemName(int inItemType, int inItemId) const;
    virtual void playItemGetVoice();
    Task<> startGetResourceAdv(CancellationToken inToken); // books the finds, too
    virtual Shared<AdvGetResourceData> getAdvGetResourceData() const;

    const Ref<MapHolder> m_mapHolder;
    const Shared<AbstractSallyData> m_sallyData;
    Maybe<AbstractSallyForwardApi> m_forwardApi;
    Maybe<BattleBattleApi::RFinish> m_battleFinishApi;
    Shared<SwordBaseData> m_randomSword; // who has made the last find
    Ref<AudioClip> m_itemGetVoiceClip;
    std::string m_itemObtainedMessage;
    bool m_canPlayBgm = true;

private:
    void setIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory);
    void setBattleAssetLoad(std::vector<Asset>& ioAssetList, int inCategory);

    CancellationSource m_tokenSource;
    std::vector<RInfoForSituation> m_infoList;
    Maybe<ControllerSally::RScout> m_scout;
    Ref<AudioClip> m_mapBgmClip;
    std::string m_mapBgmPath;
    float m_mapBgmTime = 0; // when the battle's music began
    std::vector<std::string> m_unloadAfterBattleList;
    bool m_isReturnOverriden = false;
    bool m_isScreenshotAvailable = true;
};

}

#pragma once

#include "Scripts/Battle/Driver/ResultPopupArguments.h"
#include "Scripts/Records/TextInfoData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class IQuestMap;
class QuestMapReward;
class ResultHolder;
struct ContinuePopupArguments;

enum class ReturnFinishType { None, ReturnToMap, ReturnToHome, ReturnToQuestTop, ReturnToParallelPastQuestTopOnClear };

// All that differs between the kinds of sortie in a result, in the order in which ResultPopup asks for it. One lives
// for each popup; SetupResult.cpp tells which.
class AbstractResultSetter : public Counted {
public:
    AbstractResultSetter(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    ~AbstractResultSetter() override;
    virtual void Dispose() { m_tokenSource.Cancel(); } // with the popup

    // ---- Before anything is shown.
    virtual std::string GetDropRewardText() const; // a format for the next
    virtual std::string GetDropItemText(const std::string& inFormat, const ControllerSally::RReward& inDrop) const;
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) { }
    virtual Task<> Initialize(CancellationToken inToken) { return {}; }

    // ---- After the experience.
    virtual bool IsRewardAvailable() const;
    virtual Task<> PlayReward(CancellationToken inToken) { return playNormalReward(false, inToken); }
    // Only on a map, and when the reply has a finish. None leaves it to the three questions below.
    virtual Task<ReturnFinishType> FinishProcess(CancellationToken inToken);
    virtual bool IsNeedToForceReturnToHome() const;
    virtual bool IsEventReturnToMap() const { return false; } // without the continue popup
    virtual bool IsFinish() const { return m_arguments->Finish().is_finish; }

    // ---- The continue popup.
    virtual Shared<ContinuePopupArguments> GetContinuePopupArguments();
    virtual bool HasContinueTopUI() const { return false; } // in place of the player's name and level
    virtual Task<> ShowContinueTopUI(CancellationToken inToken) { return {}; }
    virtual Task<> OnContinuePopupProcess(CancellationToken inToken) { return {}; } // it is open, and still locked
    virtual void OnContinuePopupButtonClicked() { }
    virtual Task<> HomeSallyProcess(CancellationToken inToken) { return {}; } // tells the server
    virtual ReturnFinishType ContinuePopupReturnType() const { return ReturnFinishType::ReturnToHome; }
    virtual Task<bool> TegataUseConfirm(CancellationToken inToken); // true: a pass pays for the restart
    virtual Task<> RestartMapProcess(CancellationToken inToken) { return {}; }
    virtual Task<> SpecialContinueProcess(CancellationToken inToken) { return {}; }

    // ---- The end.
    virtual std::string DestroyRewardReturningToMap() const { return {}; } // the name of an overlay below the fade
    virtual Task<> OnResultEnd(CancellationToken inToken) { return {}; }

protected:
    virtual std::optional<std::string> orientationLink() const { return {}; } // of the continue popup

    // What the fox has to say after the rewards. It needs the map.
    virtual Task<> playMessageFox(CancellationToken inToken);
    virtual TextInfoData::FoxSituation getFoxSituation() const
    {
        return TextInfoData::FoxSituation::BattleResultTelopAfter;
    }
    virtual void finishFoxAction() { }

    Task<> playNormalReward(bool inIsLastAreaTelop, CancellationToken inToken); // ends behind the fade
    bool isNewFieldAvailable() const;                                           // the victory has opened a map
    Task<> playNewStage(CancellationToken inToken);
    Ref<Sprite> getScreenshot() const; // once; none without a map
    Task<> waitForClick(CancellationToken inToken) const;
    CancellationToken getCancellationTokenSourceOnDispose() const { return m_tokenSource.Token(); }

    const Shared<ResultPopupArguments> m_arguments;
    const Ref<IQuestMap> m_questmap; // none in sparring
    const Ref<ResultHolder> m_resultHolder;
    const Ref<QuestMapReward> m_reward;

private:
    CancellationSource m_tokenSource;
};

}

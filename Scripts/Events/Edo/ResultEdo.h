#pragma once

#include "Scripts/Events/Edo/QuestMapRewardEdo.h"
#include "Scripts/Scenes/Events/QuestMap/ResultTegata.h"

namespace Engine {
class Text;
}

namespace Morvek {

class EdoData;
class QuestMapEdoNew;

// The keys in the castle, in the continue popup after the boss.
class EdoFinalPointUi final : public Component {
    COMPONENT(EdoFinalPointUi, Component)
public:
    void SetItemNum(int inCount);

private:
    Ref<Text> m_numText;
};

// After a battle of a free search: what it brought, and at the end how many keys come home.
class ResultEdo final : public ResultTegata {
public:
    ResultEdo(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    ~ResultEdo() override;

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;
    Task<ReturnFinishType> FinishProcess(CancellationToken inToken) override;
    bool IsNeedToForceReturnToHome() const override;
    bool IsEventReturnToMap() const override;
    bool IsFinish() const override;
    std::string DestroyRewardReturningToMap() const override;
    Shared<ContinuePopupArguments> GetContinuePopupArguments() override;
    Task<> RestartMapProcess(CancellationToken inToken) override;

private:
    std::optional<std::string> orientationLink() const override;
    TextInfoData::FoxSituation getFoxSituation() const override { return TextInfoData::FoxSituation::BattleResult; }

    bool isMapFinished() const { return m_arguments->Finish().is_finish; }
    void setTelopMessaage();
    void addRetreatLine();
    Task<> playSurveyDone(Shared<QuestMapRewardEdoData> inData, CancellationToken inToken);

    const Shared<QuestMapEdoNew> m_edoQuestMap;
    const Shared<const EdoData> m_edoData;
    Ref<GameObject> m_finalPointPrefab; // after the boss
};

}

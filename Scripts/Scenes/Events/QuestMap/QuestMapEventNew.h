#pragma once

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

namespace Morvek {

struct EventSquareMaster;

// The base of the events' maps: their tables, their three requests, and the event's record, which sees every reply.
class QuestMapEventNew : public AbstractQuestMapSetter {
public:
    QuestMapEventNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData, Shared<EventData> inEventData);

    bool IsReturnSally() const; // it was resumed

    Task<> InitializeSceneApi(CancellationToken inToken) override;
    std::string GetMapPrefabPath() const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    std::string GetMapTitleName() const override;
    std::string GetMapBgmPath() const override;
    Task<> ForwardProcess(CancellationToken inToken) override;
    void SetBattleData(const BattleBattleApi& inReply) override;
    Task<> ReturnHomeFromContinue(CancellationToken inToken) override;

    virtual void SetupTilesToTap(); // on a map where the player chooses each square

protected:
    virtual bool isReturnToMapUIEvent() const { return false; } // a resumed sortie goes on without the continue popup
    virtual void setForwardApiParameterData(FormFields& ioFields) const { ioFields.emplace_back("direction", "0"); }
    virtual int getBgmId() const;
    virtual Shared<EventData> setReturnEventData() const; // an empty record of this kind

    CancellationSource createLinkedTokenSource(CancellationToken inToken) const;

    EventData* getEventData() const override { return m_eventData.Get(); }
    std::vector<int> getSquareIdList() const override;
    int getSquareCategory(int inSquareId) const override;
    int getSquareBgmId() const override;
    std::string getLayerBgmPath() const override;
    bool canMakeFind(const SwordBaseData& inSword) const override;
    std::string getFoxTextMasterData(const std::string& inFileName) const override;

private:
    static const EventSquareMaster& squareRow(int inSquareId);

    Shared<EventData> m_eventData; // none until a resumed sortie has its reply
};

}

/*
 * Declares the map setter that handles sorties outside the parallel past unless an event supplies
 * its own, keeping the guide of the startup and what the last step said of the powerful enemy.
 */
#pragma once

#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"

namespace Morvek {

struct FieldSquareMaster;

// A sortie on a map of the eras, the tutorial's first one too.
class QuestMapNormal : public AbstractQuestMapSetter {
public:
    using AbstractQuestMapSetter::AbstractQuestMapSetter;

    Task<> InitializeSceneApi(CancellationToken inToken) override;
    std::string GetMapPrefabPath() const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    std::string GetMapTitleName() const override;
    Task<> InitializeTutorial(CancellationToken inToken) override;
    Task<> ForwardProcess(CancellationToken inToken) override;

    // These three can be asked before the first step: with nothing stored, both flags are false
    // and the status is -1.
    bool IsPowerfulAppear() const override { return m_powerful && m_powerful->is_appear; }
    bool IsPowerfulFirst() const override { return m_powerful && m_powerful->is_first; }
    int PowerfulStatus() const override { return m_powerful ? m_powerful->status : -1; }

protected:
    std::vector<int> getSquareIdList() const override;
    int getSquareCategory(int inSquareId) const override;
    int getSquareBgmId() const override;
    std::string getFoxTextMasterData(const std::string& inFileName) const override;

private:
    const FieldSquareMaster& squareRow(int inSquareId) const;

    Maybe<SallyForwardApi::RPowerful> m_powerful; // of the last step
    // Filled by the startup reply only, so it stays empty in the tutorial's sortie.
    Maybe<RGuide> m_guide;
};

}

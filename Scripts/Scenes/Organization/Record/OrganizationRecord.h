/*
 * Declares the page of totals and the small view that it uses three times, for sorties, practice
 * and conquest. The rows are filled in onInitialize, while onActive and onInactive start and stop
 * the secretary's voice, whose clip stays loaded between visits until onTerminate disposes of the
 * assets.
 */
#pragma once

#include "Scripts/Scenes/Organization/AbstractOrganizationContent.h"

namespace Engine {
class AudioClip;
class Text;
}

namespace Morvek {

class AssetLoadController;
class OrganizationPossessionInfoView;
struct RecordData;

// Sorties, sparring or expeditions: how many, how they went, and the rate.
class OrganizationRecordInfoView final : public Component {
    COMPONENT(OrganizationRecordInfoView, Component)
public:
    void SetInfoText(const RecordData& inRecord) const;

private:
    Ref<Text> m_totalNumText, m_totalUnitText;
    Ref<Text> m_winNumText, m_winUnitText;
    Ref<Text> m_loseNumText, m_loseUnitText;
    Ref<Text> m_percentageNumText;
};

// The page of totals, on which the secretary has a word to say.
class OrganizationRecord final : public AbstractOrganizationContent {
    COMPONENT(OrganizationRecord, UIContent)
public:
    OrganizationRecord();
    ~OrganizationRecord() override;

private:
    using Rows = std::vector<Ref<OrganizationPossessionInfoView>>;

    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;
    Task<> onTerminate(CancellationToken inToken) override;

    // Leaves the clip null if there is no path for the voice; onActive then stays silent.
    Task<> loadSecretarySwordVoice(CancellationToken inToken);

    Ref<OrganizationRecordInfoView> m_sortieView, m_practiceView, m_conquestView;
    // Filled by position with 5, 2, 2 and 4 counts; Fill throws at any other number.
    Rows m_furnitureRows, m_costumeRows, m_bgmRows, m_memoryRows;
    Ref<GameObject> m_bgmContentGO;

    // Made in the constructor, but given its container in onInitialize, which has to come before a
    // load.
    Shared<AssetLoadController> m_assets;
    int m_currentSecretarySwordId = 0; // whose voice is loaded
    Ref<AudioClip> m_secretaryVoiceClip;
};

}

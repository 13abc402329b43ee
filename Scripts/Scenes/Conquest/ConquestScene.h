/*
 * Declares a scene whose coroutines work on shared state: the overview put together from server
 * replies, and the destination that was last selected. Handlers read both at the moment they run,
 * so whatever changes the overview must also pass it to the lists, which are given it separately.
 */
#pragma once

#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Scenes/Conquest/ConquestFieldItemData.h"
#include "Scripts/Scenes/Conquest/ConquestOverview.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/SceneArguments.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ConquestEpisodeFieldView;
class ConquestEpisodeScrollView;
class ConquestFieldView;
class ConquestPartyManager;
class MorvekHeader;

// Where a destination is chosen and a party sent there, recalled, or brought back early by a pigeon. An expedition
// whose time has passed is completed at home.
class ConquestScene final : public AbstractScene {
    COMPONENT(ConquestScene, AbstractScene)

public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    enum class ConquestContentEnum { Start, Party };

    void connectViews();
    // Runs at the start and again from onUpdateFromMissionOrRecieveBox, so it must bear being
    // repeated.
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    Task<> onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken);

    void updateContents(ConquestContentEnum inContent);
    void updateButtonAppearance();
    void showExpeditions(const OrderedMap<int, ConquestOverview::Summary>& inExpeditions);
    Shared<PartyBaseData> partyStillAway() const; // at the selected destination; none once its time has passed

    Task<> startProcess(PartyPlace inParty, CancellationToken inToken);
    // The two popup methods ask and check; the requests are made by cancelConquest and
    // skyrocketProcess, which expect a party that is still away.
    Task<> cancelPopup(CancellationToken inToken);
    Task<> cancelConquest(PartyNumber inParty, CancellationToken inToken);
    Task<> completePopup(CancellationToken inToken);
    Task<> skyrocketProcess(PartyNumber inParty, CancellationToken inToken);
    Task<> updateLimitedFields(CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<ConquestPartyManager> m_partyManager;
    Ref<ConquestEpisodeScrollView> m_episodeScrollview;
    Ref<ConquestFieldView> m_fieldView;
    Ref<ConquestEpisodeFieldView> m_episodeFieldView;
    Ref<GameObject> m_startGO, m_partyGO;
    Ref<Button> m_cancelButton, m_completeButton, m_partySelectButton;

    ConquestOverview m_overview;
    // Null until the field list announces its first selection; the button handlers use it
    // unchecked.
    Shared<ConquestFieldItemData> m_currentField;
    // Set only if the server sent a guide with a number other than 0.
    Maybe<RGuide> m_guide;
};

}

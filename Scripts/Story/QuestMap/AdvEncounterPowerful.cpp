/*
 * Shows a warning looked up by episode and field: it fades in, starts writing the text, and fades
 * out after a tap.
 */
#include "Scripts/Story/QuestMap/AdvEncounterPowerful.h"

#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/MasterData/MasterTable/Maps/PowerfulTextMasterTable.h"

namespace Morvek {

VIEW(AdvEncounterPowerful)

const ComponentType& AdvEncounterPowerfulData::SceneType() const { return AdvEncounterPowerful::StaticType(); }

void AdvEncounterPowerful::SetAssetLoad(AssetList& ioAssetList)
{
    addPiece(ioAssetList, GetAdvPrefabPath("AdvEffects/Powerful/EncounterPowerful"),
             &AdvHandler::PreCharactersContentGO);
    addWindow(ioAssetList, MessageWindowType::Powerful, m_messageWindow);
}

Task<> AdvEncounterPowerful::PlayAdv(CancellationToken inToken)
{
    const std::string text = warningText();
    co_await fadeScreen(SceneFadeType::In, FadeTime(), inToken);
    // Not awaited, so a tap can end the scene while the text is still being written.
    m_messageWindow->WriteMessageAnimation(text, inToken).Forget();
    co_await waitForOnClick(inToken);
    co_await fadeScreen(SceneFadeType::Out, FadeTime(), inToken);
}

std::string AdvEncounterPowerful::warningText() const
{
    const auto& place = data<AdvEncounterPowerfulData>();
    const PowerfulTextMaster* const row = PowerfulTextMasterTable::GetData(place.EpisodeId, place.FieldId);
    // Newlines are converted first, then the special codes in the result. A place without a row
    // gives an empty text, and the scene still waits for its tap.
    return row ? StringUtil::ConvertSpecialCode(StringUtil::ConvertNewlineFromMasterToSameLine(row->Text)) : "";
}

}

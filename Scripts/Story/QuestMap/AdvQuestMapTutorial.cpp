/*
 * Plays the guide in three fixed steps: the message window is hidden, the derived class's
 * playGuide runs, and the guide's number is recorded through the server API. SetAssetLoad has to
 * have brought the window before PlayAdv touches it. Both guides are built from the same two
 * helpers, each of which looks its text up by name in the fox's table. The window is shared by all
 * messages, so every use resets it, fades it in and fades it out again.
 */
#include "Scripts/Story/QuestMap/AdvQuestMapTutorial.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Api/Repository/Account/GuideApiRepository.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/MasterData/MasterTable/Events/EventFoxTextMasterTable.h"

namespace Morvek {

VIEW(AbstractAdvQuestMapTutorial)
VIEW(AdvQuestMapTutorial6_1)
VIEW(AdvQuestMapTutorial6_3)

const ComponentType& AdvQuestMapTutorial6_1Data::SceneType() const { return AdvQuestMapTutorial6_1::StaticType(); }
const ComponentType& AdvQuestMapTutorial6_3Data::SceneType() const { return AdvQuestMapTutorial6_3::StaticType(); }

void AbstractAdvQuestMapTutorial::SetAssetLoad(AssetList& ioAssetList)
{
    addWindow(ioAssetList, MessageWindowType::Powerful, m_messageWindow);
}

Task<> AbstractAdvQuestMapTutorial::PlayAdv(CancellationToken inToken)
{
    // A guide may open with the fox alone, as 6_1 does, so the window must not be visible yet.
    m_messageWindow->CanvasGroup().SetAlpha(0);
    co_await playGuide(inToken);
    // Reached only when the guide has run to its end, so one that throws midway is not recorded.
    co_await GuideApiRepository::Record(data<AdvQuestMapTutorialData>().Guide.guide_no, inToken);
}

Task<> AbstractAdvQuestMapTutorial::playMessageFox(std::string_view inFileName, CancellationToken inToken)
{
    // Not a coroutine: the name is read during the call itself, so a view is enough.
    // playMessageWindow suspends before it reads its name and therefore owns a string.
    return MessageFoxManager::Instance()->PlayMessageFox(
        MessageFoxData::Create(EventFoxTextMasterTable::GetFoxText(inFileName)), std::move(inToken));
}

Task<> AbstractAdvQuestMapTutorial::playMessageWindow(std::string inFileName, CancellationToken inToken)
{
    // Clears what the previous message left while the window is still invisible.
    m_messageWindow->Reset();
    co_await m_messageWindow->Fade(1, FADE_SPEED)->Wait(inToken);
    co_await waitForSkippableMessage(m_messageWindow, EventFoxTextMasterTable::GetFoxText(inFileName), inToken);
    co_await waitForOnClick(inToken);
    co_await m_messageWindow->Fade(0, FADE_SPEED)->Wait(inToken);
}

Task<> AdvQuestMapTutorial6_1::playGuide(CancellationToken inToken)
{
    m_messageWindow->ResizeWindowHeight(WINDOW_HEIGHT);
    co_await playMessageFox("6_1_6", inToken);
    co_await playMessageWindow("6_1_7", inToken);
    co_await playMessageFox("6_1_8", inToken);
    co_await playMessageWindow("6_1_9", inToken);
}

Task<> AdvQuestMapTutorial6_3::playGuide(CancellationToken inToken)
{
    // The texts come in the order of the guide's list; with an empty list the guide ends at once
    // and is still recorded.
    for (const std::string& fileName : data<AdvQuestMapTutorialData>().Guide.file_name)
        co_await playMessageWindow(fileName, inToken);
}

}

/*
 * Runs the memory scene from its request to the replay of a scene. The start loads one reply,
 * turns it into m_data, wires the views and selects the first tab. From then on control comes from
 * the views: a pressed tab goes to changeContent, a list chosen by a content goes to updateView,
 * and a selected entry goes to playAdv. Notices of newly opened scenes are shown last, when the
 * scene is already visible.
 */
#include "Scripts/Scenes/Memory/MemoryScene.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Stories/MemoryApiRepository.h"
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Memories/MemoryScrollViewContent.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Scripts/Scenes/Memory/MemoryContents.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(MemoryScene, m_header, m_memoryTab, m_collectionText, m_contents, m_scrollViewContent)

namespace {

namespace Terms = LocalizationKeys::SCENE::MEMORY;

// The name is put into the sentence of the notice, and the line on playing is added below it.
CommonPopupData noticeOf(const std::string& inWhatHasOpened)
{
    CommonPopupData notice(Terms::SCENE_OPEN_TITLE, Format(Terms::SCENE_OPEN, inWhatHasOpened),
                           CommonPopupType::Single);
    notice.AppendText(Terms::SCENE_PLAY);
    return notice;
}

}

Task<> MemoryScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    const Task<> hiding = preInitializeSceneAnimation(token);
    const MemoryApi reply = co_await MemoryApiRepository::Index(token);
    // Must be filled before initialize, which reads it without a check.
    m_data.emplace(reply);
    co_await hiding;
    co_await bundleLoad(token);

    const auto* const given = dynamic_cast<Arguments*>(inArguments.Get());
    // Without arguments, or with those of another type, the cast gives null and the recollections
    // are opened.
    initialize(given ? given->TabType : TabType::Recollection);
    co_await showSceneAnimation(token);
    co_await tellNewlyOpened(reply, token);
}

void MemoryScene::initialize(TabType inTab)
{
    m_header->InitializeHeader();
    m_scrollViewContent->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    answer(m_scrollViewContent->OnSelectObservable(), &MemoryScene::playAdv);
    for (const Ref<AbstractMemoryContent>& content : m_contents) {
        content->Initialize(*m_data);
        answer(content->UpdateDataObservable(), &MemoryScene::updateView);
    }
    answer(m_memoryTab->OnPressTabButtonObservable(), &MemoryScene::changeContent);
    // Selected last, when the handlers are in place, so that the first selection already runs
    // through changeContent.
    m_memoryTab->SetSelectedStatus(int(inTab));
}

void MemoryScene::changeContent(int inTab) const
{
    const bool isRecollection = TabType(inTab) == TabType::Recollection;
    m_header->SetSimpleText(isRecollection ? Terms::RECOLLECTION_LIST : Terms::SCENE_LIST);
    // The index of a content is its tab's number, so m_contents must keep the order of TabType: 0
    // for recollections, 1 for scenes.
    for (size_t tab = 0; tab < m_contents.size(); ++tab)
        m_contents[tab]->SetActiveContent(int(tab) == inTab);
    m_header->OrientationButton().SetLink(
        std::string(isRecollection ? LinkParams::Memory::Recollection : LinkParams::Memory::Scene));
}

void MemoryScene::updateView(const MemoryList& inList) const
{
    m_scrollViewContent->SetItems(inList.Entries);
    // The scroll position would otherwise be left over from the list shown before.
    m_scrollViewContent->GoToStart();
    // The ratio comes from the counts and not from the entries, so its total may be higher than
    // the number of rows, as with stories that stay hidden while locked.
    m_collectionText->SetText(Format(LocalizationKeys::COMMON::TEXT::RATIO, inList.Count.Count, inList.Count.MaxCount));
}

Task<> MemoryScene::playAdv(int inSceneId, CancellationToken inToken)
{
    const Ref<OuterWallController> wall = &MorvekSceneManager::Instance()->OuterWallController();
    wall->SetNeedDesignedWallBySceneId(inSceneId);
    // Resets the wall however the coroutine ends, also when the request or the playback throws or
    // is cancelled. The wall is tested first, as it may be gone by then.
    const Finally reset([wall] {
        if (wall)
            wall->ResetNeedDesignedWallBySceneId();
    });
    const SceneReproduceApi reply = co_await SceneApiRepository::Reproduce(inSceneId, inToken);
    co_await AdvManager::PlayAdv(Make<AdvRecollectionData>(reply.script, true), inToken, true);
}

// Gathers the notices first, sheets before the story and the parallel past, then shows them one
// after another, as each is awaited. Two sheets and the story flag make three popups. The reply is
// taken by value, so the coroutine has its own copy while it waits.
Task<> MemoryScene::tellNewlyOpened(MemoryApi inReply, CancellationToken inToken)
{
    std::vector<CommonPopupData> notices;
    for (const int sheet : inReply.open_scene)
        notices.push_back(noticeOf(SceneContent::SheetTitle(sheet)));
    if (inReply.story_open_popup)
        notices.push_back(noticeOf(Terms::STORY_RUBY).AppendWarningText(Terms::SCENE_PLAY_CONDITION));
    if (inReply.parallel_past_open_popup)
        notices.push_back(noticeOf(Terms::PARALLEL_PAST));
    for (const CommonPopupData& notice : notices)
        co_await CommonPopupManager::Instance()->Ask(notice, inToken);
}

}

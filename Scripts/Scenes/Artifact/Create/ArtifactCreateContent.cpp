/*
 * Lists the kinds of artifact that can be created, shows what the chosen one costs and has the
 * server create it. The filter, the order and a finished creation all lead through refreshView,
 * which builds m_entries anew from the scene data; the rows find their entry there by index. A
 * press on a row changes only m_selectedData, which the rows and the info panel both follow.
 * Creation asks the server first, then updates the scene data and the list, and plays the effect
 * last; a reply with a guide puts off the update of the data until after the effect.
 */
#include "Scripts/Scenes/Artifact/Create/ArtifactCreateContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxData.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialStepGuide.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/Scenes/Artifact/Create/ArtifactCreateEffect.h"
#include "Scripts/Scenes/Artifact/Create/ArtifactCreateInfo.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/StatusCells/ArtifactStatusContent.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(ArtifactCreateScrollViewItem, m_artifactImage, m_nameText, m_statusContent, m_selectButton, m_selectedFrameGO)
VIEW(ArtifactCreateScrollView)
VIEW(ArtifactCreateContent, m_info, m_scrollView, m_orderButton, m_toggle, m_possessionText, m_effect)

void ArtifactCreateScrollViewItem::Set(const ArtifactCreateData& inEntry, bool inIsSelected,
                                       ArtifactSceneModel& ioModel)
{
    ioModel.ShowIcon(*m_artifactImage, inEntry.ArtifactId, SizeCategory::M);
    m_nameText->SetText(inEntry.Name);
    m_statusContent->SetData(inEntry);
    m_selectedFrameGO->SetActive(inIsSelected);
    // The chosen row hides its button, so it can't be chosen a second time.
    CellParts::Show(m_selectButton, !inIsSelected);
}

// ---- Starting.

Task<> ArtifactCreateContent::onInitialize(CancellationToken)
{
    initializeList();
    answer(MorvekEvents::OnItemReceivedObservable(), [this](int flags) {
        // The flags are a bit set, so one event can report several item types. Only the info is
        // drawn again here; the list keeps its rows, even with the filter on, until the next
        // refreshView.
        if ((flags & ItemTypeFlag::Consumables) != 0)
            showInfo();
    });
    answer(m_info->CreateButton(), &ArtifactCreateContent::create);
    // Restored before the handler is connected and without a notice, so the stored value isn't
    // written back. Without a stored value the filter is off.
    m_toggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_CREATE_SELECT, false));
    answer(m_toggle->Changed(), [this](bool isOn) {
        SaveUtill::SetBoolean(PlayerPrefsKeyData::ARTIFACT_IS_CREATE_SELECT, isOn);
        // The filter may drop the chosen entry, so the choice is given up before the list is
        // rebuilt. A change of order keeps it.
        m_selectedData = nullptr;
        refreshView();
    });
    return {};
}

void ArtifactCreateContent::initializeList()
{
    m_orderButton->SetSortOrder(ScrollviewSortAscDesc::SortOrderEnum::Ascending);
    answer(m_orderButton->AscDescButton(), [this] {
        m_orderButton->UpdateSortOrder();
        refreshView();
    });
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](Ref<ArtifactCreateScrollViewItem> row) {
        // Connected once for a row object, which may show other entries later, so the index is
        // read at the press and not here.
        answer(row->SelectButton(), [this, row] { select(m_entries.at(size_t(row->ItemIndex()))); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this](Ref<ArtifactCreateScrollViewItem> row) {
        // The mark follows the record and not the position, so it stays with the chosen entry when
        // the order is reversed.
        const Shared<ArtifactCreateData>& entry = m_entries.at(size_t(row->ItemIndex()));
        row->Set(*entry, entry == m_selectedData, *m_sceneModel);
    });
    // Comes last, so that rows made from here on find both handlers connected.
    m_scrollView->InitializeScrollview();
}

Task<> ArtifactCreateContent::onActive(std::any, CancellationToken inToken)
{
    m_sceneModel->Header->SetStyle(MorvekHeader::ViewTypeEnum::Main);
    m_selectedData = nullptr;
    refreshView();
    // The number is taken and set to 0 in one step, so a guide plays on one visit: with 3 this
    // visit goes on, and the next finds 0 and returns, unless the number has been set again.
    if (std::exchange(sceneData().GuideNo, 0) == 0)
        co_return;
    const Ref<GameObject> script = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        CommonAssets::TemplatePath("Tutorial/StepGuide/ArtifactCreateStepGuide"), inToken);
    // The guide isn't awaited, so onActive ends while it still runs. It gets DestroyToken and not
    // inToken, which ties it to the life of this object.
    playStepGuide(script, DestroyToken()).Forget();
}

// The prefab's name is the key under which the scene manager holds the guide's contents; the same
// key removes them once the tutorial has ended.
Task<> ArtifactCreateContent::playStepGuide(Ref<GameObject> inScript, CancellationToken inToken)
{
    const std::string name = inScript->Name();
    co_await MorvekSceneManager::Instance()
        ->GetPreFadeContents<ArtifactCreateTutorialStepGuide>(*inScript, name)
        .InitializeTutorial(sceneData().GuideFileNameList, inToken);
    MorvekSceneManager::Instance()->DestroyPreFadeContents(name);
}

// ---- Showing.

void ArtifactCreateContent::refreshView()
{
    // A copy of the list, so erasing and sorting leave CreationList as it was, while the entries
    // are still the same shared records.
    m_entries = sceneData().CreationList;
    if (m_toggle->IsOn())
        std::erase_if(m_entries, [](const auto& entry) { return !entry->CheckPossessionIsEnough(); });
    // Sorted upwards first and reversed on demand: ids 3, 1, 2 become 1, 2, 3, or 3, 2, 1 when
    // descending.
    std::ranges::sort(m_entries, {}, [](const auto& entry) { return entry->ArtifactId; });
    if (m_orderButton->CurrentSortOrder == ScrollviewSortAscDesc::SortOrderEnum::Descending)
        std::ranges::reverse(m_entries);
    m_scrollView->SetItemCount(int(m_entries.size()));
    m_scrollView->SetVerticalNormalizedPosition(1);
    m_possessionText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, sceneData().PossessionList().size(),
                                     sceneData().ArtifactPossessionMax));
    // Needed even when the choice is the same, since a creation changes the amounts that the
    // player has.
    showInfo();
}

void ArtifactCreateContent::select(Shared<ArtifactCreateData> inEntry)
{
    // Goes without refreshView: the entries stay the same, and that would scroll the list back to
    // the top.
    m_selectedData = std::move(inEntry);
    m_scrollView->UpdateScrollview();
    showInfo();
}

void ArtifactCreateContent::showInfo() { m_info->Show(m_selectedData.Get(), *m_sceneModel); }

// ---- Creating.

Task<> ArtifactCreateContent::create(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::ARTIFACT;
    // A full possession list ends here, before any request: with a maximum of 100 and 100 owned,
    // the player gets the message and nothing is sent.
    if (std::ssize(sceneData().PossessionList()) >= sceneData().ArtifactPossessionMax) {
        co_await CommonPopupManager::Instance()->Tell(Terms::CREATE_POPUP_MAX_LIMIT_TITLE,
                                                      Terms::CREATE_POPUP_MAX_LIMIT_DESCRIPTION, inToken);
        co_return;
    }
    // Lives in the coroutine's frame, so it is held through the reply, the effect and the guide,
    // and released on every way out.
    const InputLock lock;
    // The create button can be pressed only with an entry chosen, so there is one here. The own
    // reference keeps it through the waits, whatever becomes of m_selectedData.
    const Shared<ArtifactCreateData> entry = m_selectedData;
    const ArtifactCreateApi reply = co_await ArtifactApiRepository::Create(entry->ArtifactId, inToken);
    if (!reply.guide)
        sceneData().AddData(reply.artifact_id, reply.artifact_serial_id, reply.is_new);
    refreshView();
    co_await m_effect->Play(entry->ArtifactId, entry->Rarity, inToken);
    if (reply.guide)
        co_await finishGuidedCreation(reply.guide->file_name, inToken);
}

// With a guide, the artifact is granted only when the fox has spoken.
Task<> ArtifactCreateContent::finishGuidedCreation(std::vector<std::string> inFileNames, CancellationToken inToken)
{
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromEventTexts(inFileNames), inToken);
    // The reply's artifact is optional; without one nothing is added, and the list is only drawn
    // again.
    const TutorialUpdateParallelPastApi reply = co_await TutorialApiRepository::UpdateParallelPast(inToken);
    if (reply.artifact)
        sceneData().AddData(reply.artifact->artifact_id, reply.artifact->artifact_serial_id, reply.artifact->is_new);
    refreshView();
}

}

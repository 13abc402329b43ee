/*
 * Joins the era and map views of the two modes to one model and switches between the modes. A
 * selection in a view is stored in the model under that view's mode and then passed on to the
 * outside, while the public getters read it back for the present mode. The same reply feeds both
 * modes, and all their assets are loaded before either is built. A change of mode swaps the views
 * behind a fade, and entering the parallel past starts its waiting stories, whose end may lead to
 * a further step such as a guide or a return to the past.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopSallyModeController.h"

#include "Engine/Core/Format.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopEpisodeView.h"
#include "Scripts/Scenes/QuestTop/Modes/QuestTopFieldView.h"
#include "Scripts/Scenes/QuestTop/QuestTopConstants.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(QuestTopSallyModeController, m_changePastTab, m_pastEpisodeView, m_parallelPastEpisodeView, m_pastFieldView,
     m_parallelPastFieldView, m_lanternIconArea)

namespace {

// Loops over this array keep both modes in step; the hidden mode's views are connected, loaded and
// built as well.
constexpr SallyMode MODES[] {SallyMode::Past, SallyMode::ParallelPast};

// The map whose clearing opens the parallel past.
constexpr int RELEASE_EPISODE_ID = 6, RELEASE_FIELD_ID = 4;

// The stories after which something happens.
constexpr int GLIMPSE_SCENE_ID = 30002, RELEASE_SCENE_ID = 30004;
constexpr int ENDING_SCENE_ID = 30023, LAST_ENDING_SCENE_ID = 30024;

}

void QuestTopSallyModeController::awake()
{
    using Me = QuestTopSallyModeController;
    // The tab's number is cast straight to the mode, so the order of the tabs has to match the
    // values of SallyMode.
    answer(m_changePastTab->OnPressTabButtonObservable(),
           [this](int tab) { changeSallyModeEffect(SallyMode(tab), DestroyToken()).Forget(); });
    for (const SallyMode mode : MODES) {
        listenToEpisodes(mode);
        listenToFields(mode);
    }
    answer(m_parallelPastEpisodeView->OnClickRecoveryButton(), &Me::refillLantern);
    answer(m_parallelPastFieldView->OnClickRecoveryButton(), &Me::refillLantern);
    answer(m_parallelPastFieldView->OnClickArtifactPieceButton(),
           [this] { return m_model->OpenAvailableArtifactPiecePopup(DestroyToken()); });
    // The texts are redrawn from the model on each update of the cost, so the views keep no count
    // of their own.
    answer(m_model->Lanterns().OnUpdateCostObservable(), &Me::updateLantern);
    answer(m_model->OnCompleteAdvObservable(), &Me::specialAdvEffect);
}

// The mode is captured, so a selection always lands in the slot of the view it came from.
void QuestTopSallyModeController::listenToEpisodes(SallyMode inMode)
{
    const QuestTopEpisodeView& view = getEpisodeView(inMode);
    answer(view.OnPressEpisodeDecideObservable(), [this, inMode] {
        // Lists the maps before the decision is announced. The id is 0 when the last selected map
        // belongs to another era, and the list then falls back to its first map unless an open one
        // has that id.
        UpdateField(m_model->GetEpisodeViewFieldId(inMode));
        m_decideEpisodeSubject.Send();
    });
    answer(view.OnPressSelectEpisodeObservable(), [this, inMode](const Shared<EpisodeItemData>& episode) {
        // Has to come first, since UpdateEpisode and PlayAxisEffect read the era back from the
        // model.
        m_model->SetEpisodeData(inMode, episode);
        UpdateEpisode();
        PlayAxisEffect(false);
        m_selectEpisodeSubject.Send(episode);
    });
}

void QuestTopSallyModeController::listenToFields(SallyMode inMode)
{
    const QuestTopFieldView& view = getFieldView(inMode);
    answer(view.OnPressSelectEpisodeObservable(), [this, inMode](const Shared<QuestTopFieldItemData>& field) {
        // Stored before it is sent on, so that a listener calling FieldId() already gets the new
        // map.
        m_model->SetFieldData(inMode, field);
        m_selectFieldSubject.Send(field);
    });
    answer(view.OnPressFieldOpenPartyObservable(), [this] { m_openPartySubject.Send(); });
    answer(view.OnPressAvailableRecollectionObservable(), [this] { m_availableRecollectionSubject.Send(); });
    answer(view.OnPressAvailableSwordObservable(), [this] { m_availableSwordSubject.Send(); });
}

// Any value other than Past gives the parallel view, here and in getFieldView; a further mode
// would need a branch in both.
QuestTopEpisodeView& QuestTopSallyModeController::getEpisodeView(SallyMode inMode) const
{
    return inMode == SallyMode::Past ? *m_pastEpisodeView : *m_parallelPastEpisodeView;
}

QuestTopFieldView& QuestTopSallyModeController::getFieldView(SallyMode inMode) const
{
    return inMode == SallyMode::Past ? *m_pastFieldView : *m_parallelPastFieldView;
}

// ---- The start.

void QuestTopSallyModeController::UpdateResponseData(const SallyApi& inReply)
{
    const SallyApi::RParallelPast parallel = inReply.parallel_past.value_or();
    m_pastEpisodeView->UpdateResponseData(SallyMode::Past, inReply.episode, inReply.season_reward_list);
    m_parallelPastEpisodeView->UpdateResponseData(SallyMode::ParallelPast, parallel.episode);
    m_pastFieldView->UpdateResponseData(SallyMode::Past, inReply.episode, inReply.field_condition, inReply.powerful,
                                        inReply.season_reward_list);
    // Strong enemies and season rewards are left at their empty defaults, so no map of this mode
    // gets the blinking icon or season items.
    m_parallelPastFieldView->UpdateResponseData(SallyMode::ParallelPast, parallel.episode, parallel.field_condition);
    m_model->SetParallelPastData(parallel);

    // The map has to be cleared; being listed as open is not enough.
    m_isReleased = std::ranges::any_of(inReply.episode, [](const SallyApi::REpisode& map) {
        return map.is_clear && map.episode_id == RELEASE_EPISODE_ID && map.field_id == RELEASE_FIELD_ID;
    });
    // Lets the player into the parallel past once before its release, see changeSallyModeEffect.
    m_isTutorial = inReply.guide && inReply.guide->guide_no == GuideNo::PARALLEL_PAST_GLIMPSE;
}

// Each view only registers what it needs; the single load at the end then fetches it together.
// InitializeField counts on this having finished.
Task<> QuestTopSallyModeController::LoadAssets(CancellationToken inToken)
{
    for (const SallyMode mode : MODES)
        getEpisodeView(mode).RegisterAssets();
    for (const SallyMode mode : MODES)
        getFieldView(mode).RegisterAssets();
    return MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->Load(std::move(inToken));
}

Task<> QuestTopSallyModeController::Initialize(SallyMode inMode, int inStartEpisodeId, CancellationToken inToken)
{
    m_model->SetSallyMode(inMode);
    for (const SallyMode mode : MODES) {
        // Only the mode being opened starts at the requested era; the other one waits at the
        // first.
        const int start = mode == inMode ? inStartEpisodeId : QuestTopConstants::ENTER_FIRST_EPISODE_ID;
        co_await getEpisodeView(mode).InitializeEpisode(start, inToken);
    }
    for (const SallyMode mode : MODES)
        getFieldView(mode).InitializeField();

    // Set before the change of mode is announced, because UpdateEpisode and PlayAxisEffect return
    // at once without it. Eras selected while the views were still being built are stored and sent
    // on, but not drawn.
    m_isInitialized = true;
    changeSallyMode(inMode);
    // Moves the tab without an event, which would otherwise start a change with a fade.
    m_changePastTab->SetSelectedStatusWithoutNotify(int(inMode));
    updateLantern();
}

// ---- Eras and maps.

int QuestTopSallyModeController::SelectFieldId() const
{
    // The model keeps the last map when another era is selected. With era 3 selected after map
    // 2-4, this gives 1 and not 4.
    return m_model->IsSameEpisode(CurrentSallyMode()) ? FieldId() : 1;
}

void QuestTopSallyModeController::UpdateEpisode()
{
    if (!m_isInitialized)
        return;
    getEpisodeView(CurrentSallyMode()).UpdateEpisodeText(episode());
    getFieldView(CurrentSallyMode()).UpdateEpisodeText(episode());
}

void QuestTopSallyModeController::PlayAxisEffect(bool inIsReset)
{
    if (!m_isInitialized)
        return;
    QuestTopEpisodeView& view = getEpisodeView(CurrentSallyMode());
    // After a change of mode the axis starts from its reset position; for a selection within the
    // mode it moves on from where it is.
    if (inIsReset)
        view.ResetAxisPos();
    view.PlayAxisAnimation(episode(), DestroyToken());
}

void QuestTopSallyModeController::UpdateField(int inFieldId)
{
    // The list selects a map in turn and reports it, which brings the new map back into the model
    // through listenToFields.
    getFieldView(CurrentSallyMode()).UpdateEpisodeId(EpisodeId(), inFieldId);
}

// ---- Changing the mode.

void QuestTopSallyModeController::GoToPast()
{
    if (CurrentSallyMode() == SallyMode::Past)
        return;
    changeSallyModeEffect(SallyMode::Past, DestroyToken()).Forget();
    // A call from code hasn't touched the tab, so it is moved here, silently, to avoid a second
    // change.
    m_changePastTab->SetSelectedStatusWithoutNotify(int(SallyMode::Past));
}

Task<> QuestTopSallyModeController::changeSallyModeEffect(SallyMode inMode, CancellationToken inToken)
{
    // Refused before the lock is taken, so that the popup can be answered. The tab already shows
    // the mode that was pressed and is put back.
    if (inMode == SallyMode::ParallelPast && !m_isReleased && !m_isTutorial) {
        m_changePastTab->SetSelectedStatusWithoutNotify(int(SallyMode::Past));
        co_await m_model->OpenUnreleasePopup(inToken);
        co_return;
    }

    // Held until the coroutine ends, so nothing can be pressed during the wait or either fade.
    const InputLock lock;
    if (m_isTutorial) {
        co_await Delay(QuestTopConstants::PARALLELPAST_TUTORIAL_CHANGE_WAIT_TIME, inToken);
        // Cleared on first use: the wait happens once, and while the mode is unreleased the next
        // attempt ends in the popup above.
        m_isTutorial = false;
    }
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken);
    // Swapped between the two fades so that it isn't seen. The texts and the axis follow, as both
    // go by the mode that has just been set.
    changeSallyMode(inMode);
    UpdateEpisode();
    PlayAxisEffect(true);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

void QuestTopSallyModeController::changeSallyMode(SallyMode inMode)
{
    // The model changes first, because listeners to the subject below may ask for the current
    // mode.
    m_model->SetSallyMode(inMode);
    for (const SallyMode mode : MODES) {
        getEpisodeView(mode).GetGameObject().SetActive(mode == inMode);
        getFieldView(mode).GetGameObject().SetActive(mode == inMode);
    }
    m_lanternIconArea->GetGameObject().SetActive(inMode == SallyMode::Past);
    m_changeSallyModSubject.Send(inMode);
    // Not awaited: PlayAdv itself waits for the fade to end, and the fade in comes only after this
    // method has returned.
    if (inMode == SallyMode::ParallelPast)
        m_model->PlayAdv(DestroyToken()).Forget();
}

// Only the first story that has a sequel gets it.
Task<> QuestTopSallyModeController::specialAdvEffect(std::vector<int> inSceneIdList, CancellationToken inToken)
{
    // An empty list, sent when no stories were waiting, passes through without effect.
    for (const int sceneId : inSceneIdList) {
        switch (sceneId) {
        case GLIMPSE_SCENE_ID:
            GoToPast();
            // Initialize can open the parallel past without changeSallyModeEffect, in which case
            // the flag is still set here.
            m_isTutorial = false;
            co_await TutorialApiRepository::UpdateParallelPast(inToken);
            co_return;
        case RELEASE_SCENE_ID: {
            {
                // The inner block ends the lock before the popup opens, so that input works there.
                const InputLock lock;
                co_await Delay(QuestTopConstants::PARALLEL_PAST_TUTORIAL_WAIT_TIME, inToken);
            }
            // Not awaited, so the tutorial is reported without waiting for the popup to be closed.
            WebViewPopupManager::ShowOrientationPopupWithLink(LinkParams::QuestTop::ParallelPast).Forget();
            co_await TutorialApiRepository::UpdateParallelPast(inToken);
            co_return;
        }
        case ENDING_SCENE_ID:
        case LAST_ENDING_SCENE_ID:
            co_await m_model->OpenReturnHomePopup(inToken);
            co_return;
        }
    }
}

// ---- Lanterns.

void QuestTopSallyModeController::updateLantern()
{
    // The count is shown only when both conditions hold; otherwise the text is the recovery time.
    // All three displays are updated, hidden ones too, so they are right when the mode changes.
    const int count = m_model->LanternCount();
    const std::string text = m_model->CanFreeSally() && m_model->HasLantern()
        ? Format(LocalizationKeys::SCENE::QUESTTOP::EXPERIENCE_UP_COUNT, count)
        : LanternRefill::GetLanternRecoveryTime();
    m_parallelPastEpisodeView->UpdateLantern(count, text);
    m_parallelPastFieldView->UpdateLantern(count, text);
    m_lanternIconArea->SetActiveIcon(count);
}

Task<> QuestTopSallyModeController::refillLantern(CancellationToken inToken)
{
    return m_model->Lanterns().OpenRefillPopup(std::move(inToken));
}

Task<bool> QuestTopSallyModeController::StartQuestVerify(CancellationToken inToken)
{
    // Counts lantern items as well as lanterns, since the confirming popup lets the player choose
    // an item.
    if (m_model->HasAnyLantern())
        co_return co_await m_model->OpenStartQuestConfirmPopup(inToken);
    co_await m_model->Lanterns().OpenShortagePopup(inToken);
    // False whatever happened in the shortage popup, so the party has to be sent out again after a
    // refill.
    co_return false;
}

}

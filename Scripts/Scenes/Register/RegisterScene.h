/*
 * Declares the scene for a new player's first steps. The methods fall into two groups: a chain of
 * tasks for the two names, and plain handlers for the choice of the warrior. The second group
 * shares the current contents and the panel index.
 */
#pragma once

#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"
#include "Scripts/Scenes/Register/RegisterSelectSwordView.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

// The first steps of a new player: a name, a name for the castle and the first warrior. Whoever left in between goes
// on at the step that is missing.
class RegisterScene final : public AbstractScene {
    COMPONENT(RegisterScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    using PopupType = InputFieldPopupConstants::PopupType;
    using SwordDetail = RegisterSelectSwordData::RegisterSwordDetailData;

    // Opens the first missing step, or goes home when there is none.
    Task<> resume(CancellationToken inToken);
    Task<> openUserNamePopup(CancellationToken inToken);
    Task<> openCastleNamePopup(CancellationToken inToken);
    // Used for both names; the type decides which check and which request follow.
    Task<> openInputPopup(PopupType inType, CancellationToken inToken);
    // Texts are taken by value here and in the two methods below, since a reference could end
    // while a request is under way.
    Task<> checkNgWord(std::string inText, PopupType inType, CancellationToken inToken);
    Task<> sendEditUserName(std::string inText, CancellationToken inToken);
    Task<> sendEditCastleName(std::string inText, CancellationToken inToken);
    void gotoHome();

    void initializeSelectSword();
    void openSwordSelect();
    void showContents(RegisterSwordContents& inContents);
    void updateSwordDetail(int inIndex);
    void onPanelChanged(int inIndex);
    void onSelectSwordScroll(RegisterSelectSwordView::ScrollStatus inStatus);
    void onPortraitTapped(const SwordDetail& inDetail);

    Ref<RegisterSelectSwordView> m_selectSwordView;
    Ref<AudioClip> m_swipSE;
    // Empty until initializeSelectSword() has run; the handlers read it without a test.
    std::optional<RegisterSelectSwordData> m_selectSwordData;
    // Null until the first warrior is shown.
    Ref<RegisterSwordContents> m_currentSwordContents;
    // The panel last handled, or -1 when the next report of any panel has to count as a change.
    int m_currentSwordGraphicIndex = -1;
};

}

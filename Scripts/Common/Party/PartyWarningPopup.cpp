/*
 * Fills the warning window once when it opens: a title, one row per reason, and a height to fit.
 * The title comes from the arguments or else from the current screen, and the rows are those the
 * view already has, switched on or off.
 */
#include "Scripts/Common/Party/PartyWarningPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(PartyWarningPopup, m_titleText, m_iconWarningMessageArray)

namespace {

constexpr float REASON = 34, AROUND_REASONS = 246; // in height

std::string titleOfScreen()
{
    switch (MorvekSceneManager::Instance()->CurrentMorvekScene()) {
    case MorvekScene::Practice:
        return LocalizationKeys::SCENE::PRACTICE::QUEST_REASON_TITLE;
    case MorvekScene::QuestTopOld:
    case MorvekScene::QuestTopRaid:
    case MorvekScene::QuestTop:
        return LocalizationKeys::SCENE::QUESTTOP::QUEST_REASON_TITLE;
    case MorvekScene::Conquest:
        return LocalizationKeys::SCENE::CONQUEST::QUEST_REASON_TITLE;
    default:
        // Any other screen has no title of its own, and the caller then leaves the text of the
        // view untouched.
        return {};
    }
}

}

Task<> PartyWarningPopup::onInitialize(Shared<PartyWarningPopupArguments> inArguments, CancellationToken)
{
    if (const std::string title = inArguments->TitleText.empty() ? titleOfScreen() : inArguments->TitleText;
        !title.empty())
        m_titleText->SetText(title);

    const std::vector<std::string>& reasons = inArguments->StatusResultTextList;
    for (size_t i = 0; i < m_iconWarningMessageArray.size(); ++i) {
        // Rows without a reason are switched off, so the view has to hold as many rows as there
        // can be reasons.
        m_iconWarningMessageArray[i]->SetActive(i < reasons.size());
        if (i < reasons.size())
            m_iconWarningMessageArray[i]->SetText(reasons[i]);
    }
    // Few reasons get a low window.
    RectTransform& window = GetRectTransform();
    const Vec2 size = window.Size();
    // The window only ever shrinks. At a height of 400, two reasons need 246 + 2 * 34 = 314 and
    // make it lower, while five need 416 and leave it at 400.
    window.SetSize({size.x, std::min(size.y, AROUND_REASONS + REASON * float(reasons.size()))});
    co_return;
}

}

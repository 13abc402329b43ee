#include "Scripts/Common/Party/PartyWarningPopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(PartyWarningPopup, m_titleText, m_iconWarningMessageArray)

namespace {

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
        m_iconWarningMessageArray[i]->SetActive(i < reasons.size());
        if (i < reasons.size())
            m_iconWarningMessageArray[i]->SetText(reasons[i]);
    }
    co_return;
}

}

/*
 * Fills the confirmation with the chosen materials and closes it with an answer when the OK button
 * is pressed.
 */
#include "Scripts/Scenes/Artifact/Union/ArtifactUnionPopups.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Scenes/Artifact/Rows/ArtifactScrollView.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(ArtifactUnionConfirmPopup, m_scrollView, m_warning, m_okButton)
VIEW(ArtifactUnionResultPopup)

Task<> ArtifactUnionConfirmPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    answer(m_okButton, [this] { closeWith({}); });
    // One such material is enough for the warning: level 1 with a score of 0 doesn't count, level
    // 2 does.
    m_warning->SetActive(std::ranges::any_of(inArguments->Materials, [](const Shared<ArtifactData>& material) {
        return material->Level > 1 || material->MaxUsageScore != 0;
    }));
    m_scrollView->Initialize(inArguments->SceneModel);
    m_scrollView->SetItems(inArguments->Materials);
    return {};
}

}

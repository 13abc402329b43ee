/*
 * Declares the two popups around a union: one asks before the materials are used up, the other
 * shows the outcome. The first takes its list and the scene model through its arguments, and
 * closing it with an answer means consent.
 */
#pragma once

#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/AnsweringPopup.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ArtifactScrollView;
class IconWarningMessage;

struct ArtifactUnionConfirmPopupArguments final : AbstractPopupArguments {
    ArtifactUnionConfirmPopupArguments(Shared<ArtifactSceneModel> inSceneModel, ArtifactList inMaterials)
        : SceneModel(std::move(inSceneModel)), Materials(std::move(inMaterials))
    {
    }

    // Both are const, so what the player sees and agrees to can't be exchanged while the popup is
    // open.
    const Shared<ArtifactSceneModel> SceneModel;
    const ArtifactList Materials;
};

// Shows the materials once more, and warns of one that has been raised or used. It has an answer only when the player
// agrees.
class ArtifactUnionConfirmPopup final
    : public AnsweringPopup<Unit, AbstractPopupWith<ArtifactUnionConfirmPopupArguments>> {
    COMPONENT(ArtifactUnionConfirmPopup, AbstractPopup)

public:
    using Arguments = ArtifactUnionConfirmPopupArguments;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<ArtifactScrollView> m_scrollView;
    Ref<IconWarningMessage> m_warning;
    // Pressing it is what gives the popup its answer.
    Ref<Button> m_okButton;
};

// Adds nothing of its own: its behaviour comes from LevelRewardPopup.
class ArtifactUnionResultPopup final : public LevelRewardPopup {
    COMPONENT(ArtifactUnionResultPopup, LevelRewardPopup)
};

}

/*
 * Shows the pieces and binding agents that a creation takes beside what the player has, and lets
 * the create button be pressed only when they suffice. Show reads the amounts at the call and
 * doesn't watch them, so its caller must repeat it when the choice or the items change.
 */
#include "Scripts/Scenes/Artifact/Create/ArtifactCreateInfo.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(ArtifactCreateInfo, m_selectedGO, m_emptyGO, m_artifactImage, m_pieceImage, m_bindingAgentImage,
     m_artifactNameText, m_pieceNameText, m_pieceNumText, m_bindingAgentNumText, m_pieceAmount, m_bindingAgentAmount,
     m_createButton)

void ArtifactCreateInfo::Show(const ArtifactCreateData* inEntry, ArtifactSceneModel& ioModel)
{
    const auto iconOf = [](int itemId) {
        return CommonItemManager::GetIconSpriteAssetPath(itemId, ItemType::CONSUMABLES, SizeCategory::M);
    };
    // The binding agent and its cost don't depend on the kind, so they are drawn before the choice
    // is looked at.
    const int bindingAgents = UserItemDataManager::GetItemNum(ItemData::ID_BINDING_AGENT);
    ioModel.ShowIcon(*m_bindingAgentImage, iconOf(ItemData::ID_BINDING_AGENT));
    CellParts::Write(m_bindingAgentNumText, ArtifactCreateData::BINDING_AGENT_COST);
    m_selectedGO->SetActive(inEntry);
    m_emptyGO->SetActive(!inEntry);
    // The null test comes first: without a choice the button is off, and the entry isn't touched.
    m_createButton->SetInteractable(inEntry && inEntry->CheckPossessionIsEnough());
    if (!inEntry) {
        m_pieceNumText->SetText(LocalizationKeys::COMMON::TEXT::DOUBLE_BYTES_HYPHEN);
        // With no cost to set against it, the amount owned stands alone and the part after it is
        // hidden.
        m_bindingAgentAmount->SetBefore(bindingAgents, MorvekColorTextEnum::AutoBlack, "");
        m_bindingAgentAmount->SetShowAfter(false);
        return;
    }
    const auto [pieceId, pieceCount] = inEntry->Pieces;
    ioModel.ShowIcon(*m_artifactImage, inEntry->ArtifactId, SizeCategory::L);
    ioModel.ShowIcon(*m_pieceImage, iconOf(pieceId));
    m_artifactNameText->SetText(inEntry->Name);
    m_pieceNameText->SetText(CommonItemManager::GetItemName(pieceId, ItemType::CONSUMABLES));
    CellParts::Write(m_pieceNumText, pieceCount);
    // Takes the amount owned and then the cost, not the rest: with 12 pieces owned and 10 needed,
    // it gets 12 and 10.
    m_pieceAmount->SetBeforeAfter({UserItemDataManager::GetItemNum(pieceId), pieceCount, false, ""});
    m_bindingAgentAmount->SetBeforeAfter({bindingAgents, ArtifactCreateData::BINDING_AGENT_COST, false, ""});
}

}

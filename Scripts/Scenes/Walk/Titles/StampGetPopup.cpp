/*
 * Shows a row of stamps for the titles just earned. Open turns title ids into swords, registers
 * their pin pictures, loads them in one go and only then makes an item for each sword and opens
 * the popup. Sprites are fetched from the same asset set they were registered in, so registering
 * and loading must come first.
 */
#include "Scripts/Scenes/Walk/Titles/StampGetPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(StampItem, m_stampImage, m_descriptionText)
VIEW(StampGetPopup, m_itemPrefab, m_itemParentGO)

void StampItem::Set(Ref<Sprite> inSprite, const std::string& inDescription)
{
    m_stampImage->SetSprite(inSprite);
    m_descriptionText->SetText(inDescription);
}

Task<> StampGetPopup::Open(std::vector<int> inTitleIdList, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    // Lives until the coroutine ends, and so spans loading as well as opening.
    const InputLock lock;
    std::vector<const SwordMaster*> swords;
    for (const int titleId : inTitleIdList) {
        const WalkTitleMaster* const title = WalkTitleMasterTable::GetData(titleId);
        // The target of the title is read as a sword id. A title without a row or without a sword
        // is left out, and the others still show.
        if (const SwordMaster* const sword = title ? SwordMasterTable::GetData(title->TargetId) : nullptr)
            swords.push_back(sword);
    }
    for (const SwordMaster* const sword : swords)
        RegisterSwordPinSprite(assets(), std::array {sword->SwordId});
    co_await assets().Load(linked.Token());
    play(WalkSeType::RewardPopupJingle);
    // Goes by the list of swords, so two titles with the same target give two items.
    for (const SwordMaster* const sword : swords) {
        ObjectUtil::InstantiateObjectToObject(*m_itemPrefab, *m_itemParentGO)
            .Set(GetSwordPinSprite(assets(), sword->SwordId),
                 StringExtensions::ToFormat(LocalizationKeys::SCENE::WALK::TITLE_REWARD_STAMP_NAME, sword->Name));
    }
    co_await open(linked.Token());
}

}

/*
 * Queues the title picture of an event panel for loading and passes on the clicks of its back and
 * party buttons, so that a screen can listen without knowing the buttons themselves.
 */
#include "Scripts/Earlier/EventTop/AbstractQuestTopContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Buttons/MorvekCommonButton.h"

namespace Morvek {

VIEW(AbstractQuestTopContent, m_backButton, m_titleImage, m_durationText, m_partySelectButton, m_partySelectButtonText)

void AbstractQuestTopContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const std::string title = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage("FontSprite/##/EventTitle");
    // The sprite arrives after this method has returned. The callback therefore holds its own copy
    // of the image reference and needs nothing else of the panel.
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath(title, AssetPathUtil::TypeEnum::png),
                             [image = m_titleImage](Sprite* sprite) { image->SetSprite(sprite); });
}

const Observable<Unit>& AbstractQuestTopContent::BackButtonOnClickObservable() const { return m_backButton->Clicked(); }

const Observable<Unit>& AbstractQuestTopContent::PartySelectButtonOnClickObservable() const
{
    return m_partySelectButton->Clicked();
}

}

/*
 * Announces one new title with a jingle, its picture and an effect. Open looks up the row, loads
 * the one picture it needs, fills in the texts and opens the popup, and is done when the effect
 * has played. Whether the title is a badge or a medal is decided once in Open and handed on, so
 * that loading and showing choose the same picture.
 */
#include "Scripts/Scenes/Walk/Titles/TitleGetPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Titles/TitleUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(TitleGetPopup, m_titleText, m_titleGetText, m_titleNameText, m_titleImage, m_effectAnimator)

Task<> TitleGetPopup::Open(int inTitleId, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    const WalkTitleMaster* const row = WalkTitleMasterTable::GetData(inTitleId);
    // Leaves before anything is loaded or played, and the input lock goes with the exception.
    if (!row)
        throw std::invalid_argument(Format("There is no title {}", inTitleId)); // the player has been told
    const bool isBadge = row->Category == int(WalkConstants::TitleCategory::Badge);
    // Must be finished before updateView, which takes the sprite from these assets.
    co_await loadAssets(isBadge, *row, linked.Token());
    play(WalkSeType::RewardPopupJingle);
    updateView(isBadge, *row);
    co_await open(linked.Token());
    co_await m_effectAnimator->Play(linked.Token());
}

Task<> TitleGetPopup::loadAssets(bool inIsBadge, const WalkTitleMaster& inRow, CancellationToken inToken)
{
    // A badge has a picture of its own by title id. A medal goes by the target in the row, not by
    // the current secretary as in TitleDetailPopup, and by rank.
    if (inIsBadge)
        RegisterBadgeSprite(assets(), std::array {inRow.TitleId});
    else
        RegisterMedalSprite(assets(), inRow.TargetId, std::array {inRow.Rank});
    return assets().Load(std::move(inToken));
}

void TitleGetPopup::updateView(bool inIsBadge, const WalkTitleMaster& inRow)
{
    const SwordMaster* const secretary =
        SwordMasterTable::GetData(services()->Get<IWalkModel>().Data().SecretaryData()->SwordId);
    // The name appears only in texts for secretary points; the other types leave it out.
    const TitleTextModel texts(WalkConstants::TitleType(inRow.Type), secretary ? std::string(secretary->Name) : "");
    // Throws for a type it doesn't know, and the popup then doesn't open.
    const int value = TitleUtil::ConditionValue(inRow);
    m_titleNameText->SetText(texts.GetNameText(value));
    m_titleGetText->SetText(texts.GetTitleGetText(value));
    m_titleText->SetText(inIsBadge ? Terms::TITLE_BADGE_GET.Text() : Terms::TITLE_MEDAL_GET.Text());
    // Uses the same keys as loadAssets, or the sprite wouldn't be among those loaded.
    m_titleImage->SetSprite(inIsBadge ? GetBadgeSprite(assets(), inRow.TitleId)
                                      : GetMedalSprite(assets(), inRow.TargetId, inRow.Rank));
}

}

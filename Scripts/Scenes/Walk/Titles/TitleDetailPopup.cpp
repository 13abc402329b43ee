/*
 * Shows the titles of one kind in a row, with the chosen one in large and the progress towards the
 * next. Open builds the icons from the earned titles and the next one, loads their pictures, fills
 * the row and the texts, and then opens. An index means the same title in the list of icons and in
 * the row of views, and a click passes it to select. Pictures and names follow the secretary that
 * the walk model holds at the time.
 */
#include "Scripts/Scenes/Walk/Titles/TitleDetailPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Titles/TitleIconView.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(TitleDetailPopup, m_titleImage, m_nameText, m_getAtText, m_progressText, m_titleText, m_effectAnimator,
     m_titleIconViewArray)

Task<> TitleDetailPopup::OpenFor(Shared<IServiceLocator> inServiceLocator, TitleList inList, int inTitleId,
                                 int inConditionValue, CancellationToken inToken)
{
    const auto popup = co_await inServiceLocator->Get<IPopupManager>().Create(WalkPopupInfo::TITLE_DETAIL, inToken);
    // Has to come before Open, as it passes on the services that Open works with and connects the
    // clicks.
    popup->Initialize(inServiceLocator);
    co_await popup->Open(inList, inTitleId, inConditionValue, inToken);
}

void TitleDetailPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    AbstractWalkPicturePopup::Initialize(inServiceLocator);
    for (size_t i = 0; i < m_titleIconViewArray.size(); ++i) {
        // The index is captured by value, as the loop variable is gone when the click comes.
        answer(m_titleIconViewArray[i]->ClickObservable(), [this, i] {
            select(i);
            play(WalkSeType::Select);
        });
    }
}

Task<> TitleDetailPopup::Open(TitleList inList, int inTitleId, int inConditionValue, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    // The icons come first, since loadAssets registers a picture for each of them.
    createIcons(inList);
    co_await loadAssets(linked.Token());
    for (size_t i = 0; i < m_titleIconViewArray.size(); ++i) {
        TitleIconView& view = *m_titleIconViewArray[i];
        // With three icons and five views, the last two views are hidden and get no data.
        view.SetActive(i < m_icons.size());
        if (i < m_icons.size())
            view.SetData(m_icons[i].IsGet, spriteOf(m_icons[i]),
                         m_textModel.GetConditionValueText(m_icons[i].ConditionValue));
    }
    // The first title speaks for the whole list, which is expected to hold one kind only.
    m_titleText->SetText(m_icons.at(0).IsBadge() ? Terms::TITLE_BADGE_DETAIL.Text() : Terms::TITLE_MEDAL_DETAIL.Text());
    m_progressText->SetText(progressText(inList, inConditionValue));
    // An id that isn't among the icons gives the size of the list, and showDetail then throws
    // out_of_range.
    const size_t chosen = size_t(std::ranges::find(m_icons, inTitleId, &TitleIconData::TitleId) - m_icons.begin());
    // Fills the large picture and its texts before the popup opens; the mark in the row comes with
    // select afterwards.
    showDetail(chosen);
    co_await open(linked.Token());
    select(chosen);
    co_await m_effectAnimator->Play(linked.Token());
}

// Adds to the icons without clearing them, so a popup is meant for one Open; OpenFor creates one
// for each call.
void TitleDetailPopup::createIcons(const TitleList& inList)
{
    for (const ControllerWalkTitle::RTitle& title : inList.title_list) {
        // A title without a master row gets no icon.
        if (const WalkTitleMaster* const row = WalkTitleMasterTable::GetData(title.title_id))
            m_icons.emplace_back(title, *row);
    }
    const WalkTitleMaster* const next = inList.next ? WalkTitleMasterTable::GetData(inList.next->title_id) : nullptr;
    // Goes last, after the earned ones, and is built from its row alone, without a date of
    // earning.
    if (next)
        m_icons.emplace_back(*next);
    const SwordMaster* const secretary =
        SwordMasterTable::GetData(services()->Get<IWalkModel>().Data().SecretaryData()->SwordId);
    // Throws if there is no icon at all. Without a secretary's row the name stays empty.
    m_textModel = {m_icons.at(0).Type, secretary ? std::string(secretary->Name) : ""};
}

Task<> TitleDetailPopup::loadAssets(CancellationToken inToken)
{
    const int baseId = services()->Get<IWalkModel>().Data().SecretaryData()->SwordBaseId;
    for (const TitleIconData& title : m_icons) {
        // Badges are found by title id, medals by the secretary's base id and rank. spriteOf has
        // to ask with the same keys.
        if (title.IsBadge())
            RegisterBadgeSprite(assets(), std::array {title.TitleId});
        else
            RegisterMedalSprite(assets(), baseId, std::array {title.Rank});
    }
    return assets().Load(std::move(inToken));
}

// Medals are the secretary's own.
Ref<Sprite> TitleDetailPopup::spriteOf(const TitleIconData& inTitle) const
{
    if (inTitle.IsBadge())
        return GetBadgeSprite(assets(), inTitle.TitleId);
    return GetMedalSprite(assets(), services()->Get<IWalkModel>().Data().SecretaryData()->SwordBaseId, inTitle.Rank);
}

std::string TitleDetailPopup::progressText(const TitleList& inList, int inConditionValue) const
{
    const std::string progress = m_textModel.GetProgressText(inConditionValue);
    if (!inList.next)
        return progress;
    // With 30 reached and the next title at 50, the second line is given 20.
    return progress + "\n" + m_textModel.GetNextConditionText(inList.next->condition_value - inConditionValue);
}

void TitleDetailPopup::showDetail(size_t inIndex)
{
    const TitleIconData& title = m_icons.at(inIndex);
    m_titleImage->SetSprite(spriteOf(title));
    m_nameText->SetText(m_textModel.GetNameText(title.ConditionValue));
    m_getAtText->SetText(TitleTextModel::GetTitleGetAtText(title.GetAt));
}

void TitleDetailPopup::select(size_t inIndex)
{
    showDetail(inIndex);
    // Either list may be the longer one, so the loop stops at the shorter.
    for (size_t i = 0; i < std::min(m_icons.size(), m_titleIconViewArray.size()); ++i)
        m_titleIconViewArray[i]->Select(i == inIndex);
}

}

/*
 * Writes an OrganizationChartData into the profile's texts, gauge, count rows and portraits.
 * Initialize fills what needs no picture, apart from the player's id, which goes through SetUid.
 * SetSwordIcons is a call of its own because the portraits take their sprites from an asset
 * container that the caller hands in. SetWrittenTexts is the part of Initialize that can be
 * repeated alone after a name or the introduction has changed. No data is kept between calls, so a
 * change shows only when the matching method is called again.
 */
#include "Scripts/Scenes/Organization/Chart/OrganizationChartView.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"

namespace Morvek {

VIEW(OrganizationLeaderIconView, m_backgroundImage, m_swordImage, m_nameText, m_button, m_iconGO, m_kiwameGO)
VIEW(OrganizationChartView, m_castleNameText, m_userNameText, m_messageText, m_noMessageGO, m_uidText, m_serverNameText,
     m_yearText, m_monthText, m_dayText, m_elapseDaysText, m_elapseDaysUnitText, m_levelText, m_expGaugeImage, m_expRow,
     m_resourceRecoveryText, m_furiganaGO, m_availableRows, m_swordChartRows, m_secretaryIcon, m_leaderIcons,
     m_firstSwordIcon)

void OrganizationLeaderIconView::Set(const OrganizationChartData::SwordIconData& inData,
                                     const IAssetContainer& inPictures) const
{
    // Id carries three cases: above 0 it is a sword, NO_LEADER (0) a place without one, NO_PARTY
    // (-1) a party that does not exist. Both pictures need a sword, as their sprites are looked up
    // by its rarity and id.
    const bool hasSword = inData.Id > 0;
    m_nameText->SetText(inData.Name);
    m_backgroundImage->GetGameObject().SetActive(hasSword);
    m_swordImage->GetGameObject().SetActive(hasSword);
    if (hasSword) {
        m_backgroundImage->SetSprite(AssetContainerExtension::GetPortraitSwordIconBgSprite(inPictures, inData.Rarity));
        m_swordImage->SetSprite(AssetContainerExtension::GetPortraitSwordIconFaceSprite(inPictures, inData.Id));
    }

    // An empty place still counts as open: Id 0 hides the portrait but leaves the button usable,
    // while -1 switches the button off too.
    const bool isOpen = inData.Id != inData.NO_PARTY;
    if (m_button)
        m_button->SetInteractable(isOpen);
    if (m_iconGO)
        m_iconGO->SetActive(isOpen);
    if (m_kiwameGO)
        m_kiwameGO->SetActive(inData.IsKiwame);
}

void OrganizationChartView::Initialize(const OrganizationChartData& inData) const
{
    SetWrittenTexts(inData);
    m_serverNameText->SetText(inData.ServerName);
    setFounding(inData);

    const PossessionData& exp = inData.ExpData;
    m_levelText->SetText(std::to_string(inData.Level));
    m_expRow->SetInfoText(exp);
    // A total of 0 stands for the highest level, so the gauge is full there and nothing is divided
    // by zero. The casts keep the fraction: 30 of 120 gives 0.25, where whole numbers would give
    // 0.
    m_expGaugeImage->SetFill(exp.Total == 0 ? 1 : float(exp.Possession) / float(exp.Total));
    m_resourceRecoveryText->SetText(StringExtensions::ToComma(inData.AutomaticResourceRecoveryNum));

    constexpr auto fill = OrganizationPossessionInfoView::Fill;
    const OrganizationChartData::AvailableData& held = inData.Available;
    // Rows are matched by position. Fill throws if the view has not exactly 8 rows here and 11
    // below, but it cannot notice a wrong order.
    fill(m_availableRows,
         std::array {held.Sword, held.Equip, held.Horse, held.Party, held.Forge, held.RepairSlot, held.Artifact,
                     held.ArtifactType});
    m_furiganaGO->SetActive(MorvekLocalizeUtils::IsJapaneseLanguage());
    fill(m_swordChartRows,
         std::array {inData.AllSword, inData.Dagger, inData.Short, inData.Sword, inData.Long, inData.Large,
                     inData.Spear, inData.Halberd, inData.Tsurugi, inData.UbuSword, inData.KiwameSword});
}

void OrganizationChartView::setFounding(const OrganizationChartData& inData) const
{
    const DateTimeParts date(inData.CreatedAt);
    m_yearText->SetText(std::to_string(date.year));
    m_monthText->SetText(std::to_string(date.month));
    m_dayText->SetText(std::to_string(date.day));
    const int days = inData.ElapseDays();
    m_elapseDaysText->SetText(StringExtensions::ToComma(days));
    // The unit is given the number of days as well, so that its wording can follow the count.
    m_elapseDaysUnitText->SetText(
        LocalizeStringUtil::ParseTags(std::string(LocalizationKeys::COMMON::TEXT::UNIT_DAY), {days}));
}

void OrganizationChartView::SetSwordIcons(const OrganizationChartData& inData, const IAssetContainer& inPictures) const
{
    m_secretaryIcon->Set(inData.SecretaryData, inPictures);
    // The loop follows the icons of the view, not the data. LeaderData has 5 entries, so a sixth
    // icon would make at() throw, and with fewer icons the last leaders are not shown.
    for (size_t party = 0; party < m_leaderIcons.size(); ++party)
        m_leaderIcons[party]->Set(inData.LeaderData.at(party), inPictures);
    m_firstSwordIcon->Set(inData.FirstSwordData, inPictures);
}

void OrganizationChartView::SetWrittenTexts(const OrganizationChartData& inData) const
{
    m_castleNameText->SetText(inData.CastleNameData.Name);
    m_userNameText->SetText(inData.UserNameData.Name);
    m_messageText->SetText(inData.PracticeMessage);
    m_noMessageGO->SetActive(inData.PracticeMessage.empty());
}

void OrganizationChartView::SetUid(const std::string& inUserId, bool inIsHidden) const
{
    // Hiding leaves the label in place and drops the id behind it.
    m_uidText->SetText(std::string(LocalizationKeys::SCENE::ORGANIZATION::CHART_UID) + (inIsHidden ? "" : inUserId));
}

void OrganizationChartView::ShowHideFirstSwordIcon(bool inIsShown) const
{
    m_firstSwordIcon->GetGameObject().SetActive(inIsShown);
}

}

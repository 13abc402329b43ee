/*
 * Declares the profile page and the portrait icon that it uses for the secretary, the party
 * leaders and the first sword. The page fills the icons itself in SetSwordIcons, but hands out
 * those of the secretary and the leaders so that their buttons can be reached from outside. Its
 * methods are const because they change the components referred to and not the view.
 */
#pragma once

#include "Scripts/Scenes/Organization/Chart/OrganizationChartData.h"

namespace Engine {
class Button;
class Image;
class Toggle;
}

namespace Morvek {

class IAssetContainer;

// The portrait of the secretary, of a party's leader or of the first sword.
class OrganizationLeaderIconView final : public Component {
    COMPONENT(OrganizationLeaderIconView, Component)
public:
    void Set(const OrganizationChartData::SwordIconData& inData, const IAssetContainer& inPictures) const;
    const Ref<Button>& GetButton() const { return m_button; } // the first sword has none

private:
    Ref<Image> m_backgroundImage;
    Ref<Image> m_swordImage;
    Ref<Text> m_nameText;
    // Set skips this and the two below where a layout lacks them.
    OptionalRef<Button> m_button;
    OptionalRef<GameObject> m_iconGO; // tells what the sword is to the player
    OptionalRef<GameObject> m_kiwameGO;
};

class OrganizationChartView final : public Component {
    COMPONENT(OrganizationChartView, Component)
public:
    // Leaves out the player's id and the portraits: SetUid and SetSwordIcons have to be called as
    // well.
    void Initialize(const OrganizationChartData& inData) const;
    void SetSwordIcons(const OrganizationChartData& inData, const IAssetContainer& inPictures) const;
    void SetWrittenTexts(const OrganizationChartData& inData) const; // both names and the introduction
    void SetUid(const std::string& inUserId, bool inIsHidden) const;
    void ShowHideFirstSwordIcon(bool inIsShown) const;

    const OrganizationLeaderIconView& SecretaryIcon() const { return *m_secretaryIcon; }
    const std::vector<Ref<OrganizationLeaderIconView>>& LeaderIcons() const { return m_leaderIcons; }

private:
    using Rows = std::vector<Ref<OrganizationPossessionInfoView>>;

    void setFounding(const OrganizationChartData& inData) const;

    Ref<Text> m_castleNameText;
    Ref<Text> m_userNameText;
    Ref<Text> m_messageText;
    // Active only while the introduction is empty.
    Ref<GameObject> m_noMessageGO;
    Ref<Text> m_uidText;
    Ref<Text> m_serverNameText;
    Ref<Text> m_yearText, m_monthText, m_dayText;
    Ref<Text> m_elapseDaysText, m_elapseDaysUnitText;
    Ref<Text> m_levelText;
    Ref<Image> m_expGaugeImage;
    Ref<OrganizationPossessionInfoView> m_expRow;
    Ref<Text> m_resourceRecoveryText;
    Ref<GameObject> m_furiganaGO; // how the swords' unit is read
    // Filled by position with 8 counts, in the order in which Initialize lists them.
    Rows m_availableRows;
    // 11 rows: all swords first, then the eight kinds, then UbuSword and KiwameSword.
    Rows m_swordChartRows;

    Ref<OrganizationLeaderIconView> m_secretaryIcon;
    // By party, and no more than LEADER_COUNT of them.
    std::vector<Ref<OrganizationLeaderIconView>> m_leaderIcons;
    Ref<OrganizationLeaderIconView> m_firstSwordIcon;
};

}

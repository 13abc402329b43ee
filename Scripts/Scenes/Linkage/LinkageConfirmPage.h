/*
 * Declares the page that shows whose castle is to come and takes it over on consent. ConfirmArgs
 * brings the id, password and reply from the input page; the page keeps the first two for the
 * request and fills the cards from the reply. The view ties its button to the consent box by
 * itself.
 */
#pragma once

#include "Scripts/Records/Account/LinkageApi.h"
#include "Scripts/Scenes/Linkage/AbstractLinkagePage.h"

namespace Morvek {

class LocalizeText;
class MorvekText;
class MorvekToggle;
class TermKey;

// One castle: its lord's name and level, and whether it is the one before or after the transfer.
class LinkageAccountInfoView final : public Component {
    COMPONENT(LinkageAccountInfoView, Component)
public:
    void SetAccountInfo(const std::string& inName, int inLevel, bool inIsNew);
    void SetTitleText(const std::string& inText);
    void ToggleVisible(bool inIsVisible);

private:
    Ref<MorvekText> m_accountNameText;
    Ref<MorvekText> m_accountLevelText;
    Ref<MorvekText> m_infoTextNewText;
    Ref<MorvekText> m_infoTextOldText;
    Ref<MorvekText> m_titleText;
};

// The left card is always in use: it shows this device's castle, or the coming one if there is no
// other. The right one appears only when there are two.
class LinkageConfirmPageView final : public Component {
    COMPONENT(LinkageConfirmPageView, Component)
public:
    void SetTexts(const TermKey& inTitle, const TermKey& inInfo);
    LinkageAccountInfoView& LeftAccount() const { return *m_leftAccountInfoView; }
    LinkageAccountInfoView& RightAccount() const { return *m_rightAccountInfoView; }
    void ToggleRightAccountVisible(bool inIsVisible); // with the arrow to it
    const Observable<Unit>& OnDecideObservable() const;

protected:
    void awake() override;

private:
    Ref<LocalizeText> m_titleText;
    Ref<MorvekText> m_infoText;
    Ref<LinkageAccountInfoView> m_leftAccountInfoView;
    Ref<LinkageAccountInfoView> m_rightAccountInfoView;
    Ref<GameObject> m_arrowGO;
    Ref<MorvekToggle> m_consentCheckBox;
    Ref<Button> m_decideButton; // only with the player's consent
};

// Shows which castles are concerned. With the player's consent the one moves here.
class LinkageConfirmPage final : public AbstractLinkagePage {
    COMPONENT(LinkageConfirmPage, AbstractLinkagePage)
public:
    // Activation casts to this type, so whoever leads to this page must send it and not the plain
    // base record.
    struct ConfirmArgs final : ChangePageArgs {
        std::string LinkageId;
        std::string LinkagePassword;
        LinkageTakeOverConfirmApi ApiResponse;
        ConfirmArgs(LinkagePageType inSourcePage, LinkagePageType inTargetPage, LinkageMode inMode,
                    std::string inLinkageId, std::string inLinkagePassword, LinkageTakeOverConfirmApi inApiResponse)
            : ChangePageArgs(inSourcePage, inTargetPage, inMode), LinkageId(std::move(inLinkageId)),
              LinkagePassword(std::move(inLinkagePassword)), ApiResponse(std::move(inApiResponse))
        {
        }
    };

private:
    void onInitialize(const LinkageArguments& inArguments, const LinkageIcons& inIcons) override;
    Task<> onActivate(Shared<ChangePageArgs> inArgs, CancellationToken inToken) override;
    void showAccounts(const LinkageTakeOverConfirmApi& inReply);
    void showTexts(bool inIsAlone);
    // Ends early, on the same page, when the server refuses or the save fails.
    Task<> onDecideButtonClicked(CancellationToken inToken);
    // Reads the user id and password from PlayerData, not from the fields below; throws when the
    // reply says is_delete.
    Task<> logIn(CancellationToken inToken);

    Ref<LinkageConfirmPageView> m_view;
    // Copied from the arguments, since the button is pressed only after activation is over.
    std::string m_linkageId;
    std::string m_linkagePassword;
};

}

/*
 * Declares the popups for received rewards and the arguments they share. The base sets the texts
 * and plays the stamp; the text popup adds nothing, and the one with items extends onInitialize
 * with cells, icons and a selection. The rewards stay in the arguments, and the rest refers to
 * them by index.
 */
#pragma once

#include "Scripts/Common/RewardReceive/RewardData.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class AudioClip;
class Sprite;
class Text;
}

namespace Morvek {

class AssetLoadController;
class OneShotAnimator;
class RewardInfoView;
class RewardScrollView;
class RewardView;

struct RewardReceivePopupArguments final : AbstractPopupArguments {
    // The list may be left out for a popup that has only words.
    RewardReceivePopupArguments(std::string inTitle, std::string inMessage,
                                std::vector<RewardContentData> inRewards = {})
        : Title(std::move(inTitle)), Message(std::move(inMessage)), RewardContentDataList(std::move(inRewards))
    {
    }

    std::string Title;
    std::string Message;
    std::vector<RewardContentData> RewardContentDataList;
};

// Tells that something was received, with a stamp and its sound. Screens use RewardReceivePopupUtil.
class AbstractRewardReceivePopup : public AbstractPopupWith<RewardReceivePopupArguments> {
    COMPONENT(AbstractRewardReceivePopup, AbstractPopup)
public:
    using Arguments = RewardReceivePopupArguments;

protected:
    // Protected, because the popup with items calls it before its own work.
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

private:
    Task<> onReady(CancellationToken inToken) override;

    Ref<Text> m_titleText;
    Ref<Text> m_messageText;
    // A view may leave out the stamp or its sound; each is checked separately.
    OptionalRef<OneShotAnimator> m_receivedStampAnim;
    OptionalRef<AudioClip> m_receivedStampSeClip;
};

// In words alone.
class RewardReceiveTextPopup final : public AbstractRewardReceivePopup {
    COMPONENT(RewardReceiveTextPopup, AbstractRewardReceivePopup)
};

// With a cell for each reward, and the name and description of the selected one.
class RewardReceiveItemsPopup final : public AbstractRewardReceivePopup {
    COMPONENT(RewardReceiveItemsPopup, AbstractRewardReceivePopup)
public:
    RewardReceiveItemsPopup();
    ~RewardReceiveItemsPopup() override;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void onDestroy() override;

    // Needs m_arguments, so it can be used only once the base's onInitialize has run.
    const std::vector<RewardContentData>& rewards() const { return m_arguments->RewardContentDataList; }
    Sprite* iconOf(const RewardContentData& inReward) const;
    void makeCells();
    void listenTo(RewardView& ioCell);
    void refresh(RewardView& ioCell) const;
    void select(int inIndex);

    Ref<GameObject> m_fewRoot;
    Ref<RewardView> m_rewardPrefab;
    Ref<RewardScrollView> m_rewardScrollView;
    Ref<RewardInfoView> m_rewardInfoView;

    // Made in the constructor, so onDestroy can dispose of it even if onInitialize never ran.
    Shared<AssetLoadController> m_icons;
    // Stays empty when the scroll view shows the rewards.
    std::vector<Ref<RewardView>> m_fewRewardList;
    // No cell has index -1, so none counts as selected before the first select.
    int m_selectedRewardIndex = -1;
};

}

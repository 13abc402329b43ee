/*
 * Declares the popup that shows the gift box as two tabs, one to receive from and one for the
 * history. Both tabs share one model, which makes the requests, while each has a content view of
 * its own with its list and sort settings.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxPopupModel.h"

namespace Engine {
class Text;
}

namespace Morvek {

class MorvekOrientationButton;
class MorvekTab;
class ReceiveBoxTabContentView;
// Declared without its values, so its underlying type is int here, and the definition in
// ReceivedItemPopup.h has to keep that type.
enum class ReceivedItemStatus;

// The gift box: what waits for the player, and what was received before. The server sorts and filters both lists.
class ReceiveBoxPopup final : public AbstractPopup {
    COMPONENT(ReceiveBoxPopup, AbstractPopup)
private:
    enum class ReceiveBoxCategory { Receive, History };

    void onAwake() override;
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    Task<> showTab(ReceiveBoxCategory inTab, CancellationToken inToken);
    void switchActiveView();

    Task<> onReceiveAllButtonClicked();
    Task<> receiveReceiveItem(std::vector<int> inSerialIds);
    Task<> showResults(CancellationToken inToken);
    Task<> createReceivedItemPopup(ReceivedItemStatus inStatus, CancellationToken inToken);
    Task<> playAdvGetSword(CancellationToken inToken);

    Ref<Text> m_titleText;
    Ref<MorvekTab> m_categoryTab;
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<ReceiveBoxTabContentView> m_receiveContent;
    Ref<ReceiveBoxTabContentView> m_historyContent;
    Ref<GameObject> m_emptyNote;

    // Made together with the popup, so the type flags that it gathers start at zero for each
    // popup.
    Shared<ReceiveBoxPopupModel> m_model = Make<ReceiveBoxPopupModel>();
    ReceiveBoxCategory m_shownTab = ReceiveBoxCategory::Receive;
    bool m_isReceiving = false;
};

}

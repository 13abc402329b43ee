#pragma once

#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/Widgets/Panels/UIContent.h"

namespace Engine {
class Text;
}

namespace Morvek {

class ArtifactScrollView;
class MorvekTab;
class ScrollviewSortAscDesc;

// The tab that lists all artifacts, to lock them and to write notes on them. Its second page, for transfers, is not
// offered. View: Artifact/ListTab.
class ArtifactTransferContent final : public AbstractArtifactContent {
    COMPONENT(ArtifactTransferContent, UIContent)

public:
    enum class TransferTabType { List, Transfer };

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;

    void refreshView();
    Task<> onPagePressed(int inPage, CancellationToken inToken);
    Task<> openEditCommentPopup(Shared<ArtifactData> inArtifact, CancellationToken inToken);
    Task<> sendComment(Shared<ArtifactData> inArtifact, std::string inComment, CancellationToken inToken);

    Ref<ArtifactScrollView> m_scrollView;
    Ref<MorvekTab> m_pageTab;
    Ref<ScrollviewSortAscDesc> m_orderButton;
    Ref<Text> m_possessionText;
};

}

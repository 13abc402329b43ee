/*
 * Declares the scene that owns the memory data and passes lists of it between its views. The
 * contents each offer lists from m_data, and the one scroll view and the ratio text are shared by
 * them, so a change of list replaces what both show.
 */
#pragma once

#include "Scripts/Scenes/Memory/MemoryData.h"
#include "Scripts/Scenes/Memory/MemorySceneArguments.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Text;
}

namespace Morvek {

class AbstractMemoryContent;
class MemoryScrollViewContent;
class MorvekHeader;
class MorvekTab;

// Lists all story scenes, tells how those that are locked are found, and plays the others again.
class MemoryScene final : public AbstractScene {
    COMPONENT(MemoryScene, AbstractScene)
public:
    using Arguments = MemorySceneArguments;
    using TabType = MemoryTabType;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void initialize(TabType inTab);
    void changeContent(int inTab) const;
    void updateView(const MemoryList& inList) const;
    Task<> playAdv(int inSceneId, CancellationToken inToken);
    Task<> tellNewlyOpened(MemoryApi inReply, CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_memoryTab;
    Ref<Text> m_collectionText;
    std::vector<Ref<AbstractMemoryContent>> m_contents; // by TabType
    Ref<MemoryScrollViewContent> m_scrollViewContent;
    // Empty until the reply has come, as MemoryData can't be made without one.
    std::optional<MemoryData> m_data;
};

}

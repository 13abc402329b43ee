#pragma once

#include "Engine/Core/Log.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Column;
class Image;
class RectTransform;
class Text;
}

namespace Morvek::MorvekDebug {

// One kind of memory: how much of how much is in use.
class BootDebugPanelMemoryInfo final : public Component {
    COMPONENT(BootDebugPanelMemoryInfo, Component)
public:
    static constexpr std::array SIZE_UNIT_ARRAY {"B", "KB", "MB", "GB", "TB"};

    void SetName(const std::string& inName);
    void SetInfo(int64_t inUsed, int64_t inMax); // in bytes; below 0: not known

    static std::string toDisplaySize(int64_t inBytes);     // " 1.50MB"
    static std::string toDisplaySizeAuto(int64_t inBytes); // "1MB"

private:
    Ref<Image> m_gaugeImage;
    Ref<Text> m_nameText, m_usedText, m_maxText;
};

// One line of the log; a tap shows where it came from. Its texts read no tags: they hold what servers and players
// wrote.
class BootDebugPanelLogItem final : public Component {
    COMPONENT(BootDebugPanelLogItem, Component)
public:
    static constexpr size_t MOST_CHARACTERS = 1000;

    void SetText(std::string_view inLog, const std::string& inStack);
    void SetLevel(LogLevel inLevel); // failures are red, warnings yellow

private:
    void awake() override;

    Ref<Text> m_logText, m_stackText;
    Ref<Button> m_switchButton;
};

// Keeps what scrolls as high as the rows in it.
class BackLogScroll final : public Component {
    COMPONENT(BackLogScroll, Component)
private:
    void update() override;

    OptionalRef<RectTransform> m_contentRect;
    OptionalRef<Column> m_verticalLayoutGroup;
};

}

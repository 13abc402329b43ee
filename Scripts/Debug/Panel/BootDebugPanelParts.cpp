/*
 * Fills in the pieces of the overlay: a memory gauge with its labels, a log row whose trace folds
 * out, and scroll content that takes its height from its layout. The gauge and the row change when
 * they are called or tapped, while the scroll content compares heights in each update.
 */
#include "Scripts/Debug/Panel/BootDebugPanelParts.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Row.h"
#include "Engine/UI/Text.h"

namespace Morvek::MorvekDebug {

VIEW(BootDebugPanelMemoryInfo, m_gaugeImage, m_nameText, m_usedText, m_maxText)
VIEW(BootDebugPanelLogItem, m_logText, m_stackText, m_switchButton)
VIEW(BackLogScroll, m_contentRect, m_verticalLayoutGroup)

namespace {

constexpr int64_t KILO = 1024;
constexpr Color RED {1, 0, 0, 1}, YELLOW {1, 0.92f, 0.02f, 1};

}

void BootDebugPanelMemoryInfo::SetName(const std::string& inName)
{
    m_nameText->SetText(inName.empty() ? "" : inName + ':');
}

void BootDebugPanelMemoryInfo::SetInfo(int64_t inUsed, int64_t inMax)
{
    const auto label = [](int64_t bytes) { return bytes < 0 ? "---" : toDisplaySize(bytes); };
    // A limit of 0 or an unknown one leaves the gauge empty, which also avoids dividing by zero.
    m_gaugeImage->SetFill(inMax >= 1 ? std::clamp(float(inUsed) / float(inMax), 0.f, 1.f) : 0);
    m_usedText->SetText(label(inUsed));
    m_maxText->SetText(label(inMax));
}

std::string BootDebugPanelMemoryInfo::toDisplaySize(int64_t inBytes)
{
    // 1572864 bytes give " 1.50MB".
    return Format(" {:.2f}MB", double(inBytes) / (KILO * KILO));
}

std::string BootDebugPanelMemoryInfo::toDisplaySizeAuto(int64_t inBytes)
{
    size_t unit = 0;
    // Whole division drops the rest, so 1536 bytes give "1KB". TB is the last unit, and larger
    // numbers simply grow there.
    for (; inBytes >= KILO && unit + 1 < SIZE_UNIT_ARRAY.size(); ++unit)
        inBytes /= KILO;
    return Format("{}{}", inBytes, SIZE_UNIT_ARRAY[unit]);
}

void BootDebugPanelLogItem::awake()
{
    m_stackText->GetGameObject().SetActive(false);
    answer(m_switchButton, [this] {
        GameObject& stack = m_stackText->GetGameObject();
        stack.SetActive(!stack.IsActiveSelf());
    });
}

void BootDebugPanelLogItem::SetText(std::string_view inLog, const std::string& inStack)
{
    // Cuts by characters instead of bytes, so that none is split in the middle. The trace is kept
    // whole.
    m_logText->SetText(Strings::FromCharacters(Strings::ToCharacters(inLog).substr(0, MOST_CHARACTERS)));
    m_stackText->SetText(inStack);
}

void BootDebugPanelLogItem::SetLevel(LogLevel inLevel)
{
    // Plain lines keep the colour of the template.
    if (inLevel != LogLevel::Log)
        m_logText->SetColor(inLevel == LogLevel::Warning ? YELLOW : RED);
}

void BackLogScroll::update()
{
    if (!m_contentRect || !m_verticalLayoutGroup)
        return;
    const float height = m_verticalLayoutGroup->RequestAlong(Axis::Vertical).preferred;
    // Skips the resize when the height already fits; the width is kept in either case.
    if (m_contentRect->Size().y != height)
        m_contentRect->SetSize({m_contentRect->Size().x, height});
}

}
